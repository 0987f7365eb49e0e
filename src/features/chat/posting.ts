import { generateUUID16 } from '@/common/numbers'
import { $ws } from '@/common/socket'
import { toast } from '@/framework'
import type { Channel, Outgoing } from './channels'
import { toMessage } from './messages'
import { chatNews } from './news'

/** Whether the message went out. One that the socket doesn't take is not shown, and not sent later either. */
export async function postTo(channel: Channel, said: Omit<Outgoing, 'id'>): Promise<boolean> {
  await $ws.untilOpen()
  const message = { ...said, id: generateUUID16() }
  if (!channel.send(message)) {
    toast('网络异常，请稍后再试')
    return false
  }
  chatNews.emit('posted', { key: channel.key, message: toMessage(message, '1') })
  return true
}
