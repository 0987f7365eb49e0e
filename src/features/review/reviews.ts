import { computed, reactive } from 'vue'
import type { ApiReply, PageOf } from '@/common/api/call'
import type { OpenClassApply, ReviewDraft } from '@/common/api/course'
import { useReply } from '@/common/mixins/reply'

/** The calls that serve the reviews of one thing. */
interface ReviewCalls {
  list(page: PageOf): Promise<ApiReply<unknown, OpenClassApply>>
  add(draft: ReviewDraft): Promise<unknown>
  /** Absent where nothing can be deleted. */
  remove?(review: { id: string }): Promise<unknown>
}

/** The first 200 reviews of something: `ReviewList` shows them, `ReviewPopup` adds one. Nothing loads by itself. */
export function useReviews({ list, add, remove }: ReviewCalls) {
  const { reply, hasFailed, load } = useReply(() => list({ page: 1, limit: 200 }))
  /** Absent until they have come. */
  const rows = computed(() => reply.value && (reply.value.data ?? []))
  return reactive({ rows, hasFailed, load, add, remove })
}

export type Reviews = ReturnType<typeof useReviews>
