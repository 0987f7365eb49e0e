import type { generalApi } from '@/common/api/general'
import type { StudyRoom } from '@/common/api/studyRoom'
import type { Handlers } from '../handlers'
import { userOf } from '../people/people'
import { decline, flag, pageOf } from '../reply'
import { newId, world } from '../world'
import { isFocusing, minutesIn, minutesInRoom } from './focus'
import type { Room } from './seeds'

/** The app tells the text and stays as it is. */
const deny = (msg: string) => ({ success: 2, msg })

const gone = '自习室不存在或已解散~'
const leaderOnly = deny('只有室长可以操作~')
const oneRoomOnly = deny('您已加入其他自习室，请先退出~')

const roomWith = (roomId: string) => world.studyRooms.find(({ id }) => id === roomId)
const roomOf = (userId: string) => world.studyRooms.find(({ members }) => members.includes(userId))

/** Only members learn the join code. */
const asSeenBy = (userId: string, { members, ...room }: Room): StudyRoom => ({
  ...room,
  count: `${members.length}`,
  password: members.includes(userId) ? room.password : '',
})

const durationText = (minutes: number) =>
  (minutes >= 60 ? `${Math.floor(minutes / 60)}小时` : '') + (minutes % 60 ? `${minutes % 60}分` : '')

export const roomHandlers = {
  getMyStudyRoom: (_, { user }) => {
    const room = roomOf(user.id)
    return { obj: room && { roomId: room.id, isLeader: flag(room.userId === user.id) } }
  },

  getStudyRoomList: ({ name = '', page, limit }, { user }) => {
    const found = world.studyRooms.filter((room) => room.name.includes(name.trim()))
    return pageOf(
      found.map((room) => asSeenBy(user.id, room)),
      page,
      limit,
    )
  },

  getStudyRoom: ({ id }, { user }) => {
    const room = roomWith(id)
    return room ? { obj: asSeenBy(user.id, room) } : decline(gone)
  },

  studyRoomRank: ({ id, page, limit }, { user }) => {
    const members = roomWith(id)?.members ?? []
    const rows = members
      .map((userId) => {
        const { name: userName, head, memberImg, isMember } = userOf(userId)!
        const todayTime = durationText(minutesIn(userId, '1'))
        return { userId, userName, head, memberImg, isMember, todayTime, time: `${minutesInRoom(userId, id)}` }
      })
      .sort((one, other) => +other.time - +one.time)
    const rank = `${rows.findIndex(({ userId }) => userId === user.id) + 1}`
    const obj = { rank, studyCount: `${members.filter(isFocusing).length}`, count: `${members.length}` }
    return { ...pageOf(rows, page, limit), obj }
  },

  addStudyRoom: ({ name, content, isPass, password }, { user }) => {
    if (roomOf(user.id)) return oneRoomOnly
    const room = { id: newId(), name, content, isPass, password, userId: user.id, members: [user.id] }
    world.studyRooms.unshift(room)
    return { obj: room.id }
  },

  editStudyRoom: ({ id, name, content, isPass, password }, { user }) => {
    const room = roomWith(id)
    if (room?.userId !== user.id) return leaderOnly
    Object.assign(room, { name, content, isPass, password })
  },

  addRoomUser: ({ roomId, password }, { user }) => {
    const room = roomWith(roomId)
    if (!room) return deny(gone)
    if (room.members.includes(user.id)) return
    if (roomOf(user.id)) return oneRoomOnly
    if (room.isPass === '1' && password !== room.password) return deny('加入码不正确~')
    room.members.push(user.id)
  },

  removeRoom: ({ roomId, id }, { user }) => {
    const room = roomWith(roomId)
    if (!room) return deny(gone)
    if (id !== user.id && room.userId !== user.id) return leaderOnly
    if (!room.members.includes(id)) return deny('该用户已不在自习室~')
    if (id === room.userId) world.studyRooms = world.studyRooms.filter((other) => other !== room)
    else room.members = room.members.filter((member) => member !== id)
  },

  changeUserRoom: ({ roomId, id }, { user }) => {
    const room = roomWith(roomId)
    if (room?.userId !== user.id) return leaderOnly
    if (!room.members.includes(id)) return deny('该用户已不在自习室~')
    room.userId = id
  },
} satisfies Partial<Handlers<typeof generalApi>>
