import { createChannel } from '@/framework'
import type { ChatMessage } from './messages'

/** What other pages tell the chats that are open. A chat is named by the `key` of its channel. */
export const chatNews = createChannel<{
  /** The user has sent a message, which the service doesn't echo. */
  posted: { key: string; message: ChatMessage }
  cleared: string
  /** The user has opened the red packet of this id. */
  claimed: string
}>()
