import { onScopeDispose } from 'vue'
import { generalApi } from '@/common/api/general'
import type { WordRecord } from '@/common/api/words'
import { showToast } from '@/common/common'
import { useTimer } from '@/common/timers'
import { createChannel, onPageHide, usePage } from '@/framework'

/** A word may stand on several pages at once: each learns how it was marked on another. */
const events = createChannel<{
  updateWordCollect: { wordId: string; isCollect: string }
  updateWordRemember: { wordId: string; isRemember: string }
}>()

const reloadDelay = 1000

/** Collecting and remembering the words of a page. A mark shows once it is accepted; a little later the page reloads. */
export function useWordMarks(words: () => WordRecord[], reload: () => unknown) {
  const page = usePage()
  const reloading = useTimer()

  function take({ wordId, ...flag }: { wordId: string }): void {
    reloading.stop()
    const word = words().find(({ id }) => id === wordId)
    if (word) Object.assign(word, flag)
    // A covered page reloads when it shows again.
    if (page.shown) reloading.after(reloadDelay, reload)
  }

  onScopeDispose(events.on('updateWordCollect', take))
  onScopeDispose(events.on('updateWordRemember', take))
  onPageHide(reloading.stop)

  async function addWordCollect({ id: wordId, isCollect }: WordRecord): Promise<void> {
    const type = isCollect === '1' ? '0' : '1'
    await generalApi.addWordCollect({ wordId, type })
    showToast(type === '1' ? '已收藏~' : '已取消收藏~')
    events.emit('updateWordCollect', { wordId, isCollect: type })
  }

  async function addWordRemember({ id: wordId, isRemember }: WordRecord): Promise<void> {
    const type = isRemember === '1' ? '0' : '1'
    await generalApi.addWordRemember({ wordId, type })
    showToast(type === '1' ? '已记住~' : '已取消记住~')
    events.emit('updateWordRemember', { wordId, isRemember: type })
  }

  return { addWordCollect, addWordRemember }
}
