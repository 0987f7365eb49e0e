import type { Coupon } from '@/common/api/payment'
import { shareLink, sharePage } from '@/common/common'

/** What each type of coupon is good for: `goods` in words, and in which of its fields they are listed. */
export const couponScopes: Record<string, { goods: string; listedIn: 'memberName' | 'className' } | undefined> = {
  1: { goods: '会员', listedIn: 'memberName' },
  2: { goods: '课程', listedIn: 'className' },
}

/** Sends the way to claim a coupon. A user who passes it on is named, for the reward. */
export const shareCoupon = ({ id, name }: Pick<Coupon, 'id' | 'name'>, shareUserId?: string): Promise<void> =>
  sharePage({
    title: name,
    content: '优惠券领取',
    href: shareLink('pages/mine/residentManagement/couponDistribution/couponCollection', {
      collectYhqId: id,
      ...(shareUserId && { shareUserId }),
    }),
  })
