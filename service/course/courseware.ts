/*
 * Lists the courseware files of a lesson and hands them out as PDFs. The files aren't stored:
 * their ids and names are derived from the lesson, and the PDF is made on request. Opening one is
 * remembered per user and shows up as isUse in later lists.
 */
import type { UserRecord } from '@/common/api/account'
import type { CourseWare } from '@/common/api/course'
import type { generalApi } from '@/common/api/general'
import { smallPdf } from '../documents'
import type { Handlers } from '../handlers'
import { flag, pageOf, refuse } from '../reply'
import { world } from '../world'
import { lessonByChannel, lessonById, mayWatch } from './access'
import type { KnownLesson } from './catalogue'
import { pair } from './seeds'

/**
 * The position is part of each file's id, so new files belong at the end.
 */
const files: [name: string, size: string, isDown: string][] = [
  ['课堂讲义', '28 KB', '1'],
  ['板书笔记', '27 KB', '0'],
  ['课后练习与答案', '29 KB', '1'],
]

export const hasCourseware = ({ type }: KnownLesson) => type !== '2'

const coursewareOf = (lesson: KnownLesson | undefined, user: UserRecord): CourseWare[] =>
  lesson && hasCourseware(lesson)
    ? files.map(([name, size, isDown], index) => {
        const id = `ware-${lesson.id}-${index}`
        const isUse = flag(world.usedCourseware.has(pair(user.id, id)))
        return { id, name: `${name}（${lesson.name}）.pdf`, fileName: `${id}.pdf`, size, isDown, isUse }
      })
    : []

/** The reply that hands a file of courseware out, marked with its reader's name; nothing for any other document. */
export function handOutCourseware(id: string, user: UserRecord) {
  const lesson = lessonById(id.split('-')[1] ?? '')
  // The id must match in full: 'ware-60001003-0' is found, 'ware-60001003-9' isn't.
  const file = coursewareOf(lesson, user).find((one) => one.id === id)
  if (!file) return undefined
  // A file was found, so the lesson exists. This check comes before the file is recorded as used.
  if (!mayWatch(user, lesson!)) return refuse('购买课程后即可查看课件~')
  world.usedCourseware.add(pair(user.id, id))
  return { obj: smallPdf(file.name, { mark: `Zembrit ${user.name}` }) }
}

export const coursewareHandlers = {
  getCourseWareList: ({ id, page, limit }, { user }) => pageOf(coursewareOf(lessonById(id), user), page, limit),
  getCourseWareListByChannelId: ({ id, page, limit }, { user }) =>
    pageOf(coursewareOf(lessonByChannel(id), user), page, limit),
} satisfies Partial<Handlers<typeof generalApi>>
