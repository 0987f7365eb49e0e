import { expect, test } from 'vitest'
import { visibleMenu } from './menu'

const entries = ['教研AI', '志愿填报', '自习室', '志愿填报'].map((name, index) => ({
  name,
  url: `pages/${index}`,
  img: '',
}))

test.each([
  ['1', '1', '0123'],
  ['1', '0', '123'],
  ['0', '1', '023'],
  [undefined, undefined, '23'],
])('application advice %s, insider %s: entries %s', (isStrategy, isInsider, visible) => {
  expect(
    visibleMenu(entries, isStrategy, isInsider)
      .map(({ url }) => url.slice(-1))
      .join(''),
  ).toBe(visible)
})
