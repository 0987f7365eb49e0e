import { showModal2, withRefusalText } from '@/common/common'
import { toast } from '@/framework'
import type { Channel } from './channels'
import { chatNews } from './news'

/** Asks, clears, and tells the chat if it is open. */
export async function clearHistory({ key, clear }: Channel): Promise<void> {
  if (!(await showModal2('确定删除聊天记录吗', '提示'))) return
  await withRefusalText(clear(), '删除失败')
  chatNews.emit('cleared', key)
  toast('已清空')
}
