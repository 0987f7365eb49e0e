import { onScopeDispose } from 'vue'
import { onPageShow, usePage } from '@/framework'

/**
 * For a step that leads away from the page after a reply or a pause. It waits until the page is in front,
 * so that it never closes another one, and is dropped when the page has been closed.
 */
export function useLater(): (step: () => void, delay?: number) => void {
  const page = usePage()
  let waiting: (() => void) | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  function takeStep(): void {
    if (!page.shown) return
    const step = waiting
    waiting = undefined
    step?.()
  }

  onPageShow(takeStep)
  onScopeDispose(() => clearTimeout(timer))

  return (step, delay = 0) => {
    clearTimeout(timer)
    timer = setTimeout(() => {
      waiting = step
      takeStep()
    }, delay)
  }
}
