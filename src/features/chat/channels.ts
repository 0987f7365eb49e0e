import type { ApiReply, PageOf } from '@/common/api/call'
import { chatApi, chatMessageType } from '@/common/api/chat'
import type { GroupMessage, ReceivedGroupMessage, ReceivedPrivateMessage } from '@/common/api/frames'
import { downLoadFile } from '@/common/file'
import { $ws, type SocketMessage } from '@/common/socket'
import { store } from '@/common/store'
import { openPage } from '@/framework'
import { downloadGroupFile } from './groupFile'
import { fromGroupFrame, fromGroupRow, fromPrivateFrame, fromPrivateRow, isMine, type ChatMessage } from './messages'
import { privateKey } from './news'
import type { PacketSender } from './packets'

export type Outgoing = Omit<GroupMessage, 'userId' | 'groupId'>

/** What the socket has brought for a conversation. A claim also tells how its red packet stands now. */
export interface Delivery {
  message: ChatMessage
  packet?: { id?: string; isLive?: string }
}

/** All in which a private chat and a group chat differ. */
export interface Channel {
  /** A user and a group may have the same id, but not the same key. */
  key: string
  otherId: string
  maxVoiceSeconds: number
  /** Under this key a page leaves the yuan of a red packet to be sent. */
  amountKey: 'redAmount' | 'redAmountGroup'
  /** A return to the page reloads all that it showed, not only the newest page. */
  reloadsAll: boolean
  /** One page, oldest first. */
  history(page: PageOf): Promise<ApiReply<unknown, ChatMessage>>
  markRead(): Promise<unknown>
  clear(): Promise<ApiReply>
  withdraw(id: string): Promise<ApiReply>
  /** Whether it went out. */
  send(message: Outgoing): boolean
  /** Nothing for a frame of any other conversation. */
  receive(frame: SocketMessage): Delivery | undefined
  download(message: ChatMessage): Promise<void>
  /** The centred line of a claim, without its last word, or of a notice. Nothing where a notice is a bubble. */
  lineOf(message: ChatMessage): string | undefined
  /** What the user's own claim does to a packet, and the line that it adds. */
  ownClaim: { mark: Partial<ChatMessage>; addsLine: boolean }
  /** Of a packet that is open. */
  packetNote(message: ChatMessage): string
  openPacket(message: ChatMessage, userObj: PacketSender): void
}

const { claim, notice } = chatMessageType

export const isOpened = ({ isLive, isMyLive }: ChatMessage): boolean => isLive === '1' || isMyLive === '1'

const packetQuery = (message: ChatMessage, userObj: PacketSender) => ({
  id: message.id,
  money: message.money,
  isMy: message.sendType,
  isLive: isOpened(message) ? '1' : '0',
  userObj,
})

export const privateChannel = (otherId: string, otherName = () => ''): Channel => ({
  key: privateKey(otherId),
  otherId,
  maxVoiceSeconds: 60,
  amountKey: 'redAmount',
  reloadsAll: false,
  async history(page) {
    const reply = await chatApi.getMyChatByPeople({ ...page, otherId })
    return { ...reply, data: reply.data?.map(fromPrivateRow).reverse() }
  },
  markRead: () => chatApi.readChat({ otherId }),
  clear: () => chatApi.removeChatPeople({ otherId }),
  withdraw: (id) => chatApi.backChat({ id }),
  send: ({ type, content, time, fileName, id, money }) =>
    $ws.webSocketSendMsg({
      messageType: '4',
      userId: store.get('userId'),
      otherId,
      type,
      content,
      time,
      fileName,
      id,
      money,
    }),
  receive(socketMessage) {
    const frame = socketMessage as SocketMessage & ReceivedPrivateMessage
    if (frame.messageType !== '12' || frame.other?.id !== otherId) return undefined
    return { message: fromPrivateFrame(frame), packet: { id: frame.redChatId, isLive: '1' } }
  },
  download: ({ url = '', fileName }) => downLoadFile(url, fileName),
  lineOf(message) {
    if (message.type !== claim) return undefined
    return isMine(message) ? `你领取了${otherName()}的` : `${otherName()}已领取你的`
  },
  ownClaim: { mark: { isLive: '1' }, addsLine: true },
  packetNote: (message) => (isMine(message) ? '已被领取' : '已领取'),
  openPacket: (message, userObj) => openPage('pages/message/redPackage/redPackage', packetQuery(message, userObj)),
})

export const groupChannel = (groupId: string): Channel => ({
  key: `group ${groupId}`,
  otherId: groupId,
  maxVoiceSeconds: 180,
  amountKey: 'redAmountGroup',
  reloadsAll: true,
  async history(page) {
    const reply = await chatApi.getMyChatByGroup({ ...page, groupId })
    const myId = store.get('userId')
    return { ...reply, data: reply.data?.map((row) => fromGroupRow(row, myId)).reverse() }
  },
  markRead: () => chatApi.readChatGroup({ groupId }),
  clear: () => chatApi.removeChatGroup({ groupId }),
  withdraw: (id) => chatApi.backChatGroup({ id }),
  send: (message) => $ws.webSocketSendMsg({ messageType: '5', userId: store.get('userId'), groupId, ...message }),
  receive(socketMessage) {
    const frame = socketMessage as SocketMessage & ReceivedGroupMessage
    if (frame.messageType !== '13' || frame.groupId !== groupId) return undefined
    return { message: fromGroupFrame(frame), packet: { id: frame.redChatId, isLive: frame.isLive } }
  },
  download: ({ url = '', fileName }) => downloadGroupFile(url, fileName),
  lineOf(message) {
    if (message.type === notice) return isMine(message) ? '' : `"${message.message}"加入了群聊`
    return message.type === claim ? message.message : undefined
  },
  ownClaim: { mark: { isMyLive: '1' }, addsLine: false },
  packetNote: (message) => (isMine(message) ? '已被领取' : message.isMyLive === '1' ? '已领取' : '已被领完'),
  openPacket: (message, userObj) =>
    openPage('pages/message/redPackage/groupRedPackage', {
      ...packetQuery(message, userObj),
      moneyCount: message.moneyCount,
      groupId,
    }),
})
