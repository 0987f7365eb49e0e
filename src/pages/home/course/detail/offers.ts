import type { OpenClass } from '@/common/api/course'
import { isFree } from '@/features/course/course'

const bargainButtons = { 0: '发起砍价', 1: '砍价中', 2: '砍价成功' } as const

/** The buttons by which a signed-in user gets a course, or sees how far that has come. */
export function offersOf({ isSign, money, bargainingId, isBargaining, isShowGroup, groupId }: OpenClass) {
  const isPaid = !isFree(money)
  const toGet = isPaid ? !groupId && '立即购买' : '立即报名'
  const got = isPaid ? '已购买' : '已报名'
  const alone = bargainingId ? bargainButtons[isBargaining as '0' | '1' | '2'] : isSign === '1' ? got : toGet
  const together = isSign === '0' && isShowGroup === '1' && (groupId ? '拼团中' : '发起拼团')
  return ([alone, together] as const).filter((offer) => !!offer)
}

export type Offer = ReturnType<typeof offersOf>[number]

/** The sizes of groups that have a price. */
export const groupSizesOf = ({ twoPrice, threePrice, fivePrice, tenPrice }: OpenClass) =>
  Object.entries({ 2: twoPrice, 3: threePrice, 5: fivePrice, 10: tenPrice }).flatMap(([groupNum, price]) =>
    price ? { value: groupNum, label: `${groupNum}人团`, groupNum, price } : [],
  )

export type GroupSize = ReturnType<typeof groupSizesOf>[number]
