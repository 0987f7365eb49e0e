import { onScopeDispose, shallowRef } from 'vue'
import type { Wish } from '@/common/api/studyRoom'
import { getRandomInt } from '@/common/numbers'
import { useTimer } from '@/common/timers'

/** Heights in rpx, times in seconds; no crossing takes `maxDuration` itself. */
export const danmuConfig = { laneHeight: 100, minDuration: 8, maxDuration: 12, interval: 1 }

export interface Danmu extends Wish {
  id: number
  lane: number
  /** Seconds. */
  duration: number
  startTime: number
}

/** How many lanes fit into an area; both lengths in px. */
export const countLanes = (height: number, windowWidth: number): number =>
  Math.min(20, Math.max(2, Math.floor(height / ((danmuConfig.laneHeight * windowWidth) / 750))))

const oneOf = <Item>(items: Item[]): Item | undefined => items[getRandomInt(0, items.length - 1)]

/** Sends wishes at random into lanes that have room. It only adds and removes them: the motion is the style's. */
export function useDanmu(wishes: () => Wish[]) {
  const activeDanmus = shallowRef<Danmu[]>([])
  let laneStatus: boolean[] = []
  let nextDanmuId = 0
  const danmuTimer = useTimer()
  const laneTimers = new Set<ReturnType<typeof setTimeout>>()

  const sendIn = (ms: number) => danmuTimer.after(ms, sendDanmu)

  function getAvailableLane(): number | undefined {
    const young = activeDanmus.value.filter(({ startTime, duration }) => Date.now() - startTime < duration * 500)
    const lanes = [...laneStatus.keys()]
    return oneOf(lanes.filter((lane) => !laneStatus[lane] && !young.some((danmu) => danmu.lane === lane)))
  }

  function takeLane({ lane, duration }: Danmu): void {
    laneStatus[lane] = true
    const timer = setTimeout(() => {
      laneTimers.delete(timer)
      // Only the topmost busy lane opens early; the others wait until their wish has crossed.
      if (laneStatus.indexOf(true) === lane) laneStatus[lane] = false
    }, duration * 600)
    laneTimers.add(timer)
  }

  function sendDanmu(): void {
    const wish = oneOf(wishes())
    if (!wish) return
    const lane = getAvailableLane()
    if (lane === undefined) return sendIn(800)
    const duration = getRandomInt(danmuConfig.minDuration, danmuConfig.maxDuration - 1)
    const danmu = { ...wish, id: nextDanmuId++, lane, duration, startTime: Date.now() }
    takeLane(danmu)
    activeDanmus.value = [...activeDanmus.value, danmu]
    sendIn(danmuConfig.interval * 1000)
  }

  function initDanmu(lanes: number): void {
    laneStatus = Array(lanes).fill(false)
    sendIn(500)
  }

  function onDanmuEnd({ id, lane }: Danmu): void {
    if (lane < laneStatus.length) laneStatus[lane] = false
    activeDanmus.value = activeDanmus.value.filter((danmu) => danmu.id !== id)
  }

  function stopDanmu(): void {
    danmuTimer.stop()
    laneTimers.forEach(clearTimeout)
    laneTimers.clear()
    activeDanmus.value = []
  }
  onScopeDispose(stopDanmu)

  return { activeDanmus, initDanmu, onDanmuEnd, stopDanmu }
}
