/*
 * Builds a made-up past for parties 701 and 707: orders, visits, payments, withdrawals, coupons
 * and claims. Dates are counted back from the moment of the call, and numbers drawn from texts
 * such as party, day and turn pick the buyer, the course and the clock time. Coupons lead to
 * claims, and a used claim carries an order; pastOrders joins these with the plain orders, while
 * pastClaims takes just the time of use from them. termsOf also serves withdrawals made later, so
 * old and new ones share one fee and one deadline.
 */
import type { InstitutionPayment, InstitutionWithdrawal } from '@/common/api/management'
import { coursesSoldBy } from '../course/catalogue'
import { yuan } from '../money'
import { pastOrder } from '../payment/pastOrder'
import type { CouponClaim, IssuedCoupon, Order } from '../payment/records'
import { learners } from '../people/crowds'
import { numberOf } from '../random'
import { dateIn, day, minutesAgo, timeText } from '../time'

/* The last hundred days of the two parties that do business. */

/** The party, and the most orders that it gets in a day. */
const traders: [id: string, busiest: number][] = [
  ['701', 6],
  ['707', 2],
]
const days = 100

/** A moment of a day gone by, between seven in the morning and midnight. */
function momentOf(daysAgo: number, dice: number): string {
  // The seconds are read as a UTC moment and cut from the ISO text, so the machine's time zone
  // cannot shift them. A dice of 9000 gives 25200 + 9000 = 34200 seconds, which is 09:30:00.
  const clock = new Date((7 * 3600 + (dice % (17 * 3600))) * 1000).toISOString().slice(11, 19)
  return `${dateIn(-daysAgo)} ${clock}`
}

/** Customers come one after the other, so that every day has new ones; every fourth only looks. */
const buyers = learners.filter((_, index) => index % 4)
const lookers = learners.filter((_, index) => index % 4 === 0)

/**
 * Needs at least one priced course outside 数学: with an empty list the remainder by zero is NaN,
 * and taking an id from the missing course throws.
 */
function ordersOf(institutionId: string, busiest: number): Order[] {
  const courses = coursesSoldBy(institutionId)
    .filter(({ money, subject }) => Number(money) && subject !== '数学') // its courses have one name in every grade
    .slice(0, 14)
  const orders = new Map<string, Order>()
  for (let daysAgo = days; daysAgo >= 0; daysAgo--) {
    // The newest customer's index grows from 20 on the first day to buyers.length - 1 today.
    // Starting at 20 leaves room for the step back of up to 19 below.
    const known = Math.floor(((days - daysAgo) / days) * (buyers.length - 21)) + 20
    for (let turn = numberOf(`${institutionId} ${daysAgo}`) % busiest; turn >= 0; turn--) {
      const dice = numberOf(`${institutionId} ${daysAgo} ${turn}`)
      // Turn 0 brings the new customer of the day; higher turns pick among the latest twenty.
      const { id: userId } = buyers[turn ? known - (dice % 20) : known]
      // The shift takes the course from higher bits than those that decide the buyer, so the two
      // choices are not tied together.
      const { id: memberId } = courses[(dice >>> 8) % courses.length]
      const createTime = momentOf(daysAgo, dice)
      // Today's draw may lie later than now, and such an order must not exist yet. Both times are
      // texts of one format, so they compare as they stand.
      if (createTime > timeText() || orders.has(userId + memberId)) continue
      const order = pastOrder(userId, '2', memberId, createTime)
      // A dice divisible by 11 leaves the order unpaid.
      orders.set(userId + memberId, dice % 11 ? order : { ...order, paidTime: undefined })
    }
  }
  return [...orders.values()]
}

export const pastVisits = () =>
  traders.flatMap(([institutionId]) =>
    lookers.map(({ id: userId }, index) => ({
      institutionId,
      userId,
      time: momentOf(1 + Math.floor(index * 1.5), numberOf(userId)),
    })),
  )

const expenses: [shopName: string, recipient: string, money: number][] = [
  ['直播流量包', 'Zembrit 平台', 199],
  ['讲师课酬', '苏明远', 860],
  ['短信通知包', 'Zembrit 平台', 45],
  ['讲义印刷', '文汇图文快印', 128.5],
]

/** One every third day, the newest first. */
export const paymentsOf = (institutionId: string): InstitutionPayment[] =>
  Array.from({ length: traders.some(([id]) => id === institutionId) ? 33 : 0 }, (_, index) => {
    const [shopName, recipient, money] = expenses[index % expenses.length]
    const createTime = momentOf(1 + index * 3, numberOf(`paid ${index}`))
    // The digits of the creation time make the number, which stays unique because no two payments
    // of a party share a day.
    return { orderNo: `ZF${createTime.replace(/\D/g, '')}`, shopName, recipient, money: yuan(money), createTime }
  })

export interface Withdrawal extends InstitutionWithdrawal {
  institutionId: string
}

/** The platform keeps 0.6 % and takes up to three days. */
export const termsOf = (money: string, createTime: string) => ({
  orderNo: `TX${createTime.replace(/\D/g, '')}`,
  money: yuan(money),
  serverMoney: yuan(Number(money) * 0.006),
  createTime,
  beforeTime: timeText(Date.parse(createTime) + 3 * day),
})

/**
 * Oldest first, the order in which later withdrawals are appended.
 */
const paidOut: [money: string, daysAgo: number, status: string][] = [
  ['3000', 70, '1'],
  ['5000', 41, '1'],
  ['2600', 33, '2'],
  ['2600', 12, '1'],
  ['1500', 1, '0'],
]

export const pastWithdrawals = (): Withdrawal[] =>
  paidOut.map(([money, daysAgo, status], index) => ({
    id: `${7301 + index}`,
    institutionId: '701',
    bankName: '招商银行',
    code: '6214830100007010',
    ...termsOf(money, momentOf(daysAgo, numberOf(money))),
    status,
    auditTime: status === '0' ? '' : momentOf(daysAgo - 1, 9000),
    remark: status === '2' ? '收款账户名称与开户信息不一致' : '',
  }))

const offers: (Omit<IssuedCoupon, 'endTime'> & { daysLeft: number })[] = [
  {
    id: '911',
    type: '2',
    name: '启明好友同学券',
    money: '30',
    daysLeft: 20,
    useType: '2',
    couponType: '2',
    withMoney: '5',
  },
  { id: '912', type: '1', name: '启明学员会员券', money: '8', daysLeft: 45, useType: '2' },
  { id: '913', type: '2', name: '暑期集训券', money: '50', daysLeft: -25 },
]

export const issuedCoupons = (): IssuedCoupon[] =>
  offers.map(({ daysLeft, ...coupon }) => ({
    ...coupon,
    institutionId: '701',
    num: 200,
    endTime: dateIn(daysLeft),
    ...(coupon.type === '1'
      ? { memberName: '季度会员、年度会员', productIds: ['4', '3'] }
      : { className: '高等数学系列课程', productIds: ['600010', '600012', '600013', '600015'] }),
  }))

/** Every third course coupon has been used, and a member coupon by those who are members now. */
const claims = () =>
  issuedCoupons().flatMap((coupon, place) =>
    learners.slice(place * 30, place * 30 + 26 - place * 8).map(({ id: userId, isMember }, index) => {
      // The factor is at least 3, since the longest group has 26 claims, so claims and their use
      // 200 minutes later stay in the past. For the expired coupon it runs from 53 down to 44,
      // about 52 to 43 days ago, before its end 25 days ago.
      const minutes = (Math.max(0, -offers[place].daysLeft) + 28 - index) * 1417
      const isUsed = coupon.type === '1' ? isMember === '1' : index % 3 === 0
      // With four courses, the used claims 0, 3, 6 and 9 fall on products 0, 3, 2 and 1, so each
      // gets a sale.
      const productId = coupon.productIds![index % coupon.productIds!.length]
      const order = isUsed ? pastOrder(userId, coupon.type, productId, minutesAgo(minutes - 200), coupon) : undefined
      return { userId, couponId: coupon.id, shareId: '', createTime: minutesAgo(minutes), order }
    }),
  )

export const pastClaims = (): CouponClaim[] =>
  claims().map(({ order, ...claim }) => ({ ...claim, usedTime: order?.paidTime }))

/** Nobody has ordered a thing twice. */
export function pastOrders(): Order[] {
  const orders = [...traders.flatMap((trader) => ordersOf(...trader)), ...claims().flatMap(({ order }) => order ?? [])]
  // The Map keeps the last order for a user and a thing. Claims come last in the list, so an order
  // with a coupon wins over a plain one.
  return [...new Map(orders.map((order) => [`${order.userId} ${order.memberId}`, order])).values()]
}
