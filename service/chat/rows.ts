/*
 * Turns seats and stored messages into the rows that the client shows. Everything starts from the
 * shared thread, cut at the seat's own places: messagesOf drops what was cleared, and unreadOf
 * also drops what was read. conversationsOf picks and orders the seats, and conversationRow sums
 * each one up by its last visible message and its unread ones.
 */
import type { ChatConversation, PrivateHistoryRow } from '@/common/api/chat'
import { personOf } from '../people/people'
import { flag } from '../reply'
import { dateIn, timeText } from '../time'
import { world } from '../world'
import { tutorId, type Seat, type StoredMessage } from './records'
import { personIn, threadOf } from './threads'

const summaries: Record<string, (message: StoredMessage) => string> = {
  0: () => '红包已被领取',
  2: () => '[图片]',
  3: () => '[语音]',
  5: ({ fileName }) => `[文件] ${fileName}`,
  6: () => '撤回了一条消息',
  // The content of a link is path, cover and title joined by '#', so the third part is the title.
  // Without one the label stands alone.
  7: ({ content }) => `[链接] ${content.split('#')[2] ?? ''}`,
  9: () => '[红包] 恭喜发财，大吉大利',
}

/** A message in words, for the tab and for a search. */
export function summaryOf(seat: Seat, message: StoredMessage): string {
  if (seat.type === '2' && message.type === '4') return `"${message.content}"加入了群聊`
  // Types without an entry, such as plain text of type '1', show their content as it is.
  return summaries[message.type]?.(message) ?? message.content
}

/** The messages that the user has not cleared away, oldest first. */
export const messagesOf = (seat: Seat): StoredMessage[] => threadOf(seat).slice(seat.clearedUpTo)

/**
 * Starts at the later of the two places, so cleared messages never count as unread: read up to 5
 * and cleared up to 7 starts at place 7. The user's own messages and withdrawn ones don't count
 * either.
 */
export const unreadOf = (seat: Seat): StoredMessage[] =>
  threadOf(seat)
    .slice(Math.max(seat.readUpTo, seat.clearedUpTo))
    .filter(({ userId, type }) => userId !== seat.userId && type !== '6')

export function historyRow(seat: Seat, message: StoredMessage, before?: StoredMessage): PrivateHistoryRow {
  const { id, type, content, time, fileName, money, moneyCount, userId, at, shares, claims } = message
  const { name, head, memberImg, isMember } = personIn(seat, userId)
  return {
    ...{ id, type, content, time, fileName, money, moneyCount, userId, userName: name, memberImg, isMember },
    ...(seat.type === '1' ? { send: userId === seat.userId ? '1' : '2', userHead: head } : { head }),
    ...(shares && {
      isLive: flag(!shares.length),
      isMyLive: flag(claims?.some((one) => one.userId === seat.userId)),
    }),
    lastTime: before ? Math.floor((at - before.at) / 60_000) : 5,
    createTime: timeText(at),
  }
}

function shortTime(at: number): string {
  // The slices rely on a text laid out as YYYY-MM-DD HH:mm: 11 to 16 is the time of day, 5 to 10
  // the month and day.
  const text = timeText(at)
  if (text.startsWith(dateIn(0))) return text.slice(11, 16)
  return text.startsWith(dateIn(-1)) ? '昨天' : text.slice(5, 10)
}

export function conversationRow(seat: Seat): ChatConversation {
  const { type, otherId, isTop, isDisturb } = seat
  // Undefined once everything is cleared; the row then stays, with an empty text and time.
  const last = messagesOf(seat).at(-1)
  const unread = unreadOf(seat)
  const { name, head, memberImg, isMember } = personOf(otherId)
  const content = last ? summaryOf(seat, last) : ''
  return {
    ...{ id: `${type}-${otherId}`, type, userId: otherId, isTop, isDisturb, content },
    ...(type === '1'
      ? { userName: name, userHead: head, memberImg, isMember, isAi: flag(otherId === tutorId) }
      : { userName: world.chatGroups.find(({ id }) => id === otherId)!.name }),
    createTime: last ? shortTime(last.at) : '',
    count: String(unread.length),
    isAt: flag(unread.some(({ sendUser }) => sendUser?.split(',').includes(seat.userId))),
  }
}

/** The user's conversations: the pinned ones, then the others, each by their last message. */
export function conversationsOf(userId: string): Seat[] {
  // Looks at the whole thread, not at messagesOf, so clearing a conversation neither hides it nor
  // moves it. A private seat without any message is left out, while an empty group stays and sorts
  // as time 0.
  const lastAt = (seat: Seat) => threadOf(seat).at(-1)?.at ?? 0
  return world.chatSeats
    .filter((seat) => seat.userId === userId && !seat.isRemoved && (seat.type === '2' || lastAt(seat)))
    .sort((one, other) => Number(other.isTop) - Number(one.isTop) || lastAt(other) - lastAt(one))
}
