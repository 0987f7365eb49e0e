import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useTimer } from './timers'

afterEach(() => vi.useRealTimers())

test('a timer waits for one thing at a time, and for nothing once its page has gone', () => {
  vi.useFakeTimers()
  const page = effectScope()
  const timer = page.run(useTimer)!
  const runs: string[] = []

  timer.every(100, () => runs.push('tick'))
  vi.advanceTimersByTime(250)
  timer.after(100, () => runs.push('once'))
  vi.advanceTimersByTime(500)
  expect(runs).toEqual(['tick', 'tick', 'once'])

  timer.every(100, () => runs.push('left running'))
  page.stop()
  expect(vi.getTimerCount()).toBe(0)
  timer.after(100, () => runs.push('set by a late reply'))
  expect(vi.getTimerCount()).toBe(0)
})
