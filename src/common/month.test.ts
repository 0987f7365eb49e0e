import { expect, test } from 'vitest'
import { monthCells, stepMonth } from './month'

test.each([
  ['begins on a Saturday', 2025, 3, '2025-02-23', '2025-04-05', 31],
  ['begins on a Sunday', 2026, 2, '2026-02-01', '2026-03-14', 28],
  ['follows the year before', 2026, 1, '2025-12-28', '2026-02-07', 31],
  ['ends the year', 2026, 12, '2026-11-29', '2027-01-09', 31],
  ['has a leap day', 2028, 2, '2028-01-30', '2028-03-11', 29],
])('the grid of a month that %s', (_, year, month, first, last, days) => {
  const cells = monthCells({ year, month })
  expect([cells[0].date, cells[41].date]).toEqual([first, last])
  expect(cells.filter(({ currentMonth }) => currentMonth)).toHaveLength(days)
})

test('months step over the turn of the year', () => {
  expect(stepMonth({ year: 2026, month: 12 }, 1)).toEqual({ year: 2027, month: 1 })
  expect(stepMonth({ year: 2026, month: 1 }, -1)).toEqual({ year: 2025, month: 12 })
})
