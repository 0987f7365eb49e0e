import { expect, test } from 'vitest'
import { axisTop } from './charts'
import { fitRange, lastMonth, monthsBack } from './ranges'

test.each([
  [new Date(2025, 7, 31), 2, '2025-06'],
  [new Date(2025, 6, 31), 5, '2025-02'],
  [new Date(2024, 1, 29), 12, '2023-02'],
  [new Date(2025, 0, 1, 0, 5), 0, '2025-01'],
])('from %s, %i months back is %s', (today, count, month) => {
  expect(monthsBack(count, today)).toBe(month)
})

test.each([
  [new Date(2025, 0, 15, 0, 5), '2024-12-15', '2025-01-15'],
  [new Date(2025, 2, 31, 23, 55), '2025-03-03', '2025-03-31'],
])('the last month of %s runs from %s to %s', (today, startDate, endDate) => {
  expect(lastMonth(today)).toEqual({ startDate, endDate })
})

test.each([
  ['2024-01-01', '2024-03-31', '2024-03-31', undefined],
  ['2024-01-01', '2024-04-01', '2024-03-31', '时间范围不能超过三个月'],
  ['2024-01-02', '2024-01-01', '2024-01-02', '开始时间不能大于结束时间'],
])('%s to %s ends on %s', (startDate, picked, endDate, fault) => {
  expect(fitRange({ startDate, endDate: picked })).toEqual({ startDate, endDate, fault })
})

test.each([
  [[], 500],
  [[20, 500], 500],
  [[1200.5, 3], 1500],
])('the axis of %j ends at %i', (values, top) => {
  expect(axisTop(values, 500)).toBe(top)
})
