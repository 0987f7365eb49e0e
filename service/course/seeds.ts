import { cover } from '../pictures/addresses'
import { daysAgo, minutesAgo } from '../time'
import type { KnownLesson } from './catalogue'

/** A lesson in the calendar. */
export interface Scheduled extends KnownLesson {
  channelId: string
  teacherId: string
  startTime: string
  endTime: string
}

export interface Review {
  id: string
  /** The course or the lesson. */
  aboutId: string
  userId: string
  score: string
  content: string
  createTime: string
}

const hour = 60
const day = 24 * hour

/** Name, minutes until the start, courses (none: open to all), and what else is particular. */
const schedule: [name: string, startsIn: number, courseIds: string[], Partial<Scheduled>?][] = [
  ['高数晚自习：极限计算十八招', -25, []],
  ['中值定理证明题专场', -10, ['600010'], { trial: 15 }],
  ['真题精讲：定积分的应用', -40, ['600010', '600012']],
  ['考前押题密训', -15, ['600016'], { trial: 15 }],
  ['导数与微分 · 每周答疑', 3 * hour, ['600011']],
  ['四级听力精听带练', day + hour, ['600023'], { img: cover('headphones-round', 160) }],
  ['专升本报考政策解读', 3 * day, [], { img: cover('map-arrow-square', 262) }],
  ['隐函数求导专题', -day, ['600011']],
  ['求导公式速记', -3 * day, ['600011'], { type: '1' }],
  ['完形填空解题步骤', -12 * day, ['600023'], { type: '1', img: cover('text-square', 175) }],
  ['开学第一课：备考规划', -45 * day, [], { img: cover('flag-2', 28) }],
]

const scheduled = (): Scheduled[] =>
  schedule.map(([name, startsIn, courseIds, own], index) => ({
    id: `${5001 + index}`,
    type: '3',
    name,
    img: cover('graph-up', [217, 250, 200, 12][index % 4]),
    remark: '苏明远老师主讲',
    isFree: !courseIds.length,
    courseIds,
    channelId: `${880001 + index}`,
    teacherId: 'teacher',
    startTime: `${minutesAgo(-startsIn).slice(0, 17)}00`,
    endTime: `${minutesAgo(-startsIn - 2 * hour).slice(0, 17)}00`,
    ...own,
  }))

/** With the days since. 600023 has its orders, 600011 is free, and the others were had by bargaining. */
const enrolled: [userId: string, courseId: string, days: number][] = [
  ['student', '600024', 41],
  ['student', '600034', 30],
  ['student', '600044', 25],
  ['student', '600023', 20],
  ['student', '600011', 19],
  ['member', '600023', 20],
  ['member', '600011', 19],
]

/** "user thing", for sets and maps of what a user has done with a thing. */
export const pair = (userId: string, id: string) => `${userId} ${id}`

export const courseSeeds = () => ({
  /** Who has which course, bought or signed up for; the newest last. */
  enrolments: enrolled.map(([userId, courseId, days]) => ({ userId, courseId, createTime: daysAgo(days) })),
  scheduled: scheduled(),
  /** Written in this run; every course and lesson has some older ones besides. */
  reviews: [] as Review[],
  deletedReviews: new Set<string>(),
  /** By lesson, on top of those that it has always had. */
  plays: new Map<string, number>(),
  watchedSeconds: new Map([
    [pair('student', '5008'), 5400],
    [pair('student', '5009'), 2500],
  ]),
  usedCourseware: new Set<string>(),
  usedTrials: new Set([pair('student', '5004')]),
  joinedLessons: new Set<string>(),
  favouriteLessons: new Set([pair('student', '5009')]),
})
