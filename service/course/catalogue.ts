import type { Course, CourseChapter, CoursePoint, LessonEntry } from '@/common/api/course'
import { coursesOf, lessonsOf, teachers, type OfferedCourse } from '../home/courses'
import { numberOf } from '../random'

/*
 * What is on sale, down to the single lesson. None of it changes; what users do with it is in the world.
 */

/** A lesson of any origin: a course's tree, the home tab's list or a teacher's schedule. */
export interface KnownLesson extends LessonEntry {
  img: string
  /** One line about it. */
  remark: string
  content?: string
  isFree: boolean
  /** Whoever has one of these courses may watch it. */
  courseIds: string[]
  watchStatus?: string
  /** How many seconds of a live lesson may be watched without the course. */
  trial?: number
}

function lazily<Value>(make: () => Value): () => Value {
  let value: Value | undefined
  return () => (value ??= make())
}

const allCourses = lazily(() => new Map(coursesOf('').map((course) => [course.id, course])))

export const courseById = (id: string): OfferedCourse | undefined => allCourses().get(id)

/** As lists show them; unknown ids are left out. */
export const courseRows = (ids: string[]): Course[] =>
  ids
    .flatMap((one) => courseById(one) ?? [])
    .map(({ id, img, title, subtitle, money }) => ({ id, img, title, subtitle, money }))

/** The teacher who can sign in holds the courses of higher mathematics. */
export const teacherIdOf = ({ subject }: OfferedCourse) =>
  ['高等数学', '数学一', '数学基础'].includes(subject) ? 0 : 1 + (numberOf(subject) % (teachers.length - 1))

export const teacherNameOf = (course: OfferedCourse) => teachers[teacherIdOf(course)]

/** The subjects whose courses a party sells; the others are the platform's own. */
const sold: Record<string, string[]> = {
  701: ['高等数学', '大学语文', '综合英语', '生理病理学', '数学'],
  702: ['数学基础', '逻辑推理', '数学一', '教育学原理', '民法'],
  707: ['计算机基础', '数据结构'],
}

export const institutionOf = ({ subject }: Pick<OfferedCourse, 'subject'>) =>
  Object.keys(sold).find((id) => sold[id].includes(subject))

/** A party that sells nothing yet recommends whatever there is. */
export const isListedBy = (institutionId = '', subject: string) => sold[institutionId]?.includes(subject) ?? true

export const coursesSoldBy = (institutionId: string) =>
  [...allCourses().values()].filter((course) => institutionOf(course) === institutionId)

export const coursesOfTeacher = (name = '') =>
  [...allCourses().values()].filter((course) => teacherNameOf(course) === name)

/** A chapter has six lessons: two by themselves, the others in a folder. */
const chapterPlan: [name: string, kind: Pick<KnownLesson, 'type' | 'remark' | 'watchStatus' | 'trial'>][] = [
  ['导学与考情', { type: '1', remark: '录播 12 分钟' }],
  ['核心概念精讲', { type: '1', remark: '录播 38 分钟' }],
  ['典型例题', { type: '1', remark: '录播 45 分钟' }],
  ['图文讲义', { type: '2', remark: '阅读 10 分钟' }],
  ['易错点辨析', { type: '1', remark: '录播 26 分钟' }],
  ['直播答疑', { type: '3', remark: '90 分钟', watchStatus: 'waiting', trial: 20 }],
]

/** The first two lessons of every course are free. A lesson's id is its course's with two more digits. */
export const lessonsIn = ({ id: courseId, img, lessons }: OfferedCourse): KnownLesson[] =>
  Array.from({ length: lessons }, (_, index) => {
    const id = `${courseId}${String(index + 1).padStart(2, '0')}`
    const [name, kind] = chapterPlan[index % chapterPlan.length]
    return {
      id,
      ...kind,
      name: `第 ${index + 1} 讲 ${name}`,
      img,
      isFree: index < 2,
      courseIds: [courseId],
      ...(kind.type === '2' && { link: `/handout?lesson=${id}` }),
      ...(kind.type === '3' && { channelId: `9${id}` }),
    }
  })

const chapterNames = '基础入门 重点突破 方法归纳 题型精练 综合提高 真题演练 查漏补缺 考前串讲'.split(' ')

export function chaptersOf(course: OfferedCourse, pointOf: (lesson: KnownLesson) => CoursePoint): CourseChapter[] {
  const points = lessonsIn(course).map(pointOf)
  return chapterNames.slice(0, Math.ceil(points.length / chapterPlan.length)).map((name, index) => {
    const id = `${course.id}c${index}`
    const [first, second, ...children] = points.slice(index * chapterPlan.length, (index + 1) * chapterPlan.length)
    const folder = children.length ? [{ id: `${id}f`, type: '1', name: '强化训练', children }] : []
    return { id, name: `第${'一二三四五六七八'[index]}章 ${name}`, pointList: [first, second, ...folder] }
  })
}

/** The lessons of the home tab belong to the first and the third course of their subject. */
const listedLessons = lazily(
  () =>
    new Map(
      lessonsOf('').map(({ isMember, ...lesson }): [string, KnownLesson] => [
        lesson.id,
        {
          ...lesson,
          isFree: isMember === '1',
          courseIds: ['0', '2'].map((offer) => `6${lesson.id.slice(1, -1)}${offer}`),
        },
      ]),
    ),
)

export function offeredLesson(id: string): KnownLesson | undefined {
  const course = courseById(id.slice(0, -2))
  return listedLessons().get(id) ?? (course && lessonsIn(course).find((lesson) => lesson.id === id))
}
