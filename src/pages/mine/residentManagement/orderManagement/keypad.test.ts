import { expect, test } from 'vitest'
import { handleKeyPress } from './keypad'

test.each([
  ['.', '0.'],
  ['1..5', '1.5'],
  ['1.234', '1.23'],
  ['05', '05'],
  ['1234567', '1234567'],
])('the keys %s give %s', (keys, amount) => {
  expect([...keys].reduce(handleKeyPress, '')).toBe(amount)
})
