/*
 * Takes private and group messages from the socket, drops unsound ones without an answer, and
 * passes the rest to `say` from the sender's seat. If nobody is signed in as the friend, a delayed
 * reply is then sent from the friend's own seat.
 */
import type { MessageContent } from '@/common/api/chat'
import { userOf } from '../people/people'
import type { FrameHandlers } from '../server/socket'
import { world } from '../world'
import { claim } from './packets'
import type { Seat } from './records'
import { findSeat, privateSeat, say, threadOf } from './threads'

const textReplies = ['哈哈，我也是这么想的', '好呀，等我刷完这套题', '你今天学到哪一章了？', '收到！晚上自习室见 💪']
const replies: Record<string, string> = {
  2: '图看到了，我研究一下',
  3: '听到啦',
  5: '文件收到，谢谢！',
  9: '谢谢红包！',
}

/** While nobody plays the friend, the stand-in answers, so that one visitor has someone to talk to. */
function answerAsFriend(seat: Seat | undefined, { id, type }: MessageContent): void {
  if (!seat || [...world.signIns.values()].includes('friend')) return
  // The timer is unreferenced so that a pending reply doesn't keep the process running.
  setTimeout(() => {
    // The friend may have lost this seat during the delay.
    if (!world.chatSeats.includes(seat)) return
    if (type === '9') claim('friend', seat.type, id)
    say(seat, { type: '1', content: replies[type] ?? textReplies[threadOf(seat).length % textReplies.length] })
  }, 1200).unref()
}

function isSound({ type, money, moneyCount = '1' }: MessageContent): boolean {
  // Rounding is needed because 0.29 * 100 falls just short of 29.
  const cents = Math.round(Number(money) * 100)
  // Type '9' needs at least one cent for each share and at most 20,000 cents in all. An amount
  // that isn't a number fails the comparisons.
  return type !== '9' || (Number(moneyCount) >= 1 && cents >= Number(moneyCount) && cents <= 20_000)
}

export const chatFrames: Pick<FrameHandlers, '4' | '5'> = {
  4: ({ otherId, userId: _, ...message }, userId) => {
    if (!userOf(userId) || !isSound(message)) return
    say(privateSeat(userId, otherId), message)
    if (otherId === 'friend') answerAsFriend(privateSeat(otherId, userId), message)
  },

  5: ({ groupId, userId: _, ...message }, userId) => {
    const seat = findSeat(userId, '2', groupId)
    if (!seat || !isSound(message)) return
    say(seat, message)
    // In a group the friend answers type '9' and messages that list them in `sendUser`, not
    // everything that is said.
    const concernsFriend = message.type === '9' || message.sendUser?.split(',').includes('friend')
    if (concernsFriend) answerAsFriend(findSeat('friend', '2', groupId), message)
  },
}
