import { generateUUID16 } from '@/common/numbers'
import { $ws } from '@/common/socket'
import { watchSignIn } from '@/common/store'
import { toast } from '@/framework'
import type { Channel, Outgoing } from './channels'
import { toMessage } from './messages'
import { chatNews } from './news'

/**
 * Whether the message went out. One that the socket doesn't take is not shown, and not sent later either. Nor is one of
 * somebody who has signed out, perhaps while their photo went up: it would bear the name of the next user.
 */
export async function postTo(
  channel: Channel,
  said: Omit<Outgoing, 'id'>,
  isSameUser = watchSignIn(),
): Promise<boolean> {
  await $ws.untilOpen()
  if (!isSameUser()) return false
  const message = { ...said, id: generateUUID16() }
  if (!channel.send(message)) {
    toast('网络异常，请稍后再试')
    return false
  }
  chatNews.emit('posted', { key: channel.key, message: toMessage(message, '1') })
  return true
}
