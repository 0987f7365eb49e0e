import { get, post, type PageOf } from './call'

/** What is paid for, and what a coupon is good for: "1" a membership, "2" a course. */
export type PayType = '1' | '2'

export interface PaymentOrder {
  /** The product: a membership tier or a course. */
  memberId: string
  payType: PayType
  /** Empty without a coupon. */
  couponId: string
  /** Of courses only: the size of the group that the buyer opens, and the group that the buyer joins, or empty. */
  groupNum?: string
  groupId?: string
}

export interface PlacedOrder<Info> {
  orderNo: string
  /** Signed by the service, for the provider. */
  orderInfo: Info
}

export type WeChatOrderInfo = Record<'appid' | 'partnerid' | 'prepayid' | 'package' | 'noncestr' | 'sign', string> & {
  timestamp: number | string
}

export interface Coupon {
  id: string
  name: string
  /** The amount taken off. */
  money: string
  type: PayType
  endTime: string
  /** When the user received it. */
  createTime: string
  /** The tiers, and the courses, that it applies to. */
  memberName?: string
  className?: string
  /** Its rules. */
  content?: string
  /** "2": its holder may share it; with `couponType` "2" many times, and earns `withMoney` when a friend uses it. */
  useType?: string
  couponType?: string
  withMoney?: string
}

/** The user's coupons: those to be used, the used and the expired. */
export type Wallet = Partial<Record<'unOverdue' | 'isUsed' | 'isOverdue', Coupon[]>>

/** One purchase. */
export interface OrderRecord {
  id: string
  createTime: string
  img: string
  shopName: string
  /** Until when what was bought lasts. */
  endTime: string
  price: string
}

/** Whatever the service refuses of a payment, the order page stays. */
const paying = { accompanies: true }

/** Orders with their providers, and the coupons that lower them. */
export const paymentCalls = {
  general: {
    addCouponUser: post<{ couponId: string; shareId?: string }>('/home/addCouponUser'),
    /** The user's coupons that can be used for one product. */
    getCouponList: get<{ type: PayType; id: string }, unknown, Coupon>('/home/getCouponList', paying),
    getMyCoupon: get<object, Wallet>('/home/getMyCoupon'),
  },
  user: {
    getJsapiInfo: get('/home/getJsapiInfo'),
    h5Pay: get('/home/h5pay'),
    wxPay: get<PaymentOrder, PlacedOrder<WeChatOrderInfo>>('/home/wxPay', { ...paying, acts: true }),
    getWxOrder: get('/home/getWxOrder'),
    aliPay: get<PaymentOrder, PlacedOrder<string>>('/home/aliPay', { ...paying, acts: true }),
    getAliOrder: get('/home/getAliOrder'),
    applePay: post<{ memberId: string }>('/home/applePayBack', paying),
    wxPayBack: post<{ orderNo: string }>('/home/wxPayBack', paying),
    aliPayBack: post<{ orderNo: string }>('/home/aliPayBack', paying),
    getMyOrderList: get<PageOf, unknown, OrderRecord>('/home/getMyOrderList'),
  },
}
