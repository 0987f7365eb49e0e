import { getCurrentScope, onScopeDispose, ref } from 'vue'
import { onPageShow } from '@/framework'

/** Whole seconds since the start. They are read from the time of day: timers stand still in the background. */
export function useStopwatch() {
  const scope = getCurrentScope()
  const seconds = ref(0)
  let startedAt: number | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  function read(): void {
    clearTimeout(timer)
    if (startedAt === undefined) return
    const passed = Math.max(0, Date.now() - startedAt)
    timer = setTimeout(read, 1000 - (passed % 1000))
    seconds.value = Math.floor(passed / 1000)
  }

  function start(): void {
    // A reply may ask for this after its page has gone.
    if (!scope?.active) return
    startedAt = Date.now()
    read()
  }

  function stop(): void {
    startedAt = undefined
    clearTimeout(timer)
  }

  onPageShow(read)
  onScopeDispose(stop)
  return { seconds, start, read, stop }
}

/** The seconds after a start at which the two sides come in, and the first question. */
export const versusAt = 2
export const battleAt = 7
