import {
  chatMessageType,
  type ChatPartner,
  type HistoryRow,
  type MessageContent,
  type PrivateHistoryRow,
  type Sender,
} from '@/common/api/chat'
import type { ReceivedGroupMessage, ReceivedPrivateMessage } from '@/common/api/frames'
import { generateUUID16 } from '@/common/numbers'
import { readSpoken } from '@/features/voice/player'

/** An entry of a conversation on the screen. It is replaced, never changed. */
export interface ChatMessage extends Sender, Omit<HistoryRow, 'id' | 'type' | 'content'> {
  id: string
  /** "1" from the user, "2" to the user. */
  sendType: string
  type: string
  /** The text as it was sent. */
  message: string
  url?: string
  /** Of a link card. */
  cover?: string
  title?: string
  /** False: a voice that came while the chat was open. */
  isAlreadyPlay?: boolean
  /** What is read into the text besides its letters. */
  markup?: 'formulas' | 'markdown'
  /** The service keeps it under another id, if at all. */
  isLocal?: boolean
  /** An answer that is waited for, or that grows. */
  isGrowing?: boolean
}

const { claim, text, picture, voice, notice, file, link, mention, packet } = chatMessageType

const asText = (content: string) => ({ message: content })
const asAddress = (content: string) => ({ url: content })

/** What the `content` of each type means. */
const readers: Record<string, (content: string, time?: number) => Partial<ChatMessage>> = {
  [claim]: asText,
  [text]: asText,
  [notice]: asText,
  [mention]: asText,
  [picture]: asAddress,
  [file]: asAddress,
  [voice](content, time) {
    if (!content.includes('#')) return { url: content }
    const spoken = readSpoken(content)
    return { url: spoken.url, time: time || spoken.time }
  },
  [link](content) {
    const [url, cover = '', ...title] = content.split('#')
    return { url, cover, title: title.join('#') }
  },
}

export function toMessage(said: Partial<MessageContent>, sendType: string): ChatMessage {
  const { id, content, time, fileName, money, moneyCount } = said
  const type = String(said.type)
  const isLive = type === packet ? '0' : undefined
  return Object.assign(
    { id: id || generateUUID16(), sendType, type, message: '', time, fileName, money, moneyCount, isLive },
    readers[type]?.(String(content ?? ''), time),
  )
}

export const isMine = ({ sendType }: ChatMessage): boolean => sendType === '1'

/** Field by field: spreading or assigning thousands of rows holds a phone up. */
function fromRow(row: HistoryRow, sendType: string): ChatMessage {
  const message = toMessage(row, sendType)
  message.userId = row.userId
  message.userName = row.userName
  message.head = row.head
  message.memberImg = row.memberImg
  message.isMember = row.isMember
  message.lastTime = row.lastTime
  message.createTime = row.createTime
  message.isLive = row.isLive
  message.isMyLive = row.isMyLive
  return message
}

export function fromPrivateRow(row: PrivateHistoryRow): ChatMessage {
  const message = fromRow(row.content ? row : { ...row, content: row.message }, String(row.send || row.sendType))
  message.head = row.userHead
  message.markup = isMine(message) ? undefined : 'markdown'
  return message
}

export const fromGroupRow = (row: HistoryRow, myId: string): ChatMessage =>
  fromRow(row, row.userId === myId ? '1' : '2')

function delivered(frame: MessageContent, userId?: string, sender?: ChatPartner): ChatMessage {
  const { id, name, head, memberImg, isMember } = sender ?? {}
  const message = toMessage(frame, '2')
  const from = { userId: userId ?? id, userName: name, head, memberImg, isMember }
  return { ...message, ...from, isAlreadyPlay: false, isLocal: message.type === claim }
}

export const fromPrivateFrame = (frame: ReceivedPrivateMessage): ChatMessage => ({
  ...delivered(frame, frame.otherId, frame.other),
  markup: 'formulas',
})

export const fromGroupFrame = (frame: ReceivedGroupMessage): ChatMessage => delivered(frame, frame.userId, frame.user)
