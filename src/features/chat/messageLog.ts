import { computed, ref, shallowRef } from 'vue'
import { isFullPage, type ApiReply, type PageOf } from '@/common/api/call'
import { chatMessageType } from '@/common/api/chat'
import { toast } from '@/framework'
import { afterReload, olderRows } from './history'
import type { ChatMessage } from './messages'

export const pageSize = 15

/**
 * The messages of a conversation, oldest first and each once, however they come: by history, by socket or from here.
 * `missingIn` tells which of those from here the newest rows still lack. They stay.
 */
export function useMessageLog(
  history: (page: PageOf) => Promise<ApiReply<unknown, ChatMessage>>,
  missingIn: (rows: ChatMessage[], isWhole: boolean) => ChatMessage[] = () => [],
) {
  const chatMessList = shallowRef<ChatMessage[]>([])
  const hasMore = ref(false)
  const hasFailed = ref(false)
  const loading = ref<'newest' | 'older'>()
  /** The last page that has come. */
  let paging = { page: 1, limit: pageSize }
  let asked = 0
  /** A withdrawal can overtake the page that holds its message. */
  const withdrawnIds = new Set<string>()

  function add(message: ChatMessage): void {
    if (!chatMessList.value.some(({ id }) => id === message.id)) chatMessList.value = [...chatMessList.value, message]
  }

  function change(id: string, changes: Partial<ChatMessage>): void {
    chatMessList.value = chatMessList.value.map((message) => (message.id === id ? { ...message, ...changes } : message))
  }

  function remove(isIt: (message: ChatMessage) => boolean): void {
    chatMessList.value = chatMessList.value.filter((message) => !isIt(message))
  }

  function markWithdrawn(id: string): void {
    withdrawnIds.add(id)
    change(id, { type: chatMessageType.withdrawn })
  }

  /** Gives the rows, or nothing when the call has failed or a newer one was made. */
  async function getChatList(what: 'newest' | 'older', page: PageOf): Promise<ChatMessage[] | undefined> {
    const order = ++asked
    loading.value = what
    const reply = await history(page).catch(() => undefined)
    if (order !== asked) return undefined
    loading.value = undefined
    hasFailed.value = !reply
    if (!reply) return void toast('获取聊天记录失败')
    hasMore.value = isFullPage(reply, page.limit)
    const { data: rows = [] } = reply
    if (!withdrawnIds.size) return rows
    return rows.map((row) => (withdrawnIds.has(row.id) ? { ...row, type: chatMessageType.withdrawn } : row))
  }

  /** Takes the newest pages in place of the list. True when they have come. */
  async function reload(limit = pageSize, pages = 1, what: 'newest' | 'older' = 'newest'): Promise<boolean> {
    const askedWith = new Set(chatMessList.value.map(({ id }) => id))
    const rows = await getChatList(what, { page: 1, limit: limit * pages })
    if (!rows) return false
    paging = { page: pages, limit }
    for (const message of missingIn(rows, !hasMore.value)) {
      askedWith.delete(message.id)
      add(message)
    }
    chatMessList.value = afterReload(chatMessList.value, rows, askedWith)
    return true
  }

  /** Reloads all that is shown and a page more, so that the user keeps the place. */
  const reloadShown = (what?: 'older'): Promise<boolean> =>
    reload(pageSize, Math.ceil(chatMessList.value.length / pageSize) + 1, what)

  async function loadOlder(): Promise<void> {
    if (loading.value || !hasMore.value) return
    // No id tells which rows of a further page are the local entries over again.
    if (chatMessList.value.some(({ isLocal }) => isLocal)) return void (await reloadShown('older'))
    const next = { ...paging, page: paging.page + 1 }
    const rows = await getChatList('older', next)
    if (!rows) return
    paging = next
    const older = olderRows(chatMessList.value, rows)
    if (older.length) chatMessList.value = [...older, ...chatMessList.value]
    // New messages have pushed known rows onto this page; each of them does so once.
    else if (next.page * next.limit <= chatMessList.value.length) await loadOlder()
  }

  function clear(): void {
    asked++
    loading.value = undefined
    hasMore.value = hasFailed.value = false
    chatMessList.value = []
  }

  return {
    chatMessList,
    hasMore,
    hasFailed,
    isLoadingMore: computed(() => loading.value === 'older'),
    add,
    change,
    remove,
    markWithdrawn,
    reload,
    reloadShown,
    loadOlder,
    clear,
  }
}
