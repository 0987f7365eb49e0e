import { expect, test } from 'vitest'
import { validatePassword } from './password'

test.each([
  ['', false],
  ['12345678', false],
  ['abcDEF', false],
  ['!@#-]', false],
  ['abc密码 ~|\\`', false],
  ['a1', true],
  ['A]', true],
  ['1-', true],
  ['密码 1"', true],
])('the password "%s" passes: %s', (password, passes) => {
  expect(validatePassword(password)).toBe(passes)
})
