import { get, post, uploadOrPost, type PageOf } from './call'
import type { Person } from './people'

export const chatMessageType = {
  /** A red packet was opened. */
  claim: '0',
  text: '1',
  picture: '2',
  voice: '3',
  /** In a group the name of someone who joined; from an AI user a text about itself. */
  notice: '4',
  file: '5',
  withdrawn: '6',
  /** A page's address, a cover and a title, joined by "#". */
  link: '7',
  mention: '8',
  packet: '9',
} as const

export const conversationType = { private: '1', group: '2' } as const

export const chatGroupRole = { owner: '1', member: '2', admin: '3' } as const

/** What a message holds, on the socket and in a history. Its sender makes up the `id`. */
export interface MessageContent {
  id: string
  type: string
  /** The text, or the address of a picture, a voice or a file. */
  content: string
  /** Of a voice: whole seconds. */
  time?: number
  fileName?: string
  /** Of a red packet: yuan, and in a group the number of shares. */
  money?: string
  moneyCount?: string
}

/** Who wrote a message. */
export interface Sender {
  userId?: string
  userName?: string
  head?: string
  memberImg?: string
  isMember?: string
}

export interface HistoryRow extends Partial<MessageContent>, Sender {
  /** The gap to the message before: from 5 on the time is shown. */
  lastTime?: number | string
  createTime?: string
  /** "1": the red packet is empty. */
  isLive?: string
  /** "1": the user has taken a share of it. */
  isMyLive?: string
}

export interface PrivateHistoryRow extends HistoryRow {
  /** "1" from the user, "2" to the user. Older rows say `sendType`, and `message` for `content`. */
  send?: string
  sendType?: string
  message?: string
  userHead?: string
}

/** A row of the messages tab. */
export interface ChatConversation {
  id: string
  type: string
  /** The partner's id or the group's, which may be the same. */
  userId: string
  userName: string
  userHead?: string
  memberImg?: string
  isMember?: string
  /** Of the last message. */
  content: string
  createTime: string
  /** Unread messages. */
  count?: number | string
  isTop?: string
  /** "1": one of them mentions the user. */
  isAt?: string
  isDisturb?: string
  isAi?: string
}

export interface ChatPartner extends Person {
  isAi?: string
}

export interface ChatPartnerInfo {
  other?: ChatPartner
  isDisturb?: string
  isTop?: string
  /** "1": the user follows the partner. */
  isCollect?: string
}

export interface ChatGroupMember extends Sender {
  /** Of the membership, not of the user. */
  id: string
  userId: string
  /** The role. */
  type: string
}

/** A group as one of its members sees it. */
export interface ChatGroupMembership {
  groupName?: string
  /** The group's notice. */
  content?: string
  /** "1": every member may invite, "0": only the owner and the admins. */
  isShare?: string
  /** The user's role. */
  type?: string
  /** The user's nickname in the group. */
  otherName?: string
  /** "0": do not disturb. */
  isShow?: string
  isTop?: string
}

export interface PacketClaim extends Sender {
  money: string
  createTime: string
}

export interface ChatBackground {
  id: string
  url: string
}

const marking = { accompanies: true, acts: true }

type Partner = { otherId: string }
type Group = { groupId: string }

/** Conversations, groups and their messages. Histories come newest first. */
export const chatApi = {
  /** `count` is the number of messages that the user hasn't read. */
  getReadCount: get<object>('/home/getReadCount'),
  getMyChatList: get<PageOf & { userName: string }, unknown, ChatConversation>('/home/getMyChatList'),
  getMyLastChatByPeople: get<Partner & { type: string }, ChatConversation>('/home/getMyLastChatByPeople', {
    accompanies: true,
  }),
  /** Refuses a text that may not be sent. */
  checkText: post<{ text: string }>('/home/checkText'),

  getMyChatByPeople: get<PageOf & Partner, unknown, PrivateHistoryRow>('/home/getMyChatByPeople'),
  findChatByPeople: get<PageOf & Partner & { content: string }, unknown, PrivateHistoryRow>('/home/findChatByPeople'),
  readChat: get<Partner>('/home/readChat', marking),
  /** Withdraws a message. */
  backChat: post<{ id: string }>('/home/backChat'),
  getOtherMsg: get<Partner, ChatPartnerInfo>('/home/getOtherMsg'),
  editUserChatEntity: post<Partner & { isDisturb: string; isTop: string }>('/home/editUserChatEntity'),
  /** Clears the history; with `isRemove` "1" the conversation goes too. */
  removeChatPeople: get<Partner & { isRemove?: string }>('/home/removeChatPeople', { acts: true }),

  getMyChatByGroup: get<PageOf & Group, unknown, HistoryRow>('/home/getMyChatByGroup'),
  findChatByGroup: get<PageOf & Group & { content: string }, unknown, HistoryRow>('/home/findChatByGroup'),
  readChatGroup: get<Group>('/home/readChatGroup', marking),
  backChatGroup: post<{ id: string }>('/home/backChatGroup'),
  removeChatGroup: get<Group>('/home/removeChatGroup', { acts: true }),

  /** `ids` are joined by ",". The answer is the new group's id. */
  addChatGroup: post<{ name: string; ids: string }, string>('/home/addChatGroup'),
  /** `count` is the number of members. */
  getChatGroupUser: get<Group, ChatGroupMembership>('/home/getChatGroupUser'),
  getChatGroupUserList: get<{ id: string }, unknown, ChatGroupMember>('/home/getChatGroupUserList'),
  /** `userId`: the user's own to join, or those of others, joined by ",". */
  addChatGroupUser: post<Group & { userId: string }>('/home/addChatGroupUser'),
  deleteChatGroupUser: post<Group & { userId: string }>('/home/deleteChatGroupUser'),
  editChatGroupUser: post<Group & { otherName: string; isShow: string; isTop: string }>('/home/editChatGroupUser'),
  /** Gives the membership `id` a role. */
  editChatGroupUserType: post<{ id: string; type: string }>('/home/editChatGroupUserType'),
  editChatGroup: post<{ id: string; name: string; content?: string }>('/home/editChatGroup'),
  editChatGroupShare: post<{ id: string; isShare: string }>('/home/editChatGroupShare'),
  /** `code` is the address of a picture. */
  getChatGroupCode: get<{ id: string }, { name: string; code: string }>('/home/getChatGroupCode'),

  /** Both open a red packet, and answer the yuan received. */
  redChat: get<{ id: string }, string>('/home/redChat', { acts: true }),
  redChatRoom: get<Group & { id: string }, string>('/home/redChatRoom', { acts: true }),
  getChatRoomRedList: get<{ id: string }, unknown, PacketClaim>('/home/getChatRoomRedList'),
}

/** The one background that a user has in all chats. */
export const chatCalls = {
  general: {
    getAiChatImg: get<{ type: number }, unknown, ChatBackground>('/home/getAiChatImg'),
    /** `aiImgId` is empty for a picture of the user's own. */
    getMyAiChatImg: get<object, { aiImg?: string; aiImgId?: string }>('/home/getMyAiChatImg'),
    /** With a file, or with the `imgId` of a built-in picture; an empty one takes the background away. */
    uploadMyAiChatImg: uploadOrPost<{ type: number; imgId?: string }, ChatBackground>('/home/uploadMyAiChatImg'),
  },
}
