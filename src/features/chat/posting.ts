import { onScopeDispose } from 'vue'
import { generateUUID16 } from '@/common/numbers'
import { $ws } from '@/common/socket'
import { toast } from '@/framework'
import type { Channel, Outgoing } from './channels'
import { toMessage, type ChatMessage } from './messages'

const listeners = new Set<{ key: string; show(message: ChatMessage): void }>()

/**
 * Tells of all that the user sends to a conversation, from whichever page: the service doesn't echo it, and an upload
 * may end after its chat was closed and opened again.
 */
export function onPosted({ key }: Channel, show: (message: ChatMessage) => void): void {
  const listener = { key, show }
  listeners.add(listener)
  onScopeDispose(() => listeners.delete(listener))
}

/** Whether the message went out. One that the socket doesn't take is not shown, and not sent later either. */
export async function postTo(channel: Channel, said: Omit<Outgoing, 'id'>): Promise<boolean> {
  await $ws.untilOpen()
  const message = { ...said, id: generateUUID16() }
  if (!channel.send(message)) {
    toast('网络异常，请稍后再试')
    return false
  }
  for (const { key, show } of listeners) if (key === channel.key) show(toMessage(message, '1'))
  return true
}
