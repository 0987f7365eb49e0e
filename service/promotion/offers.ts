import type { OpenClass } from '@/common/api/course'
import type { OfferedCourse } from '../home/courses'
import { flag } from '../reply'
import { timeText } from '../time'
import { world } from '../world'
import type { KeptBargain } from './seeds'

/* Of every subject's courses the long one is sold in groups, and one is had by bargaining. */

export const groupPricesOf = ({ classType }: OfferedCourse): Record<string, string> =>
  classType === '1' ? { 2: '349.00', 3: '299.00', 5: '259.00' } : {}

export const isBargainedFor = ({ classType }: OfferedCourse) => classType === '3'

export const cutsNeeded = 3

export const isCompleted = ({ cuts }: KeptBargain) => cuts.length >= cutsNeeded

export const isRunning = ({ endTime }: { endTime: string }) => endTime >= timeText()

/** One that has run out counts no more: its owner may begin anew. */
export const bargainOf = (bargains: KeptBargain[], userId: string, offerId: string) =>
  bargains.find((one) => one.userId === userId && one.offerId === offerId && (isCompleted(one) || isRunning(one)))

export const openGroupOf = (userId: string, courseId: string) =>
  world.buyingGroups.find(
    (group) =>
      group.courseId === courseId &&
      group.memberIds.includes(userId) &&
      group.memberIds.length < group.num &&
      isRunning(group),
  )

/** What a course's record says of them. */
export function promotionsOf(course: OfferedCourse, userId: string): Partial<OpenClass> {
  const prices = groupPricesOf(course)
  const bargain = bargainOf(world.courseBargains, userId, course.id)
  return {
    bargainingId: isBargainedFor(course) ? course.id : '',
    isBargaining: !bargain ? '0' : isCompleted(bargain) ? '2' : '1',
    bargainingOrderId: bargain?.id ?? '',
    isShowGroup: flag(prices[2]),
    twoPrice: prices[2] ?? '',
    threePrice: prices[3] ?? '',
    fivePrice: prices[5] ?? '',
    tenPrice: prices[10] ?? '',
    groupId: openGroupOf(userId, course.id)?.id ?? '',
  }
}
