import { onScopeDispose, ref } from 'vue'
import type { BattleStart } from '@/common/api/battle'
import { useHasEnded } from '@/common/mixins/ended'
import { serviceNow } from '@/common/serviceTime'
import { useTimer } from '@/common/timers'
import { onPageShow } from '@/framework'
import { secondsUntil } from './figures'

/** Whole seconds since the start. They are read from the time of day: timers stand still in the background. */
export function useStopwatch() {
  const hasEnded = useHasEnded()
  const seconds = ref(0)
  let startedAt: number | undefined
  const timer = useTimer()

  function read(): void {
    if (startedAt === undefined) return
    const passed = Math.max(0, Date.now() - startedAt)
    timer.after(1000 - (passed % 1000), read)
    seconds.value = Math.floor(passed / 1000)
  }

  function start(): void {
    // A reply may ask for this after its page has gone.
    if (hasEnded()) return
    startedAt = Date.now()
    read()
  }

  function stop(): void {
    startedAt = undefined
    timer.stop()
  }

  onPageShow(read)
  onScopeDispose(stop)
  return { seconds, start, read, stop }
}

/** The seconds after a start at which the two sides come in, and the first question. */
export const versusAt = 2
export const battleAt = 7

/**
 * Seconds for the answers of a battle whose countdown starts now; none when it is over. The last second is the record's,
 * which the service may not take after the end.
 */
export const timeToPlay = ({ endTime }: BattleStart): number =>
  secondsUntil(endTime, serviceNow() + (battleAt + 1) * 1000)
