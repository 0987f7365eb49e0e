import { computed, reactive, ref, shallowRef } from 'vue'
import { isFullPage, type ApiReply, type PageOf } from '@/common/api/call'
import { generateUUID16 } from '@/common/numbers'
import { olderRows, withoutEcho, type HistoryRow, type Said } from './history'

interface History<Message, Obj, Row> {
  call(args: PageOf): Promise<ApiReply<Obj, Row>>
  limit: number
  /** Without an `id` of its own the message gets a new one. */
  toMessage(row: Row): Omit<Message, 'id'> & { id?: string }
  onFirstPage?(reply: ApiReply<Obj, Row>): unknown
}

/** A conversation with a bot: what is said in this visit, and in front of it the history that the service keeps. */
export function useTalk<Message extends Said, Row extends HistoryRow, Obj = unknown>(
  history: History<Message, Obj, Row>,
) {
  const { call, limit, toMessage, onFirstPage } = history
  /** Oldest first. The list is replaced, its messages change in place. */
  const messages = shallowRef<Message[]>([])
  const hasMore = ref(false)
  const isLoading = ref(false)
  const isLoaded = ref(false)
  const hasFailed = ref(false)
  const known: Row[] = []
  let page = 1

  const make = (said: Omit<Message, 'id'>) => reactive({ id: generateUUID16(), ...said }) as Message

  function add(said: Omit<Message, 'id'>): Message {
    const message = make(said)
    messages.value = [...messages.value, message]
    return message
  }

  function change(id: string, changed: Partial<Message>): void {
    const message = messages.value.find((one) => one.id === id)
    if (message) Object.assign(message, changed)
  }

  function remove(id: string): void {
    messages.value = messages.value.filter((one) => one.id !== id)
  }

  /** A page with an unreadable row is dropped, and doesn't bar the way to older ones. */
  function read(rows: Row[]): ReturnType<typeof toMessage>[] {
    try {
      return rows.map((row) => toMessage(row))
    } catch (error) {
      console.warn('获取聊天记录失败', error)
      return []
    }
  }

  /** False when the page held nothing new. */
  async function loadPage(): Promise<boolean> {
    const reply = await call({ limit, page })
    const { data: rows = [] } = reply
    const isFirst = !isLoaded.value
    const older = isFirst ? rows : olderRows(rows, known)
    const shown = new Set(messages.value.map(({ id }) => id))
    // The service may have stored a message twice.
    const found = read(older).filter(({ id }) => !id || (!shown.has(id) && shown.add(id)))
    const before = (isFirst ? withoutEcho(found, messages.value) : found).map(make)
    messages.value = [...before.reverse(), ...messages.value]
    known.push(...older)
    page++
    hasMore.value = isFullPage(reply, limit) && known.length > 0
    isLoaded.value = true
    if (isFirst) onFirstPage?.(reply)
    return found.length > 0
  }

  /** The newest rows at first, then older ones. */
  async function getChatList(): Promise<void> {
    if (isLoading.value) return
    isLoading.value = true
    hasFailed.value = false
    try {
      // What was said since has pushed known rows onto the next pages; ten of them are passed at a time.
      for (let pages = 0; pages < 10; pages++) if ((await loadPage()) || !hasMore.value) break
    } catch (error) {
      console.warn('获取聊天记录失败', error)
      hasFailed.value = true
    } finally {
      isLoading.value = false
    }
  }

  /** For `v-bind` on a `MessageList`. */
  const listing = computed(() => ({
    rows: messages.value,
    hasMore: hasMore.value,
    isLoadingMore: isLoading.value,
    onOlder: getChatList,
  }))

  return { messages, listing, add, change, remove, hasMore, isLoading, isLoaded, hasFailed, getChatList }
}
