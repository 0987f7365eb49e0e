import type { UserRecord } from '@/common/api/account'
import type { PaymentOrder, PayType } from '@/common/api/payment'
import type { Order } from './records'

/** A product as one user can order it. */
export interface Offer {
  name: string
  img: string
  /** Before a coupon. */
  money: string
  institutionId?: string
}

/** What the domain that owns a kind of product tells the till. */
export interface Seller {
  /** What the order asks for; or, as a text, why it can't be had. */
  offer(order: PaymentOrder, user: UserRecord): Offer | string
  /** Gives the user what was paid for, once an order. May tell until when it lasts. */
  grant(order: Order, user: UserRecord): { endTime: string } | void
}

export const sellers: Partial<Record<PayType, Seller>> = {}

/** Called beside the domain's handlers: `sell('2', { offer, grant })`. */
export function sell(payType: PayType, seller: Seller): void {
  sellers[payType] = seller
}
