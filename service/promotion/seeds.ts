import { minutesAgo } from '../time'

export interface KeptBargain {
  id: string
  userId: string
  /** The course, or the activity whose prize is a member card. */
  offerId: string
  endTime: string
  cuts: { userId: string; createTime: string }[]
}

export interface Group {
  id: string
  courseId: string
  num: number
  price: string
  endTime: string
  /** The leader first. */
  memberIds: string[]
}

/** The reward of a completed bargain, asked for with screenshots. */
interface CashBackClaim {
  id: string
  userId: string
  orderId: string
  money: string
  imgs: string[]
  createTime: string
}

/** Bargains and groups last a day. */
export const endOfPromotion = () => minutesAgo(-24 * 60)

const friendsBargain = (id: string, offerId: string): KeptBargain => ({
  id,
  userId: 'friend',
  offerId,
  endTime: minutesAgo(-17 * 60),
  cuts: [{ userId: 'member', createTime: minutesAgo(95) }],
})

export const promotionSeeds = () => ({
  courseBargains: [friendsBargain('8101', '600014')],
  cardBargains: [friendsBargain('8201', '801')],
  buyingGroups: [
    { id: '8301', courseId: '600012', num: 3, price: '299.00', endTime: minutesAgo(-9 * 60), memberIds: ['member'] },
  ] as Group[],
  cashBackClaims: [] as CashBackClaim[],
})
