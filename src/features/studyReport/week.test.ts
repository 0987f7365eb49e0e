/*
 * Compares weeks with fixed dates, across the ends of months, a leap day and a new year.
 */
import { expect, test } from 'vitest'
import { weekFrom, weekOf, weekUpTo } from './week'

test.each([
  ['current', '2024-03-04', '2024-03-04', '2024-03-04'], // a Monday
  ['current', '2024-03-10', '2024-03-04', '2024-03-10'], // a Sunday
  ['last', '2024-03-10', '2024-02-26', '2024-03-03'],
  ['last', '2024-03-06', '2024-02-26', '2024-03-03'], // a Wednesday
  ['last', '2025-01-01', '2024-12-23', '2024-12-29'],
] as const)('the %s week on %s', (kind, today, startDate, endDate) => {
  // Without an offset the time is local. A detour through UTC would turn 23:30 into the next day
  // west of Greenwich.
  expect(weekOf(kind, new Date(`${today}T23:30`))).toEqual({ startDate, endDate })
})

test('a chosen week has seven days, whichever end was picked', () => {
  // 2024 has a 29 February, so six days after the 26th is 3 March.
  expect(weekFrom('2024-02-26')).toEqual({ startDate: '2024-02-26', endDate: '2024-03-03' })
  expect(weekUpTo('2024-03-01')).toEqual({ startDate: '2024-02-24', endDate: '2024-03-01' })
})
