import type { Clock, RoomSettings, Wish } from '@/common/api/studyRoom'
import { regulars } from '../people/crowds'
import { flag } from '../reply'

export interface Room extends RoomSettings {
  id: string
  /** The leader, who is among the members. */
  userId: string
  members: string[]
}

export interface FocusTask {
  id: string
  userId: string
  name: string
  subjectName: string
  /** ms */
  startedAt: number
  plannedMinutes: number
  /** Absent while the task runs. */
  record?: { minutes: number; roomId: string }
}

const rooms: [name: string, content: string, size: number, code?: string][] = [
  ['早起鸟自习室', '每天六点半打卡，先背单词再刷题。一起把早晨过成一天里最值钱的两小时。', 22],
  ['专升本冲刺营', '距离考试越来越近，每天至少专注三小时，周日晚上一起复盘。', 12, '52025'],
  ['高数攻坚小组', '极限、导数、积分，一天一个专题。', 8],
  ['深夜图书馆', '下班、下课之后的安静角落，十一点半准时熄灯。', 6],
  ['四级一次过', '单词、听力、真题，三件事每天做。', 5, 'cet44'],
]

const themes = '会计 管理学 语文 计算机 法学 教育学 护理 经济学 英语'.split(' ')
const smallRooms = themes.flatMap((theme): typeof rooms => [
  [`${theme}晨读室`, `学${theme}的同学早上来这里，读出声才记得住。`, 2],
  [`${theme}刷题间`, `每天一套${theme}真题，错题当天订正。`, 3],
])

function roomSeeds(): Room[] {
  const free = regulars.map(({ id }) => id)
  const all = [...rooms, ...smallRooms].map(([name, content, size, password = ''], index): Room => {
    const members = free.splice(0, size)
    return { id: `${701 + index}`, name, content, password, isPass: flag(password), userId: members[0], members }
  })
  all[0].members.push('member')
  all[0].userId = 'member'
  return all
}

const taskNames = [
  ['高等数学', '极限与连续专项练习'],
  ['大学英语', '背完 Unit 6 单词'],
  ['基础会计', '整理会计分录错题'],
  ['大学英语', '两篇阅读精读'],
  ['高等数学', '导数真题二十道'],
  ['大学语文', '默写古诗文'],
]

/** The last weeks of a diligent student, oldest first. */
const taskSeeds = (userId: string, roomId: string) =>
  Array.from({ length: 26 }, (_, index): FocusTask => {
    const [subjectName, name] = taskNames[index % taskNames.length]
    const minutes = 25 + ((index * 35) % 65)
    const startedAt = Date.now() - (25 + index * 23.3) * 3_600_000
    const id = `${userId}-${index}`
    return { id, userId, name, subjectName, startedAt, plannedMinutes: minutes, record: { minutes, roomId } }
  }).reverse()

const wishes = [
  '一战上岸，去想去的城市',
  '高数及格就好，求求了',
  '四级 526 分，过啦！',
  '希望每天都能六点半起床',
  '愿所有努力都不被辜负',
  '被第一志愿录取了，谢谢没放弃的自己',
  '考的都会，蒙的都对',
  '和室友一起考上本科',
  '初级会计证到手！',
]

const clock = { userId: 'student', status: '0', cids: '' }

export const studyRoomSeeds = () => ({
  studyRooms: roomSeeds(),
  /** Oldest first. */
  focusTasks: [...taskSeeds('student', ''), ...taskSeeds('member', '701')],
  clocks: [
    { ...clock, id: '801', title: '起床背单词', time: '06:30', day: '1,2,3,4,5', bellsId: '21' },
    { ...clock, id: '802', title: '午休结束', time: '13:40', day: '0', bellsId: '22' },
  ] as (Omit<Clock, 'bellsName'> & { userId: string })[],
  wishes: wishes.map((content, index): Wish & { isApproved: boolean } => {
    const { id: user, name: userName } = regulars[index * 13]
    return { content, type: index % 3 === 2 ? '2' : '1', user, userName, isApproved: true }
  }),
  /** Knocks on the wooden fish, by user. */
  merits: new Map([['student', 3260]]),
})
