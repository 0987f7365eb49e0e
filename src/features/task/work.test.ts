import { expect, test } from 'vitest'
import { detailTime, overdueText } from './work'

test.each([
  ['2', 3, '逾期 3 天'],
  ['4', '1', '逾期 1 天完成'],
  ['2', '0', ''],
  ['3', 2, ''],
])('status %s and %j days overdue', (status, day, text) => {
  expect(overdueText({ status, day })).toBe(text)
})

test.each([
  ['2026-03-05 09:30:00', '03-05 09:30'],
  ['2023-03-05 09:30:00', '2023年 03-05 09:30'],
  ['待定', ''],
  [undefined, ''],
])('the time %j in a detail', (text, shown) => {
  expect(detailTime(text, new Date(2026, 11, 31))).toBe(shown)
})
