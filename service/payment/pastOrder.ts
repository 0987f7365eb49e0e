/*
 * Builds an already paid order from a tier or a course in the catalogue, without going through the
 * till. The id must exist there, since a missing product throws.
 */
import type { PayType } from '@/common/api/payment'
import { courseById, institutionOf } from '../course/catalogue'
import { tierById } from '../membership/tiers'
import { less } from '../money'
import { cover } from '../pictures/addresses'
import { numberOf } from '../random'
import type { Order } from './records'

function productOf(payType: PayType, id: string) {
  if (payType === '1') return { name: tierById(id)!.name, img: cover('crown', 38), money: tierById(id)!.money }
  const course = courseById(id)!
  return { name: course.title, img: course.img, money: course.money, institutionId: institutionOf(course) }
}

/** For seeds: a tier or a course that was paid for at a time, at its price less the coupon. */
export function pastOrder(
  userId: string,
  payType: PayType,
  memberId: string,
  time: string,
  coupon?: { id: string; money: string },
): Order {
  const { money, ...product } = productOf(payType, memberId)
  // Derived from user and product, not drawn at random. A number of 123456 ends the order number
  // in 3456 and, being divisible by 3, picks "alipay"; other remainders pick "wxpay".
  const dice = numberOf(userId + memberId)
  return {
    ...product,
    orderNo: `${time.replace(/\D/g, '').slice(0, 12)}${String(dice).slice(-4)}`,
    userId,
    payType,
    memberId,
    couponId: coupon?.id ?? '',
    provider: dice % 3 ? 'wxpay' : 'alipay',
    amount: less(money, coupon?.money),
    createTime: time,
    paidTime: time,
  }
}
