import { ref } from 'vue'
import { useTimer } from '@/common/timers'

/**
 * The seconds of one task, read from the time of day: timers are late, and stand still in the background.
 * They only wake the clock when the next second is due.
 */
export function useFocusClock(timeup: () => void) {
  const totalDuration = ref(0)
  /** Whole seconds, at most the planned ones. */
  const elapsed = ref(0)
  const isPause = ref(true)
  /** ms counted before the latest start. */
  let counted = 0
  let startedAt = 0
  const timer = useTimer()

  function read(): number {
    const ms = counted + (isPause.value ? 0 : Math.max(0, Date.now() - startedAt))
    elapsed.value = Math.min(totalDuration.value, Math.floor(ms / 1000))
    return ms
  }

  /** Nobody looks: the time goes on, the ticks don't. */
  const sleep = timer.stop

  function tick(lastLook = 1000): void {
    sleep()
    if (isPause.value) return
    const ms = read()
    if (ms >= totalDuration.value * 1000 + lastLook) timeup()
    else timer.after(1000 - (ms % 1000), () => tick())
  }

  /** A task that has run out unseen ends at once; one that is watched shows its last value for a second. */
  const wake = () => tick(0)

  function pause(): void {
    counted = read()
    isPause.value = true
    sleep()
  }

  function resume(): void {
    startedAt = Date.now()
    isPause.value = false
    wake()
  }

  function start(minutes: number): void {
    totalDuration.value = minutes * 60
    counted = 0
    resume()
  }

  /** Every minute begun counts. */
  const minutesDone = () => Math.ceil(elapsed.value / 60)

  return { totalDuration, elapsed, isPause, minutesDone, start, pause, resume, sleep, wake }
}
