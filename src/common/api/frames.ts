import type { BattleAppFrames, BattleServiceFrames } from './battle'
import type { ChatPartner, MessageContent } from './chat'

/**
 * The messages of the socket by their `messageType`. The same number means different things in the two directions.
 */

/** A chat message to one other user. */
export interface PrivateMessage extends MessageContent {
  userId: string
  otherId: string
}

export interface GroupMessage extends MessageContent {
  userId: string
  groupId: string
  /** bytes */
  fileSize?: number
  /** The ids of the members that a text mentions, joined by ",". */
  sendUser?: string
}

/** Of a claim: the red packet that was opened. */
interface Claim {
  redChatId?: string
}

/** A chat message from one other user: `otherId` is the sender. */
export interface ReceivedPrivateMessage extends MessageContent, Claim {
  otherId: string
  other?: ChatPartner
}

export interface ReceivedGroupMessage extends MessageContent, Claim {
  groupId: string
  userId?: string
  user?: ChatPartner
  /** Of a claim: "1" when it has emptied the packet. */
  isLive?: string
}

/** From the app to the service. */
export interface AppFrames extends BattleAppFrames {
  '4': PrivateMessage
  '5': GroupMessage
}

/** From the service to the app. */
export interface ServiceFrames extends BattleServiceFrames {
  '12': ReceivedPrivateMessage
  '13': ReceivedGroupMessage
}
