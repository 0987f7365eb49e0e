import { expect, test } from 'vitest'
import { faultOf, quickRange } from './timeRange'

test.each([
  ['本日', '2026-03-05T00:10', '2026-03-05', '2026-03-05'],
  ['本周', '2026-03-01T23:50', '2026-02-23', '2026-03-01'],
  ['本周', '2025-12-29T07:00', '2025-12-29', '2026-01-04'],
  ['本月', '2028-02-10T12:00', '2028-02-01', '2028-02-29'],
  ['上月', '2026-01-31T12:00', '2025-12-01', '2025-12-31'],
  ['上月', '2026-03-31T12:00', '2026-02-01', '2026-02-28'],
] as const)('%s at %s', (kind, now, startTime, endTime) => {
  expect(quickRange(kind, new Date(now))).toEqual({ startTime, endTime })
})

test.each([
  ['2026-03-05', '', '开始时间和结束时间不能为空'],
  ['2026-03-06', '2026-03-05', '开始时间不能大于结束时间'],
  ['2026-03-05', '2026-03-05', ''],
])('the range from %j to %j', (startTime, endTime, fault) => {
  expect(faultOf({ startTime, endTime })).toBe(fault)
})
