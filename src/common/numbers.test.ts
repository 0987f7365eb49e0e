import { expect, test } from 'vitest'
import { numberAddition, numberSubtract } from './numbers'

test.each([
  ['99.00', '0.45', 99.45, 98.55],
  ['0.1', 0.2, 0.3, -0.1],
  ['78.00', '', 78, 78],
  ['78.00', undefined, 78, 78],
  [undefined, '5', 5, -5],
])('%j and %j are %d together, and %d apart', (one, other, sum, rest) => {
  expect([numberAddition(one, other), numberSubtract(one, other)]).toEqual([sum, rest])
})
