import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { clockText } from '@/common/dates'
import { useFocusClock } from './focusClock'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function started(minutes: number) {
  const timeup = vi.fn()
  const scope = effectScope()
  const clock = scope.run(() => useFocusClock(timeup))!
  clock.start(minutes)
  return { clock, timeup, scope }
}

const pass = (seconds: number) => vi.advanceTimersByTime(seconds * 1000)

test('late ticks and ten minutes in the background cost two hours no second', () => {
  const { clock, timeup } = started(120)
  const end = Date.now() + 7200_000
  for (let tick = 0; tick < 3000; tick++) {
    vi.setSystemTime(Date.now() + 40)
    vi.advanceTimersToNextTimer()
  }
  clock.sleep()
  expect(vi.getTimerCount()).toBe(0)
  pass(600.7)
  clock.wake()
  vi.advanceTimersByTime(end - Date.now())
  expect([clockText(clock.elapsed.value), timeup.mock.calls.length]).toEqual(['120:00', 0])
  pass(1)
  expect([clock.minutesDone(), timeup.mock.calls.length]).toEqual([120, 1])
})

test('a pause counts nothing, also in the background, and loses no part of a second', () => {
  const { clock } = started(25)
  for (let round = 0; round < 10; round++) {
    pass(0.7)
    clock.pause()
    clock.sleep()
    pass(100)
    clock.wake()
    clock.resume()
  }
  expect(clockText(clock.elapsed.value)).toBe('00:07')
})

test('a task that ran out in the background ends on return with its planned minutes', () => {
  const { clock, timeup } = started(1)
  clock.sleep()
  pass(900)
  expect(timeup).not.toHaveBeenCalled()
  clock.wake()
  expect([clock.minutesDone(), timeup.mock.calls.length]).toEqual([1, 1])
})

test.each([
  [0, 0],
  [1, 1],
  [60, 1],
  [61, 2],
])('finishing after %i s credits %i minutes, and no tick outlives the page', (seconds, minutes) => {
  const { clock, scope } = started(25)
  pass(seconds)
  scope.stop()
  expect([clock.minutesDone(), vi.getTimerCount()]).toEqual([minutes, 0])
})
