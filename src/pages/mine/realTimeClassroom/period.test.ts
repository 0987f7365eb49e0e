import { expect, test } from 'vitest'
import { anyTime, choosePeriod, customLabel, faultOf } from './period'

test.each([
  ['今日', 2026, '2026-03-31'],
  ['最近七天', 2026, '2026-03-24'],
  ['最近一个月', 2026, '2026-03-03'],
  ['最近一个月', 2028, '2028-03-02'],
  ['最近三个月', 2026, '2025-12-31'],
  ['最近一年', 2026, '2025-03-31'],
])('%s on 31 March %i begins on %s', (label, year, startTime) => {
  expect(choosePeriod(anyTime, label, new Date(year, 2, 31))).toEqual({ label, startTime, endTime: `${year}-03-31` })
})

test.each([
  ['', '', '', '请选择时间段'],
  [customLabel, '2026-03-01', '', '请选择完整的时间范围'],
  [customLabel, '2026-03-02', '2026-03-01', '结束时间必须大于开始时间'],
  [customLabel, '2026-03-01', '2026-03-01', undefined],
])('the period "%s" from "%s" to "%s": %s', (label, startTime, endTime, fault) => {
  expect(faultOf({ label, startTime, endTime })).toBe(fault)
})
