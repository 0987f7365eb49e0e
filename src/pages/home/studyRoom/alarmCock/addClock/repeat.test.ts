import { expect, test } from 'vitest'
import { repeatText, toggleDay } from './repeat'

test.each([
  ['0', '7', '7', '每周日'],
  ['7', '1', '1,7', '每周一,每周日'],
  ['3,1', '2', '1,2,3', '每周一,每周二,每周三'],
  ['3,1', '3', '1', '每周一'],
  ['5', '5', '0', '仅一次'],
])('the days %s with a tap on %s are %s: %s', (before, tapped, after, text) => {
  expect([toggleDay(before, tapped), repeatText(after)]).toEqual([after, text])
})
