import type { PayType } from '@/common/api/payment'
import { issuedCoupons, pastClaims, pastOrders } from '../institution/history'
import { dateIn, daysAgo, minutesAgo } from '../time'
import { pastOrder } from './pastOrder'
import type { CouponClaim, IssuedCoupon, Order } from './records'

const couponRows: [id: string, type: PayType, name: string, money: string, daysLeft: number, content?: string][] = [
  ['901', '2', '新同学课程券', '10', 30, '每笔订单限用一张，可与拼团价同享。'],
  ['902', '2', '打卡奖励券', '5.5', 7],
  ['903', '1', '会员立减券', '5', 15, '开通或续费会员时可用。'],
  ['904', '2', '开学季课程券', '20', -10],
  ['905', '1', '会员尝鲜券', '3', 20],
]

const claim = (userId: string, couponId: string, days: number, usedTime?: string): CouponClaim => ({
  userId,
  couponId,
  shareId: '',
  createTime: daysAgo(days),
  usedTime,
})

/** What the accounts have paid for: a membership, their course, and the first place in a group. */
const ownOrders = (): Order[] => [
  { ...pastOrder('member', '1', '3', daysAgo(79), { id: '905', money: '3' }), endTime: dateIn(286) },
  pastOrder('member', '2', '600023', daysAgo(20)),
  pastOrder('student', '2', '600023', daysAgo(20)),
  { ...pastOrder('member', '2', '600012', minutesAgo(15 * 60)), groupNum: '3', amount: '299.00' },
]

export const paymentSeeds = () => ({
  /** How often a provider has taken money, and how often the service has granted what was paid for. */
  till: { charges: 0, grants: 0 },
  /** "1": iPhones pay through Apple. */
  isPay: '0',
  coupons: couponRows
    .map(([id, type, name, money, daysLeft, content]): IssuedCoupon => ({
      id,
      type,
      name,
      money,
      content,
      endTime: dateIn(daysLeft),
      ...(type === '1' ? { memberName: '全部会员' } : { className: '全部课程' }),
      ...(id === '902' && { useType: '2', couponType: '2', withMoney: '2' }),
    }))
    .concat(issuedCoupons()),
  couponClaims: [
    ...pastClaims(),
    claim('student', '901', 3),
    claim('student', '902', 1),
    claim('student', '903', 5),
    claim('student', '904', 40),
    claim('member', '903', 2),
    claim('member', '905', 85, daysAgo(79)),
  ],
  /** Oldest first. */
  orders: [...pastOrders(), ...ownOrders()].sort((one, other) => one.createTime.localeCompare(other.createTime)),
})
