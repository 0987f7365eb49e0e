import { expect, test } from 'vitest'
import { durationOf, earliestStart, formatDisplayTime, refusalOf, timeOf, wheelsOf } from './times'

const at = (time: string) => time && `2026-03-05 ${time}`

test.each([
  ['2026-02-30 09:05', '2026-02-28 09:05'],
  ['2028-02-31 09:05', '2028-02-29 09:05'],
  ['2026-04-31 23:59', '2026-04-30 23:59'],
  ['2026-12-31 00:00', '2026-12-31 00:00'],
])('wheels on %s give %s', (shown, time) => expect(timeOf(wheelsOf(shown))).toBe(time))

test('the earliest start drops its seconds', () => {
  expect(earliestStart(new Date(2026, 11, 31, 23, 57, 30))).toBe('2027-01-01 00:02')
})

test.each([
  ['10:00', '11:00', 'startTime', '11:00', '开始时间必须小于结束时间'],
  ['10:00', '11:00', 'startTime', '10:59', undefined],
  ['10:00', '', 'endTime', '10:00', '结束时间必须大于开始时间'],
  ['10:00', '', 'startTime', '12:00', undefined],
  ['', '', 'endTime', '09:00', undefined],
  ['', '09:00', 'startTime', '10:00', undefined],
] as const)('from "%s" to "%s", %s set to %s: %s', (start, end, which, value, refusal) => {
  expect(refusalOf({ startTime: at(start), endTime: at(end) }, which, at(value))).toBe(refusal)
})

test.each([
  [at('10:00'), at('11:30'), 90, '2026-03-05 10:00 - 11:30'],
  [at('23:30'), '2026-03-06 00:30', 60, '2026-03-05 23:30 - 2026-03-06 00:30'],
  [at('10:00'), at('09:00'), 0, '2026-03-05 10:00 - 09:00'],
  ['', at('09:00'), 0, ''],
])('from "%s" to "%s" are %i minutes', (startTime, endTime, minutes, text) => {
  expect([durationOf({ startTime, endTime }), formatDisplayTime({ startTime, endTime })]).toEqual([minutes, text])
})
