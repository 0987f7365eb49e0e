/*
 * Defines the records of bargains, groups and claims, and makes the ones the world starts with.
 * Times are counted from the moment of the call, with negative minutes for those ahead. The seeds
 * cover different stages: claims approved, rejected and under review, a bargain of each kind with
 * one cut, and a group that lacks two members.
 */
import type { CashBackClaim, Screenshot } from '@/common/api/cashBack'
import { snapshot } from '../pictures/addresses'
import { daysAgo, minutesAgo } from '../time'

export interface KeptBargain {
  id: string
  userId: string
  /** The course, or the activity whose prize is a member card. */
  offerId: string
  /**
   * `isRunning` compares this as text with `timeText()`, so both need the same format, one that
   * sorts by time.
   */
  endTime: string
  /**
   * Their number is the progress: the bargain is complete at `cutsNeeded`.
   */
  cuts: { userId: string; createTime: string }[]
}

export interface Group {
  id: string
  courseId: string
  /**
   * The members needed; `openGroupOf` takes the group as open while it has fewer.
   */
  num: number
  price: string
  endTime: string
  /** The leader first. */
  memberIds: string[]
}

/** The reward of a completed bargain, asked for with screenshots. */
interface KeptClaim extends CashBackClaim {
  userId: string
  /**
   * The course bargain it was filed for, by which `addWithdrawal` refuses a second claim.
   */
  orderId: string
  imgs: Screenshot[]
}

const claimRows: [relationName: string, status: string, days: number, remark?: string][] = [
  ['大学英语 · 完形填空', '1', 40],
  ['管理学原理 · 激励理论', '2', 6, '截图中看不到分享时间，请重新上传'],
  ['会计学基础 · 存货与成本', '0', 1],
]

/**
 * A decided claim was decided a day after it was filed: 6 days ago becomes 5.
 */
const claims = (): KeptClaim[] =>
  claimRows.map(([relationName, status, days, remark], index) => ({
    id: `${8401 + index}`,
    userId: 'student',
    orderId: '',
    type: '1',
    money: '12.00',
    relationName,
    status,
    remark,
    imgs: ['mobile-phone', 'party-popper'].map((icon, place) => ({
      id: `84${index}${place}1`,
      img: snapshot(icon, 200 - place * 170),
    })),
    createTime: daysAgo(days),
    auditTime: status === '0' ? '' : daysAgo(days - 1),
  }))

/** Bargains and groups last a day. */
export const endOfPromotion = () => minutesAgo(-24 * 60)

const friendsBargain = (id: string, offerId: string): KeptBargain => ({
  id,
  userId: 'friend',
  offerId,
  endTime: minutesAgo(-17 * 60),
  cuts: [{ userId: 'member', createTime: minutesAgo(95) }],
})

/**
 * A function, so each call gives new lists and objects; the handlers change them in place. The
 * offer of the card's bargain must be a key of `cards` in `handlers.ts`.
 */
export const promotionSeeds = () => ({
  courseBargains: [friendsBargain('8101', '600014')],
  cardBargains: [friendsBargain('8201', '801')],
  buyingGroups: [
    { id: '8301', courseId: '600012', num: 3, price: '299.00', endTime: minutesAgo(-9 * 60), memberIds: ['member'] },
  ] as Group[],
  cashBackClaims: claims(),
})
