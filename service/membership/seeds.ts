/*
 * Supplies the cards, claims and invitations that the world starts with. Each call builds new
 * collections, so changes made to one world don't reach the next.
 */
import type { GrabMemberClaim, MemberCard } from '@/common/api/membership'
import { someClassmates } from '../people/classmates'
import { daysAgo } from '../time'

/**
 * Leaves out what can be looked up from the tier, and keeps the tier's id in its place.
 */
export interface HeldCard extends Omit<MemberCard, 'memberName' | 'month' | 'memberType'> {
  userId: string
  tierId: string
}

/**
 * The order sets the dates: the first invitee joined 1 day ago, the second 6, the third 11.
 */
const invitees: Record<string, string[]> = {
  student: ['newcomer', ...someClassmates(2, 14), 'friend'],
  member: someClassmates(2, 5),
}

export const membershipSeeds = () => ({
  /** Newest first. */
  memberCards: [
    { id: '811', userId: 'student', tierId: '1', type: '1', status: '0', createTime: daysAgo(6) },
    { id: '812', userId: 'member', tierId: '2', type: '3', status: '0', createTime: daysAgo(9) },
    {
      id: '813',
      userId: 'member',
      tierId: '1',
      type: '2',
      status: '1',
      createTime: daysAgo(80),
      updateTime: daysAgo(79),
    },
  ] as HeldCard[],
  /** By user. */
  memberClaims: new Map<string, GrabMemberClaim>([['member', { status: '2', img: '', remark: '' }]]),
  /** Newest first. */
  invitations: Object.entries(invitees).flatMap(([inviterId, userIds]) =>
    userIds.map((userId, place) => ({ inviterId, userId, createTime: daysAgo(1 + place * 5) })),
  ),
})
