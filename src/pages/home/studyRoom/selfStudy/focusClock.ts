import { ref } from 'vue'
import { useTimer } from '@/common/timers'

export interface ClockState {
  minutes: number
  /** ms counted before the latest start. */
  counted: number
  /** ms; absent while the clock is paused. */
  startedAt?: number
}

/**
 * The seconds of one task, read from the time of day: timers are late, and stand still in the background.
 * They only wake the clock when the next second is due.
 */
export function useFocusClock(timeup: () => void) {
  const totalDuration = ref(0)
  /** Whole seconds, at most the planned ones. */
  const elapsed = ref(0)
  const isPause = ref(true)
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

  const start = (minutes: number) => takeUp({ minutes, counted: 0, startedAt: Date.now() })

  const state = (): ClockState => ({
    minutes: totalDuration.value / 60,
    counted,
    startedAt: isPause.value ? undefined : startedAt,
  })

  /** Goes on from a state, and counts what has passed since. */
  function takeUp(before: ClockState): void {
    totalDuration.value = before.minutes * 60
    counted = before.counted
    startedAt = before.startedAt ?? 0
    isPause.value = !startedAt
    // A task that was over may have failed to be recorded, and stands on the paused clock.
    if (read() >= totalDuration.value * 1000) timeup()
    else wake()
  }

  /** Every minute begun counts. */
  const minutesDone = () => Math.ceil(elapsed.value / 60)

  return { totalDuration, elapsed, isPause, minutesDone, state, start, takeUp, pause, resume, sleep, wake }
}
