import { computed, onScopeDispose, ref, watch } from 'vue'
import { isFullPage } from '@/common/api/call'
import { chatApi, conversationType, type ChatConversation } from '@/common/api/chat'
import { coalesce, latest } from '@/common/common'
import { usePagedList } from '@/common/mixins/util'
import { $ws, type SocketMessage } from '@/common/socket'
import { store } from '@/common/store'
import { afterReadMarks, lateReadMarks, updateUnreadMessageBadge, useTabShow } from '@/common/tabPage'
import { onPageShow, usePage } from '@/framework'
import { eachOnce, keyOf, withNewest, without } from './conversations'

/** The user's conversations, kept in order while messages arrive and while the user goes in and out of chats. */
export function useConversationList() {
  const page = usePage()
  const title = ref('')
  /** The text that the list was last asked for with. */
  let userName = ''
  const paged = usePagedList(getMyChatList, { limit: 15, start: 'call', args: () => ({ userName }) })
  const { list } = paged
  // Pages shift as conversations move up.
  const rows = computed(() => eachOnce(list.value))
  const newestMerge = latest()

  /** For each list that is on its way, the rows that messages have brought since it was asked for. */
  const arrivals = new Set<ChatConversation[]>()

  async function getMyChatList(args: Parameters<typeof chatApi.getMyChatList>[0]) {
    const newer: ChatConversation[] = []
    arrivals.add(newer)
    const reply = await chatApi.getMyChatList(args).finally(() => arrivals.delete(newer))
    return { ...reply, data: reply.data && newer.reduce(withNewest, reply.data) }
  }

  function searchList(): Promise<void> {
    userName = title.value
    void newestMerge(Promise.resolve())
    return paged.searchList()
  }

  /** Brings the rows that are shown up to date, and keeps the user's place in a long list. */
  async function dealNewList(): Promise<void> {
    const limit = rows.value.length
    const reply = await newestMerge(getMyChatList({ page: 1, limit, userName }))
    if (reply?.data) list.value = isFullPage(reply, limit) ? eachOnce([...reply.data, ...list.value]) : reply.data
  }

  const refresh = () => (rows.value.length ? dealNewList() : searchList())

  const remove = (row: Pick<ChatConversation, 'type' | 'userId'>) => void (list.value = without(list.value, row))

  /** Every show makes a connection of its own. Any further one follows a cut line, over which messages were missed. */
  let hasConnected = false
  onScopeDispose(
    $ws.onOpen(() => {
      if (hasConnected && page.shown) {
        void updateUnreadMessageBadge()
        void refresh()
      }
      hasConnected = true
    }),
  )

  onPageShow(async () => {
    hasConnected = false
    const isReturn = store.get('isClickToTalkPage') === '1'
    remove({ type: conversationType.group, userId: store.get('exitGroupId') })
    store.remove('isClickToTalkPage', 'exitGroupId')
    await afterReadMarks()
    await (isReturn ? refresh() : searchList())
  })
  watch(lateReadMarks, () => page.shown && refresh())

  async function readRow(type: string, otherId: string): Promise<void> {
    const { obj } = await chatApi.getMyLastChatByPeople({ otherId, type })
    if (!obj || (userName && !obj.userName?.includes(userName))) return
    const row = { ...obj, type, userId: otherId }
    list.value = withNewest(list.value, row)
    arrivals.forEach((newer) => newer.push(row))
  }

  /** By conversation: a burst of messages costs it a few calls. */
  const readers = new Map<string, () => Promise<void>>()

  useTabShow(({ messageType, otherId, groupId }: SocketMessage) => {
    const isPrivate = messageType === '12'
    const type = isPrivate ? conversationType.private : conversationType.group
    const userId = (isPrivate ? otherId : groupId) as string | undefined
    if (!userId) return
    const key = keyOf({ type, userId })
    if (!readers.has(key))
      readers.set(
        key,
        coalesce(() => readRow(type, userId)),
      )
    void readers.get(key)!()
  })

  /** The chat that is being opened will be read. */
  function markOpened(opened: ChatConversation): void {
    list.value = list.value.map((row) => (keyOf(row) === keyOf(opened) ? { ...row, count: 0, isAt: '0' } : row))
  }

  const search = () => (title.value === userName ? undefined : searchList())

  const tip = computed(() => {
    if (paged.hasFailed.value) return paged.loadingTip.value
    if (paged.hasMore.value || paged.isLoading.value) return '加载中...'
    return rows.value.length ? '没有更多了' : '暂无消息'
  })

  return { title, rows, tip, search, searchList, markOpened, remove }
}
