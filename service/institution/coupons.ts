/*
 * Shows an institution its coupons and who has claimed and used them, and works out prices after a
 * coupon. The first three handlers are wrapped in `forOwner`, with a function that tells which
 * institution the request concerns. `getCouponId` isn't wrapped, so it deals with an unknown
 * coupon itself.
 */
import type { institutionApi } from '@/common/api/institution'
import { courseRows } from '../course/catalogue'
import type { Handlers } from '../handlers'
import { tiers } from '../membership/tiers'
import { less } from '../money'
import { isExpired } from '../payment/coupons'
import { cover } from '../pictures/addresses'
import { decline, flag, pageOf } from '../reply'
import { world } from '../world'
import { byId, customerOf, forOwner } from './parties'

const couponById = (id: string) => world.coupons.find((coupon) => coupon.id === id)
/**
 * Leads from a coupon's id to the institution that issued it, or to undefined when there is no
 * such coupon.
 */
const byIssuer = ({ id }: { id: string }) => couponById(id)?.institutionId
const claimsOf = (id: string) => world.couponClaims.filter(({ couponId }) => couponId === id)

/** Shown for a coupon that is good for every course. */
const someCourses = ['600010', '600020', '600012']

export const couponHandlers = {
  getCouponByInstitution: forOwner(byId, ({ id, type, page, limit }) => {
    // Type "2" asks for expired coupons; any other value, an empty one included, for those still
    // valid.
    const found = world.coupons.filter((coupon) => coupon.institutionId === id && isExpired(coupon) === (type === '2'))
    return pageOf(found, page, limit)
  }),

  getCouponTotal: forOwner(byIssuer, ({ id }) => {
    // The `!` relies on `forOwner` to stop requests for which `byIssuer` finds no institution.
    const { name, money, num } = couponById(id)!
    const userCount = claimsOf(id).length
    // A number here, despite its name: of 5 claims with 2 used, `isUse` is 2 and `unUse` 3.
    const isUse = claimsOf(id).filter(({ usedTime }) => usedTime).length
    return { obj: { name, money, num, userCount, isUse, unUse: userCount - isUse } }
  }),

  getCouponUserList: forOwner(byIssuer, ({ id, type, page, limit }) => {
    const rows = claimsOf(id).map(({ userId, createTime, usedTime }) => ({
      ...customerOf(userId),
      status: flag(usedTime),
      createTime,
      updateTime: usedTime,
    }))
    // `rows` is a new array, so reversing it leaves the order of the stored claims alone.
    return pageOf(rows.filter(({ status }) => !type || status === type).reverse(), page, limit)
  }),

  getCouponId: ({ id }) => {
    const coupon = couponById(id)
    if (!coupon) return decline('优惠券不存在~')
    const { type, productIds, money: off } = coupon
    // Keeps the full price in `money` and puts the reduced one beside it.
    const lowered = <Item extends { money: string }>(item: Item) => ({
      ...item,
      couponMoney: less(item.money, off),
    })
    if (type === '2') return { obj: { coupon, classList: courseRows(productIds ?? someCourses).map(lowered) } }
    // Without `productIds` all tiers qualify, whereas an empty list lets none through, because
    // `??` replaces just a missing result.
    const memberList = tiers
      .filter((tier) => productIds?.includes(tier.id) ?? true)
      .map(({ name, money }) => lowered({ name, money, img: cover('crown', 38) }))
    return { obj: { coupon, memberList } }
  },
} satisfies Partial<Handlers<typeof institutionApi>>
