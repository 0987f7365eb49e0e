import { expect, test } from 'vitest'
import { clockText } from '@/common/dates'
import { modeOptions, skippedBack } from './playback'

test.each([
  ['顺序播放', 0, 3, [1]],
  ['顺序播放', 2, 3, [undefined]],
  ['随机播放', 1, 4, [0, 2, 3]],
  ['随机播放', 0, 1, [0]],
  ['循环播放', 1, 3, [1]],
])('%s after episode %i of %i plays one of %j', (label, num, length, following) => {
  const { after } = modeOptions.find((mode) => mode.label === label)!
  expect(new Set(Array.from({ length: 200 }, () => after(num, length)))).toEqual(new Set(following))
})

test.each([
  [10, 0],
  [15.9, 0],
  [16, 1],
])('a skip back from %d s lands at %d s', (from, to) => {
  expect(skippedBack(from)).toBe(to)
})

test.each([
  [0, '00:00'],
  [187.9, '03:07'],
  [6001, '100:01'],
  [NaN, '00:00'],
  [Infinity, '00:00'],
])('%d seconds read %s', (seconds, text) => {
  expect(clockText(seconds)).toBe(text)
})
