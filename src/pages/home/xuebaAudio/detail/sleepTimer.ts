import { computed, ref } from 'vue'
import { clockText } from '@/common/dates'
import { useTimer } from '@/common/timers'

export const timerOptions = [0, 15, 30, 60, 90].map((minutes) => ({
  minutes,
  label: minutes ? `${minutes}分钟` : '不启用',
}))

/** Counts down by the time of day: a phone whose screen is off lets timers run late, or not at all. */
export function useSleepTimer(onOver: () => void) {
  /** The minutes that were chosen; 0 while it is off. */
  const currentTimer = ref(0)
  const remainingTime = ref(0)
  let end = 0
  const timer = useTimer()

  /** Looks at the clock. Whatever still happens while the screen is off should call this too. */
  function tick(): void {
    if (!currentTimer.value) return
    remainingTime.value = Math.ceil((end - Date.now()) / 1000)
    if (remainingTime.value > 0) return
    setTimer(0)
    onOver()
  }

  function setTimer(minutes: number): void {
    timer.stop()
    currentTimer.value = minutes
    remainingTime.value = minutes * 60
    end = Date.now() + minutes * 60_000
    if (minutes) timer.every(1000, tick)
  }

  const timerText = computed(() => (currentTimer.value ? clockText(remainingTime.value).replace(/^0/, '') : '定时关闭'))

  return { currentTimer, timerText, setTimer, tick }
}
