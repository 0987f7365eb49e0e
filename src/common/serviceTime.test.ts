import { expect, test, vi } from 'vitest'
import { calculateDifference, learnTime, momentOf, serviceNow } from './serviceTime'

const beijing = (time: string) => Date.parse(`${time}+08:00`)
const [quick, slow, minute, day] = [40, 30_000, 60_000, 86_400_000]
let now = beijing('2025-03-01T09:00:00.300')

/** How far the app is off after a reply that took some ms there and back, on a phone whose clock is `ahead`. */
function offAfter(ahead: number, there: number, back: number, date?: string): number {
  const askedAt = now + ahead
  const given = new Date((now += there))
  vi.setSystemTime((now += back) + ahead)
  learnTime(askedAt, date ?? given.toUTCString())
  return Math.abs(serviceNow() - now)
}

test.each([
  ['right', 0, 0],
  ['minutes ahead', 5 * minute, 1000],
  ['minutes behind', -5 * minute, 1000 + quick],
  ['a day ahead', day, 1000],
  ['set right meanwhile', 0, 0],
])("the service's time on a phone whose clock is %s", (_, ahead, most) => {
  vi.useFakeTimers()
  const cached = new Date(now - day).toUTCString()
  for (const [there, back, date] of [
    [quick, quick],
    [slow, quick],
    [quick, slow],
    [quick, quick, cached],
  ] as const) {
    expect(offAfter(ahead, there, back, date)).toBeLessThanOrEqual(most)
  }
})

test('a date of the service is read as in Beijing', () => {
  const nine = beijing('2025-03-01T09:00:00')
  for (const text of ['2025-03-01 09:00:00', '2025/03/01 09:00', '2025-03-01 09:00:00.0']) {
    expect(momentOf(text)).toBe(nine)
  }
})

test('a countdown ends with its end', () => {
  const now = beijing('2025-01-01T12:00:00.900')
  expect(calculateDifference('2025-01-02 13:01:01', now)).toEqual({ id: '1', day: 1, hour: 1, minute: 1, second: 1 })
  expect(calculateDifference('2025-01-01 12:00:00', now)).toEqual({ id: '1', day: 0, hour: 0, minute: 0, second: 0 })
  expect(calculateDifference('2025-01-01 11:59:59', now)).toBeUndefined()
})
