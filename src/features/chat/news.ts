import { createChannel } from '@/framework'
import type { ChatMessage } from './messages'

/** The key of the private chat with a user. A group may have the same id. */
export const privateKey = (userId: string): string => `user ${userId}`

/** What other pages tell the chats that are open. A chat is named by the `key` of its channel. */
export const chatNews = createChannel<{
  /** The user has sent a message, which the service doesn't echo. */
  posted: { key: string; message: ChatMessage }
  cleared: string
  /** The user has opened the red packet of this id. */
  claimed: string
}>()
