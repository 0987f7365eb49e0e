import { chatTypes, type MatchWish, type PkType, type Team } from '@/common/api/battle'
import { someClassmates } from '../people/classmates'
import { tune } from '../pictures/addresses'
import { numberOf } from '../random'

export interface Fighter {
  userId: string
  team: Team
  /** Right answers so far. */
  running: number
  /** The first record that was handed in, if that was in time. */
  record?: { right: number; time: number }
  answerJson?: string
}

export interface Battle {
  id: string
  type: PkType
  /** How many questions. */
  count: number
  startedAt: number
  fighters: Fighter[]
  isDecided: boolean
  room?: Room
}

export interface Seat {
  id: string
  userId: string
  team: Team
  orderNum: number
}

export interface Room {
  id: string
  type: PkType
  /** Its creator. */
  userId: string
  typeId: string
  subjectId: string
  num: number
  /** 0 until its creator has chosen. */
  pkCount: number
  homeName: string
  visitingName: string
  /** What a teacher has picked. */
  questIds: string[]
  seats: Seat[]
  /** Oldest first, like the notes. */
  lines: { id: string; userId: string; chatType: string; chatMessage: string }[]
  notes: { id: string; url: string; time: number }[]
  /** The start message as JSON. */
  message: string
}

export const makeRoom = (room: Partial<Room> & Pick<Room, 'id' | 'type' | 'userId' | 'num'>): Room => ({
  typeId: '101',
  subjectId: '',
  pkCount: 10,
  homeName: '红队',
  visitingName: '蓝队',
  questIds: [],
  seats: [],
  lines: [],
  notes: [],
  message: '',
  ...room,
})

/** Players take the two teams in turn. */
const teamOf = (place: number): Team => (place % 2 ? '2' : '1')

const openRoom = (): Room =>
  makeRoom({
    id: '7001',
    type: '3',
    userId: 'friend',
    num: 3,
    homeName: '上岸小分队',
    visitingName: '满分研究所',
    seats: ['friend', 'mate1', 'mate4'].map((userId, place) => ({
      id: `701${place}`,
      userId,
      team: teamOf(place),
      orderNum: Math.floor(place / 2) + 1,
    })),
    lines: [
      { id: '7020', userId: 'mate1', chatType: chatTypes.invitation, chatMessage: '陈一鸣#一只上岸的鱼' },
      { id: '7021', userId: 'mate1', chatType: chatTypes.voice, chatMessage: `4#${tune(4)}` },
      { id: '7022', userId: 'friend', chatType: chatTypes.text, chatMessage: '人齐了就开，输的队请奶茶！' },
    ],
  })

/** The battles that `student` has fought, the latest first. */
function pastBattle(place: number): Battle {
  const id = `${7100 + place}`
  const type = (['2', '1', '4', '2', '3', '1'] as const)[place % 6]
  const isInRoom = Number(type) > 2
  const others = someClassmates(isInRoom ? 5 : 1, place * 3)
  const notes = [6, 11].map((time) => ({ id: `${id}${time}`, time, url: tune(time) }))
  return {
    id,
    type,
    count: 10,
    startedAt: Date.now() - (place ** 2 * 97 + 20) * 60_000,
    isDecided: true,
    fighters: (type === '3' ? [others.pop()!, 'student', ...others] : ['student', ...others]).map((userId, seat) => {
      const luck = numberOf(id + userId)
      const right = (userId === 'student' ? 6 : 4) + (luck % 5)
      return { userId, team: teamOf(seat), running: right, record: { right, time: 50 + (luck % 83) } }
    }),
    room: isInRoom
      ? makeRoom({
          id: `${7200 + place}`,
          type,
          num: 3,
          ...(type === '4' ? { userId: 'teacher', notes } : { userId: 'student' }),
        })
      : undefined,
  }
}

export const battleSeeds = () => ({
  /** Who waits for an opponent. */
  pkQueue: [] as (MatchWish & { uid: string })[],
  /** Match messages as JSON, by ticket. */
  pkMatches: new Map<string, string>(),
  /** The latest first. */
  battles: Array.from({ length: 26 }, (_, place) => pastBattle(place)),
  /** Those that can be entered, the latest first. */
  pkRooms: [openRoom()],
  pkLength: { count: 10, seconds: 20 },
})
