import type { Coupon, PaymentOrder } from '@/common/api/payment'

/** A coupon as it is handed out. */
export interface IssuedCoupon extends Omit<Coupon, 'createTime'> {
  /** The tiers or courses that it applies to; without a list, all. */
  productIds?: string[]
  institutionId?: string
  /** How many an institution hands out. */
  num?: number
}

export interface CouponClaim {
  userId: string
  couponId: string
  shareId: string
  createTime: string
  usedTime?: string
}

export interface Order extends PaymentOrder {
  orderNo: string
  userId: string
  provider: 'wxpay' | 'alipay' | 'appleiap'
  name: string
  img: string
  institutionId?: string
  /** What is paid: the price less the coupon. */
  amount: string
  createTime: string
  /** Absent until the payment is reported. */
  paidTime?: string
  /** Until when what was bought lasts. */
  endTime?: string
}
