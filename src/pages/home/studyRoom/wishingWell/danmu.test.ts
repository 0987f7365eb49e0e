import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { countLanes, useDanmu, type Danmu } from './danmu'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each([
  [60, 2],
  [549, 10],
  [5000, 20],
])('%i px hold %i lanes', (height, lanes) => expect(countLanes(height, 375)).toBe(lanes))

test('wishes keep their distance in few lanes, never dry up, and leave no timer behind', () => {
  const scope = effectScope()
  const { activeDanmus, initDanmu, onDanmuEnd } = scope.run(() =>
    useDanmu(() => [{ content: '上岸', type: '1', userName: '小满' }]),
  )!
  const sent = new Set<Danmu>()
  initDanmu(2)
  for (let step = 0; step < 3000; step++) {
    vi.advanceTimersByTime(100)
    // A wish posted meanwhile sets the lanes up anew.
    if (step % 470 === 0) initDanmu(2)
    for (const danmu of activeDanmus.value) {
      sent.add(danmu)
      if (Date.now() >= danmu.startTime + danmu.duration * 1000) onDanmuEnd(danmu)
    }
  }
  expect(sent.size).toBeGreaterThan(45)
  expect(new Set([...sent].map(({ duration }) => duration))).toEqual(new Set([8, 9, 10, 11]))
  const lastOfLane = new Map<number, Danmu>()
  for (const danmu of sent) {
    const ahead = lastOfLane.get(danmu.lane)
    if (ahead) expect(danmu.startTime - ahead.startTime).toBeGreaterThanOrEqual(ahead.duration * 500)
    lastOfLane.set(danmu.lane, danmu)
  }
  scope.stop()
  expect(vi.getTimerCount()).toBe(0)
})
