import { createGenerator } from 'unocss'
import { expect, test } from 'vitest'
import config from '../uno.config'

test.each([
  ['p-32', 'padding:0.32rem;'],
  ['bg-primary', 'background-color:rgb(71 139 255 / 1);'],
  ['bg-primary!', 'background-color:rgb(71 139 255 / 1) !important;'],
  ['-rotate-90', 'transform:rotate(-90deg);'],
  ['rotate-90!', 'transform:rotate(90deg) !important;'],
  ['scale-0', 'transform:scaleX(0) scaleY(0);'],
  ['bg-gradient-to-r', '--un-gradient-shape:to right;'],
])('the class %s stands on its own, in words that old phones know', async (name, style) => {
  const { css } = await (await createGenerator(config)).generate(name)
  expect(css.replace(/ +/g, ' ').replace(/ ?\/\*.*?\*\//g, '')).toContain(`{${style}`)
})
