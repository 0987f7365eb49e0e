import type { SwipeInstance } from 'vant'
import { useTemplateRef, watch } from 'vue'
import { usePage } from '@/framework'

/**
 * The `van-swipe` that is marked `ref="swipe"`. It measures itself once: one whose slides come while its page is
 * covered would have no width, and never move.
 */
export function useSwipe() {
  const page = usePage()
  const swipe = useTemplateRef<SwipeInstance>('swipe')
  watch(
    () => page.shown,
    () => swipe.value?.state.width || swipe.value?.resize(),
    { flush: 'post' },
  )
  return swipe
}
