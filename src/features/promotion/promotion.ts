import { computed } from 'vue'
import type { ApiReply } from '@/common/api/call'
import { calculateDifference, shareLink, sharePage, type ShareRecord } from '@/common/common'
import { useReply } from '@/common/mixins/reply'
import { useUser } from '@/common/mixins/util'
import { isViewer } from '@/common/store'
import { usePage } from '@/framework'

/** A bargain or a group buy with those who have joined it. `load` asks for the user first, `reload` doesn't. */
export function usePromotion<Order extends { userId: string; endTime?: string }, Row>(
  ask: () => Promise<ApiReply<Order, Row>>,
) {
  const { path } = usePage()
  const { getUser } = useUser()
  const { reply, hasFailed, load: reload } = useReply(ask)
  const order = computed((): Partial<Order> => reply.value?.obj ?? {})

  async function load(): Promise<void> {
    hasFailed.value = false
    await getUser().catch((error) => {
      hasFailed.value = true
      throw error
    })
    await reload()
  }

  return {
    order,
    rows: computed(() => reply.value?.data ?? []),
    isLoaded: computed(() => !!reply.value),
    hasFailed,
    isOwner: computed(() => isViewer(order.value.userId)),
    /** Decided with each reply: the countdown's end changes nothing. */
    isRunning: computed(() => !!order.value.endTime && !!calculateDifference(order.value.endTime)),
    load,
    reload,
    /** Shares the page with this query, on a card with its own picture. */
    invite: (query: Record<string, string>, card: Pick<ShareRecord, 'title' | 'content' | 'barginImg'>) =>
      sharePage({ ...card, href: shareLink(path, query), isBargin: '1' }),
  }
}
