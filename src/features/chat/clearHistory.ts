import type { ApiReply } from '@/common/api/call'
import { showModal2, withRefusalText } from '@/common/common'
import { store } from '@/common/store'
import { toast } from '@/framework'
import type { Channel } from './channels'

/** Asks, clears, and leaves word for the chat page below under its key. */
export async function clearHistory(remove: () => Promise<ApiReply>, key: Channel['keys']['cleared']): Promise<void> {
  if (!(await showModal2('确定删除聊天记录吗', '提示'))) return
  await withRefusalText(remove(), '删除失败')
  store.set(key, '1')
  toast('已清空')
}
