/**
 * The messages of the socket by their `messageType`. The same number means different things in the two directions.
 */

/** A chat message to one other user. */
export interface PrivateMessage {
  id: string
  userId: string
  otherId: string
  type: string
  content: string
  time?: number
  fileName?: string
  money?: string
}

/** A chat message from one other user: `otherId` is the sender. */
export interface ReceivedPrivateMessage extends Omit<PrivateMessage, 'userId'> {
  other: { id: string; name: string; head: string; memberImg?: string; isMember?: string }
  redChatId?: string
}

/** From the app to the service. */
export interface AppFrames {
  '4': PrivateMessage
}

/** From the service to the app. */
export interface ServiceFrames {
  '12': ReceivedPrivateMessage
}
