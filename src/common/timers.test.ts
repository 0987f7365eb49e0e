import { afterEach, expect, test, vi } from 'vitest'
import { effectScope, ref } from 'vue'
import { until, useTimer } from './timers'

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

test('what is waited for ends the wait, and so does the time', async () => {
  vi.useFakeTimers()
  const isDrawn = ref(false)
  const ended: string[] = []
  void until(isDrawn, 3000).then(() => ended.push('in time'))
  await vi.advanceTimersByTimeAsync(2900)
  expect(ended).toEqual([])
  isDrawn.value = true
  await vi.advanceTimersByTimeAsync(0)
  expect(ended).toEqual(['in time'])
  void until(ref(false), 3000).then(() => ended.push('too late'))
  await vi.advanceTimersByTimeAsync(3000)
  expect(ended).toEqual(['in time', 'too late'])
})
