/*
 * Lets users follow, illustrate and resubmit their cash-back claims, and lets a control decide
 * them. All of it works on `world.cashBackClaims`, which `addWithdrawal` fills. Status "0" is
 * under review, "1" approved and "2" rejected; an edit takes a claim back to "0".
 */
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { sumOf } from '../money'
import { pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'

/**
 * `filter` makes a new list, so `reverse` leaves the stored order alone. The claims in it are the
 * stored objects, and changing one changes the world.
 */
const claimsOf = (userId: string) => world.cashBackClaims.filter((claim) => claim.userId === userId).reverse()
/**
 * Searches the user's own claims only, so the id of somebody else's counts as unknown.
 */
const claimOf = (userId: string, id: string) => claimsOf(userId).find((claim) => claim.id === id)
const unknown = refuse('提现申请不存在~')

/** What becomes of the claim that a completed bargain has filed. */
export const cashBackHandlers = {
  // `status` may name several, separated by commas: "0,2" lists the claims under review and the
  // rejected ones.
  getWithdrawalList: ({ status, page, limit }, { user }) =>
    pageOf(
      claimsOf(user.id).filter((claim) => status.split(',').includes(claim.status)),
      page,
      limit,
    ),

  getWithdrawalTotal: (_, { user }) => ({
    obj: { success: sumOf(claimsOf(user.id).flatMap(({ status, money }) => (status === '1' ? money : []))) },
  }),

  getWithdrawalImg: ({ id }, { user }) => ({ data: claimOf(user.id, id)?.imgs ?? [] }),

  addWithdrawalImg: ({ id }, { user, file }) => {
    const claim = claimOf(user.id, id)
    if (!claim) return unknown
    claim.imgs.push({ id: newId(), img: file.url })
  },

  // `ids` names the screenshots to remove. An approved claim is final; any other goes back under
  // review with its remark cleared and a new time.
  editWith: ({ id, ids }, { user }) => {
    const claim = claimOf(user.id, id)
    if (!claim || claim.status === '1') return unknown
    const imgs = claim.imgs.filter((img) => !ids.split(',').includes(img.id))
    Object.assign(claim, { imgs, status: '0', remark: '', createTime: timeText() })
  },
} satisfies Partial<Handlers<typeof userApi>>

export const cashBackControls = {
  /** Decides the user's claims under review: `status` "1" approves and "2" rejects them. */
  cashBack({ userId, status, remark = '' }: { userId: string; status: string; remark?: string }) {
    // Claims already decided keep their result, so a second call changes only what has been filed
    // or edited since.
    for (const claim of claimsOf(userId))
      if (claim.status === '0') Object.assign(claim, { status, remark, auditTime: timeText() })
  },
}
