import { expect, test } from 'vitest'
import { sameDayIn } from './days'

test.each([
  ['2026-03-15', '2026-04-15'],
  ['2026-03-30', '2026-04-30'],
  ['2026-03-31', '2026-04-01'],
  ['', '2026-04-01'],
])('from %j the next month lists %s', (date, listed) => {
  expect(sameDayIn({ year: 2026, month: 4 }, date)).toBe(listed)
})
