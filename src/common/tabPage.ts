import { onPageShow, removeTabBadge, setTabBadge } from '@/framework'
import { listenAs } from '@/platform/push'
import { chatApi } from './api/chat'
import { $ws, userAddress, type MessageCallback } from './socket'
import { store, watchSignIn } from './store'

const messagesTab = 3

/** What the badge says of so many unread messages; nothing for none. */
export function badgeText(count: unknown): string {
  const unread = parseInt(String(count))
  if (!(unread > 0)) return ''
  return unread > 99 ? '..' : String(count)
}

export const removeUnreadMessageBadge = (): void => removeTabBadge(messagesTab)

async function readBadge(): Promise<void> {
  const isSameUser = watchSignIn()
  try {
    const { success, count } = await chatApi.getReadCount()
    const text = isSameUser() && Number(success) === 1 && badgeText(count)
    if (text) setTabBadge(messagesTab, text)
    else removeUnreadMessageBadge()
  } catch (error) {
    console.warn('获取未读消息数失败：', error)
  }
}

/** In a burst of messages the badge follows twice a second. */
const pause = () => new Promise((resolve) => setTimeout(resolve, 500))

let reading: Promise<unknown> | undefined
let isAsked = false

/** Brings the badge of the messages tab up to date. However often it is asked for, one call runs and one follows. */
export async function updateUnreadMessageBadge(): Promise<void> {
  if (!store.get('userId')) return
  isAsked = true
  while (isAsked && !reading) {
    isAsked = false
    reading = Promise.all([readBadge(), pause()])
    await reading
    reading = undefined
  }
}

/** What the five tab pages do on every show: a fresh connection, the badge, and its updates with every chat message. */
export function useTabShow(takeChatMessage?: MessageCallback): void {
  onPageShow(() => {
    $ws.createWebSocket(userAddress())
    listenAs(store.get('userId'))
    void updateUnreadMessageBadge()
    $ws.getWebSocketMsg((message) => {
      if (!['12', '13'].includes(String(message.messageType))) return
      void updateUnreadMessageBadge()
      takeChatMessage?.(message)
    })
  })
}
