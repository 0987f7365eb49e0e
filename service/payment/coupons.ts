/*
 * Works out which coupons a user holds and in what state, and marks one as used. A coupon itself
 * is shared by its holders; what belongs to one user is the claim, and the state is computed from
 * both at each call instead of being stored.
 */
import type { Coupon, PayType, Wallet } from '@/common/api/payment'
import { yuan } from '../money'
import { dateIn } from '../time'
import { newId, world } from '../world'
import type { CouponClaim, IssuedCoupon } from './records'

/**
 * Compares days as text, so a coupon still counts on its last day and is expired from the next.
 */
export const isExpired = ({ endTime }: IssuedCoupon) => endTime.slice(0, 10) < dateIn(0)

export const claimOf = (userId: string, couponId: string) =>
  world.couponClaims.find((claim) => claim.userId === userId && claim.couponId === couponId)

/**
 * Use is checked before expiry: a coupon that was used and has since run out stays "isUsed".
 */
function stateOf(coupon: IssuedCoupon, claim: CouponClaim): keyof Wallet {
  if (claim.usedTime) return 'isUsed'
  return isExpired(coupon) ? 'isOverdue' : 'unOverdue'
}

/** The user's coupons in one state. */
export const couponsOf = (userId: string, state: keyof Wallet): (Coupon & IssuedCoupon)[] =>
  world.coupons.flatMap((coupon) => {
    const claim = claimOf(userId, coupon.id)
    return claim && stateOf(coupon, claim) === state ? [{ ...coupon, createTime: claim.createTime }] : []
  })

export const usableCoupons = (userId: string, payType: PayType, productId: string) =>
  couponsOf(userId, 'unOverdue').filter(
    ({ type, productIds }) => type === payType && (productIds?.includes(productId) ?? true),
  )

/** Whoever passed a reward coupon on is paid when a friend uses it, and finds that among the cash-back claims. */
export function spend(claim: CouponClaim, time: string): void {
  // Set ahead of the early return below, since the coupon is used up whether or not a reward
  // follows.
  claim.usedTime = time
  const { name, useType, couponType, withMoney } = world.coupons.find(({ id }) => id === claim.couponId)!
  // The sharer must be someone else and must hold a claim on the same coupon.
  const isFromHolder = claim.shareId !== claim.userId && claimOf(claim.shareId, claim.couponId)
  if (useType !== '2' || couponType !== '2' || !isFromHolder) return
  world.cashBackClaims.push({
    id: newId(),
    userId: claim.shareId,
    orderId: '',
    type: '2',
    relationName: `${name}奖励金`,
    money: yuan(Number(withMoney)),
    status: '1',
    imgs: [],
    createTime: time,
    auditTime: time,
  })
}
