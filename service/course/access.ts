import type { UserRecord } from '@/common/api/account'
import { timeText } from '../time'
import { world } from '../world'
import { offeredLesson, type KnownLesson } from './catalogue'
import { pair, type Scheduled } from './seeds'

/* Who has bought what, and what that lets them watch. */

export const hasCourse = (userId: string, courseId: string) =>
  world.enrolments.some((one) => one.userId === userId && one.courseId === courseId)

export function grantCourse(userId: string, courseId: string): void {
  if (!hasCourse(userId, courseId)) world.enrolments.push({ userId, courseId, createTime: timeText() })
}

/** A page that was opened without its id asks for none. */
export const lessonById = (id = ''): KnownLesson | undefined =>
  world.scheduled.find((lesson) => lesson.id === id) ?? offeredLesson(id)

/** The channel of an offered lesson is its id behind a 9. */
export function lessonByChannel(channelId = ''): KnownLesson | undefined {
  const lesson = world.scheduled.find((one) => one.channelId === channelId) ?? offeredLesson(channelId.slice(1))
  return lesson?.channelId === channelId ? lesson : undefined
}

/** Membership opens the single lessons of the home tab, and no course. */
export function mayWatch(user: UserRecord, lesson: KnownLesson & Partial<Scheduled>): boolean {
  return (
    lesson.isFree ||
    lesson.teacherId === user.id ||
    (user.isMember === '1' && lesson.id.startsWith('7')) ||
    world.joinedLessons.has(pair(user.id, lesson.id)) ||
    lesson.courseIds.some((courseId) => hasCourse(user.id, courseId))
  )
}
