import type { UserRecord } from '@/common/api/account'
import type { MemberTier } from '@/common/api/membership'
import { dateIn, timeText } from '../time'
import { newId, world } from '../world'
import { tierById } from './tiers'

/** Adds a tier's length to what is left of the membership, and gives its new end. */
export function extendMembership(user: UserRecord, { type, month = 1 }: MemberTier): string {
  const today = dateIn(0)
  const end = new Date(user.endTime && user.endTime > today ? user.endTime : today)
  if (type === '1') end.setUTCDate(end.getUTCDate() + 7 * month)
  else end.setUTCMonth(end.getUTCMonth() + month)
  user.isMember = '1'
  return (user.endTime = end.toISOString().slice(0, 10))
}

/** Makes a tier the one that the user holds, for its length more. Gives the membership's new end. */
export function sellMembership(user: UserRecord, tier: MemberTier): string {
  Object.assign(user, { memberId: tier.id, memberName: tier.name })
  return extendMembership(user, tier)
}

const reasons = { invitation: '1', claim: '2', bargain: '3' }

/** Puts a card into a user's reserve: of a week, unless another tier is named. */
export function grantMemberCard(userId: string, reason: keyof typeof reasons, tierId = '1'): void {
  if (!tierById(tierId)) throw new Error(`There is no tier ${tierId}`)
  world.memberCards.unshift({ id: newId(), userId, tierId, type: reasons[reason], status: '0', createTime: timeText() })
}
