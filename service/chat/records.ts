import type { MessageContent } from '@/common/api/chat'

export interface StoredMessage extends MessageContent {
  /** The sender. */
  userId: string
  /** ms */
  at: number
  sendUser?: string
  /** Of a red packet: the cents of the shares that are left, and who took the others. */
  shares?: number[]
  claims?: { userId: string; cents: number; at: number }[]
}

/** How one user stands to one conversation. Places count its messages from the first. */
export interface Seat {
  userId: string
  type: string
  /** The partner or the group. */
  otherId: string
  readUpTo: number
  clearedUpTo: number
  isTop: string
  isDisturb: string
  /** Off the messages tab until the next message. */
  isRemoved?: boolean
  /** In a group. */
  role?: string
  nickname?: string
}

export interface Group {
  id: string
  name: string
  notice: string
  isShare: string
}

/** The AI user. */
export const tutorId = 'xiaozhi'

/** Both partners of a private chat read the same thread. */
export const threadKey = ({ userId, type, otherId }: Pick<Seat, 'userId' | 'type' | 'otherId'>): string =>
  type === '2' ? `group ${otherId}` : [userId, otherId].sort().join(' & ')

export const newSeat = (userId: string, type: string, otherId: string, rest: Partial<Seat> = {}): Seat => ({
  userId,
  type,
  otherId,
  readUpTo: 0,
  clearedUpTo: 0,
  isTop: '0',
  isDisturb: '0',
  ...rest,
})

/** Deals an amount out at random, in whole cents that add up, and at least one to a share. */
export function splitCents(cents: number, count: number): number[] {
  return Array.from({ length: count }, (_, dealt) => {
    const left = count - dealt
    const most = Math.min(cents - left + 1, Math.floor((2 * cents) / left))
    const share = left === 1 ? cents : 1 + Math.floor(Math.random() * most)
    cents -= share
    return share
  })
}

/** A message as it is kept: a red packet with its shares. */
export function stored(message: MessageContent & { userId: string }, at = Date.now()): StoredMessage {
  if (message.type !== '9') return { ...message, at }
  const shares = splitCents(Math.round(Number(message.money) * 100), Number(message.moneyCount ?? 1))
  return { ...message, at, shares, claims: [] }
}
