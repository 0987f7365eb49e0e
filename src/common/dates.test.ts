import { expect, test } from 'vitest'
import { convertNumToText, fillZero, formatDate, getDurationTime2, getNowTime, getNowTimeList, toDate } from './dates'

test('dates of the service show alike on every phone', () => {
  const nine = new Date(2025, 2, 1, 9).getTime()
  for (const text of ['2025-03-01 09:00:00', '2025/03/01 09:00:00', '2025-03-01 09:00:00.0']) {
    expect(toDate(text).getTime()).toBe(nine)
  }
})

test.each([
  [formatDate('2024-03-05 08:07:09.0'), '3月5日 08:07'],
  [formatDate('2024-12-31 23:59:59.0'), '12月31日 23:59'],
  [formatDate(''), ''],
  [formatDate('改天'), ''],
  [fillZero(''), '00'],
  [fillZero(7), '07'],
  [fillZero(120), '120'],
  [getDurationTime2(3723), '01:02:03'],
  [getDurationTime2(360000), '100:00:00'],
  [convertNumToText('0'), '仅一次'],
  [convertNumToText('1, 3,7'), '每周一,三,日'],
  [getNowTime(true, '.', new Date(2025, 0, 2, 3, 4, 5)), '2025.01.02 03:04:05'],
  [getNowTimeList(4, false).join(), '01,02,03'],
])('%s', (text, expected) => {
  expect(text).toBe(expected)
})
