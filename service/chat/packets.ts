/*
 * Hands out the shares of red packets and lists who took them. Private and group packets go
 * through the same claim, which checks the user's right to a share, moves one from shares to
 * claims and says a notice of type '0' in the conversation. The list is then read from claims
 * alone.
 */
import type { chatApi } from '@/common/api/chat'
import type { Handlers } from '../handlers'
import { yuan } from '../money'
import { flag, refuse } from '../reply'
import { timeText } from '../time'
import { findMessage, personIn, say } from './threads'

/** Takes a share of a red packet, and tells the conversation. */
export function claim(userId: string, type: string, id: string) {
  const found = findMessage(userId, type, id)
  if (!found?.message.shares || !found.message.claims) return refuse('红包不存在~')
  const { seat, message } = found
  // Only private chats bar the sender; in a group the sender may take one share too.
  if (type === '1' && message.userId === userId) return refuse('不能领取自己的红包~')
  if (message.claims!.some((one) => one.userId === userId)) return refuse('你已经领过这个红包了~')
  // Taking the share changes the packet, so the checks that refuse a user come first. On an empty
  // list pop gives undefined, which the next line turns into a refusal.
  const cents = message.shares!.pop()
  if (!cents) return refuse('手慢了，红包派完了~')
  message.claims!.push({ userId, cents, at: Date.now() })

  const content = type === '1' ? '' : `${personIn(seat, userId).name}领取了${personIn(seat, message.userId).name}的`
  const notice = { type: '0', content, redChatId: id, isLive: flag(!message.shares!.length) }
  say(seat, notice)
  return { obj: yuan(cents / 100) }
}

export const packetHandlers = {
  redChat: ({ id }, { user }) => claim(user.id, '1', id),
  redChatRoom: ({ id }, { user }) => claim(user.id, '2', id),

  getChatRoomRedList: ({ id }, { user }) => {
    const found = findMessage(user.id, '2', id)
    const data = found?.message.claims?.map(({ userId, cents, at }) => {
      const { name, head } = personIn(found.seat, userId)
      return { userName: name, head, money: yuan(cents / 100), createTime: timeText(at) }
    })
    return { data: data ?? [] }
  },
} satisfies Partial<Handlers<typeof chatApi>>
