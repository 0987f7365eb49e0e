// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { store } from './store'

test('a record that holds no JSON counts as absent', () => {
  localStorage.setItem('userInfo', '[object Object]')
  expect(store.get('userInfo')).toBeUndefined()
})
