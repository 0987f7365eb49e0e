/*
 * Takes orders and settles them once their payment is reported. `place` checks the request, prices
 * it through the seller of its kind and stores an unpaid order; the provider's report then leads
 * to `settle`, which spends the coupon and lets the seller grant the product. An Apple purchase
 * goes through both steps in one call. `paidTime` separates the two stages: it guards against a
 * second grant and decides what the order list shows.
 */
import type { UserRecord } from '@/common/api/account'
import type { generalApi } from '@/common/api/general'
import type { PaymentOrder } from '@/common/api/payment'
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { less } from '../money'
import { pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { claimOf, couponsOf, isExpired, spend, usableCoupons } from './coupons'
import type { Order } from './records'
import { sellers } from './sellers'

/** The new order; or, as a text, why there is none. */
function place(provider: Order['provider'], asked: PaymentOrder, user: UserRecord): Order | string {
  if (!user.id) return '请先登录~'
  // A kind without a seller ends in the same way as a refusal by the seller: as a text.
  const offer = sellers[asked.payType]?.offer(asked, user) ?? '商品不存在~'
  if (typeof offer === 'string') return offer
  // Searching only the usable coupons covers used, expired, unclaimed and unsuitable ones at once.
  // An empty `couponId` finds none and the order goes on at full price.
  const coupon = usableCoupons(user.id, asked.payType, asked.memberId).find(({ id }) => id === asked.couponId)
  if (asked.couponId && !coupon) return '优惠券不可用~'
  const { money, ...product } = offer
  const amount = less(money, coupon?.money)
  // Written as a negation so that an amount that is not a number is refused too, along with zero.
  if (!(Number(amount) > 0)) return '价格有误~'

  // The order of the spreads matters: the seller's product and the fields after it replace
  // whatever the request sent under the same names, such as `amount` or `userId`.
  const order = { ...asked, ...product, orderNo: newId(), userId: user.id, provider, amount, createTime: timeText() }
  world.orders.push(order)
  return order
}

/**
 * Must run once per order; `reporting` sees to that through `paidTime`. If the seller's `grant`
 * returns an `endTime`, it is copied onto the order; if it returns nothing, `Object.assign`
 * changes nothing.
 */
function settle(order: Order, user: UserRecord): void {
  world.till.grants++
  order.paidTime = timeText()
  const claim = claimOf(user.id, order.couponId)
  if (claim) spend(claim, order.paidTime)
  Object.assign(order, sellers[order.payType]?.grant(order, user))
}

function ordering<Info>(provider: Order['provider'], sign: (order: Order) => Info) {
  return (asked: PaymentOrder, { user }: { user: UserRecord }) => {
    const order = place(provider, asked, user)
    return typeof order === 'string' ? refuse(order) : { obj: { orderNo: order.orderNo, orderInfo: sign(order) } }
  }
}

/**
 * An unknown number, another user's order and another provider's order all get the same answer. A
 * repeated report skips `settle` but still counts as a success, so the app may send it again.
 */
function reporting(provider: Order['provider']) {
  return ({ orderNo }: { orderNo: string }, { user }: { user: UserRecord }) => {
    const order = world.orders.find((one) => one.orderNo === orderNo && one.userId === user.id)
    if (order?.provider !== provider) return refuse('订单不存在~')
    if (!order.paidTime) settle(order, user)
  }
}

export const paymentHandlers = {
  wxPay: ordering('wxpay', ({ orderNo }) => ({
    appid: 'demo-app',
    partnerid: 'demo-partner',
    prepayid: `prepay-${orderNo}`,
    package: 'Sign=WXPay',
    noncestr: newId(),
    timestamp: Math.floor(Date.now() / 1000),
    sign: 'demo-sign',
  })),
  aliPay: ordering(
    'alipay',
    ({ orderNo, amount }) =>
      `https://openapi.alipay.com/gateway.do?out_trade_no=${orderNo}&total_amount=${amount}&sign=demo-sign`,
  ),

  wxPayBack: reporting('wxpay'),
  aliPayBack: reporting('alipay'),

  /** The report names only the tier, so each one is a purchase. */
  applePay({ memberId }, { user }) {
    const order = place('appleiap', { memberId, payType: '1', couponId: '' }, user)
    return typeof order === 'string' ? refuse(order) : settle(order, user)
  },

  getMyOrderList({ page, limit }, { user }) {
    // New orders are pushed at the end, so reversing puts the latest first. `filter` has made a
    // new array, so `world.orders` keeps its own order.
    const paid = world.orders.filter(({ userId, paidTime }) => userId === user.id && paidTime).reverse()
    const rows = paid.map(({ orderNo, createTime, img, name, endTime = '永久有效', amount }) => ({
      id: orderNo,
      createTime,
      img,
      shopName: name,
      endTime,
      price: amount,
    }))
    return pageOf(rows, page, limit)
  },

  getCouponList: ({ type, id }, { user }) => ({ data: usableCoupons(user.id, type, id) }),

  getMyCoupon: (_, { user: { id } }) => ({
    obj: {
      unOverdue: couponsOf(id, 'unOverdue'),
      isUsed: couponsOf(id, 'isUsed'),
      isOverdue: couponsOf(id, 'isOverdue'),
    },
  }),

  addCouponUser({ couponId, shareId = '' }, { user }) {
    const coupon = world.coupons.find(({ id }) => id === couponId)
    if (!coupon || isExpired(coupon)) return refuse('该优惠券已结束~')
    // One claim per user and coupon: `claimOf` returns the first match, so a second claim would
    // never be found.
    if (claimOf(user.id, couponId)) return refuse('您已领取过该优惠券~')
    world.couponClaims.push({ userId: user.id, couponId, shareId, createTime: timeText() })
  },
} satisfies Partial<Handlers<typeof generalApi> & Handlers<typeof userApi>>

/**
 * `void` keeps the counter and the assigned value from becoming the handlers' result.
 */
export const paymentControls = {
  /** The browser tells of money that its phone's provider has taken. */
  charge: () => void world.till.charges++,
  isPay: ({ isPay }: { isPay: string }) => void (world.isPay = isPay),
}
