import { computed, reactive } from 'vue'
import type { ApiReply, CallOptions, PageOf } from '@/common/api/call'
import type { OpenClassApply, ReviewDraft } from '@/common/api/course'
import { createsOnce, isOwnWriting } from '@/common/common'
import { useReply } from '@/common/mixins/reply'

/** The calls that serve the reviews of one thing. */
interface ReviewCalls {
  list(page: PageOf, options?: CallOptions): Promise<ApiReply<unknown, OpenClassApply>>
  add(draft: ReviewDraft): Promise<ApiReply>
  /** Absent where nothing can be deleted. */
  remove?(review: { id: string }): Promise<unknown>
}

/** The first 200 reviews of something: `ReviewList` shows them, `ReviewPopup` adds one. Nothing loads by itself. */
export function useReviews({ list, add, remove }: ReviewCalls) {
  const first = { page: 1, limit: 200 }
  const { reply, hasFailed, load } = useReply(() => list(first))
  /** Absent until they have come. */
  const rows = computed(() => reply.value && (reply.value.data ?? []))
  const addOnce = createsOnce({ create: add, list: (options) => list(first, options), isOf: isOwnWriting })
  return reactive({ rows, hasFailed, load, add: addOnce, remove })
}

export type Reviews = ReturnType<typeof useReviews>
