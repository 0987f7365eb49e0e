/*
 * Answers the chat calls of one user. Private calls work on seats of type '1' and group calls on
 * seats of type '2', and both share the helpers for history, search, reading and withdrawing. The
 * thread behind a seat belongs to the whole conversation, so reading and clearing only move the
 * user's own places in it, while a withdrawal changes the message for everyone. Several private
 * calls create a missing seat, whereas a group call takes a missing seat to mean that the user is
 * not a member.
 */
import type { chatApi, chatCalls } from '@/common/api/chat'
import type { Handlers } from '../handlers'
import { isFollowing, personOf, userOf } from '../people/people'
import { decline, flag, pageOf, refuse } from '../reply'
import { world } from '../world'
import { groupHandlers, notInGroup } from './groups'
import { packetHandlers } from './packets'
import { tutorId, type Seat } from './records'
import { conversationRow, conversationsOf, historyRow, messagesOf, summaryOf, unreadOf } from './rows'
import { backgrounds } from './seeds'
import { deliver, findMessage, findSeat, privateSeat, threadOf } from './threads'

const forbiddenWord = '代考'

type Paging = { page: string; limit: string }

function history(seat: Seat, { page, limit }: Paging) {
  const messages = messagesOf(seat)
  // Pages over places instead of messages, so that the oldest row of a page can still reach the
  // message before it. With three messages the places run 2, 1, 0, and place 0 looks up
  // messages[-1], which is undefined and stands for the start.
  const { data: places, count } = pageOf([...messages.keys()].reverse(), page, limit)
  return { data: places.map((place) => historyRow(seat, messages[place], messages[place - 1])), count }
}

function search(seat: Seat, { content = '', page, limit }: Paging & { content?: string }) {
  // Matches the words shown for a message, so a picture is found by its label and not by its
  // address. Empty content matches everything except withdrawn messages.
  const found = messagesOf(seat).filter((message) => message.type !== '6' && summaryOf(seat, message).includes(content))
  const { data, count } = pageOf(found.reverse(), page, limit)
  return { data: data.map((message) => ({ ...historyRow(seat, message), content: summaryOf(seat, message) })), count }
}

const read = (seat?: Seat) => void (seat && (seat.readUpTo = threadOf(seat).length))
const clear = (seat: Seat) => void (seat.clearedUpTo = threadOf(seat).length)

function withdraw(userId: string, type: string, id: string) {
  const found = findMessage(userId, type, id)
  // A message that wasn't found has no userId and fails the same comparison. A red packet is
  // refused even when its shares are used up, since an empty array is still truthy.
  if (found?.message.userId !== userId || found.message.shares) return refuse('这条消息不能撤回~')
  // Changed in place, not removed: seats count their places from the first message, so a shorter
  // thread would shift what counts as read or cleared.
  Object.assign(found.message, { type: '6', content: '', fileName: undefined, sendUser: undefined })
  deliver(found.seat, { id, type: '6', content: '' })
}

/** Answers for members of the group only. */
function inGroup<Reply>(userId: string, groupId: string, answer: (seat: Seat) => Reply) {
  const seat = findSeat(userId, '2', groupId)
  return seat ? answer(seat) : notInGroup
}

export const chatHandlers: Handlers<typeof chatApi> = {
  ...groupHandlers,
  ...packetHandlers,

  getReadCount: (_, { user }) => ({ count: conversationsOf(user.id).flatMap(unreadOf).length }),

  getMyChatList: ({ userName = '', page, limit }, { user }) => {
    const rows = conversationsOf(user.id).map(conversationRow)
    return pageOf(
      rows.filter((row) => row.userName.includes(userName)),
      page,
      limit,
    )
  },

  getMyLastChatByPeople: ({ otherId, type }, { user }) => {
    const seat = findSeat(user.id, type, otherId)
    return { obj: seat && conversationRow(seat) }
  },

  checkText: ({ text }) => (text.includes(forbiddenWord) ? decline('内容包含违规信息，请修改后再发送~') : {}),

  getMyChatByPeople: (args, { user }) => history(privateSeat(user.id, args.otherId), args),
  findChatByPeople: (args, { user }) => search(privateSeat(user.id, args.otherId), args),
  readChat: ({ otherId }, { user }) => read(findSeat(user.id, '1', otherId)),
  backChat: ({ id }, { user }) => withdraw(user.id, '1', id),

  getOtherMsg: ({ otherId }, { user }) => {
    if (!userOf(otherId)) return decline('用户不存在~')
    // Must follow the check above, because privateSeat adds a seat for whatever id it is given.
    const { isDisturb, isTop } = privateSeat(user.id, otherId)
    const other = { ...personOf(otherId), isAi: flag(otherId === tutorId) }
    return { obj: { other, isDisturb, isTop, isCollect: flag(isFollowing(user.id, otherId)) } }
  },

  editUserChatEntity: ({ otherId, isDisturb, isTop }, { user }) =>
    void Object.assign(privateSeat(user.id, otherId), { isDisturb, isTop }),

  removeChatPeople: ({ otherId, isRemove }, { user }) => {
    const seat = privateSeat(user.id, otherId)
    clear(seat)
    // The messages are cleared either way; any value but '1' leaves the conversation on the tab,
    // or puts it back there.
    seat.isRemoved = isRemove === '1'
  },

  getMyChatByGroup: (args, { user }) => {
    const seat = findSeat(user.id, '2', args.groupId)
    return seat ? history(seat, args) : { data: [] }
  },
  findChatByGroup: (args, { user }) => inGroup(user.id, args.groupId, (seat) => search(seat, args)),
  readChatGroup: ({ groupId }, { user }) => read(findSeat(user.id, '2', groupId)),
  backChatGroup: ({ id }, { user }) => withdraw(user.id, '2', id),
  removeChatGroup: ({ groupId }, { user }) => inGroup(user.id, groupId, clear),
}

export const backgroundHandlers: Handlers<typeof chatCalls.general> = {
  getAiChatImg: () => ({ data: backgrounds }),
  getMyAiChatImg: (_, { user }) => ({ obj: world.chatBackgrounds.get(user.id) ?? { aiImg: '', aiImgId: '' } }),

  uploadMyAiChatImg: ({ imgId }, { user, file }) => {
    // An uploaded file wins over imgId and is stored with an empty id. An imgId that matches no
    // background stores two empty texts, the same answer as for a user who has chosen none.
    const { id = '', url = '' } = file ? { url: file.url } : (backgrounds.find((one) => one.id === imgId) ?? {})
    world.chatBackgrounds.set(user.id, { aiImg: url, aiImgId: id })
    return { obj: { id, url } }
  },
}
