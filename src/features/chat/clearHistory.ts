import { isDone, type ApiReply } from '@/common/api/call'
import { store } from '@/common/store'
import { modal, toast } from '@/framework'
import type { Channel } from './channels'

/** Asks, clears, and leaves word for the chat page below under its key. */
export async function clearHistory(remove: () => Promise<ApiReply>, key: Channel['keys']['cleared']): Promise<void> {
  if (!(await modal({ title: '提示', content: '确定删除聊天记录吗' })).confirm) return
  if (!isDone(await remove())) return toast('删除失败')
  store.set(key, '1')
  toast('已清空')
}
