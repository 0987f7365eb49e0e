import { onPageShow, usePage } from '@/framework'
import { useTimer } from '../timers'

/**
 * For a step that leads away from the page after a reply or a pause. It waits until the page is in front,
 * so that it never closes another one, and is dropped when the page has been closed.
 */
export function useLater(): (step: () => void, delay?: number) => void {
  const page = usePage()
  let waiting: (() => void) | undefined
  const timer = useTimer()

  function takeStep(): void {
    if (!page.shown) return
    const step = waiting
    waiting = undefined
    step?.()
  }

  onPageShow(takeStep)

  return (step, delay = 0) =>
    timer.after(delay, () => {
      waiting = step
      takeStep()
    })
}
