// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { cleanHtml } from './html'

const text = (html: string) => {
  const box = document.createElement('div')
  box.innerHTML = cleanHtml(html)
  return box.textContent
}

test.each([
  ['若 a<b，则 a-b<0', '若 a<b，则 a-b<0'],
  ['若 a<b 且 c>0', '若 a<b 且 c>0'],
  ['a<b and c>d', 'a<b and c>d'],
  ['#include <iostream>\nList<String> x<y>z', '#include <iostream>\nList<String> x<y>z'],
  ['标签 <title> 的作用', '标签 <title> 的作用'],
  ['<math><mi>a</mi></math><wbr><BR>', 'a'],
  ['<!DOCTYPE html><table border><tr><td>a</td></tr></table>', 'a'],
  ['<p data-v-7ba5bd90 style="color: red">a</p>', 'a'],
  ['<video playsinline src="/a.mp4"></video>片段', '片段'],
  ['<p class="x" style="color: red">a<b</p ><br/>', 'a<b'],
  ['<svg viewBox="0 0 9 9"><g><foreignObject x="0"><b>标题</b></foreignObject></g><path d="M0 0"/></svg>后', '标题后'],
  ['在 <svg> 里用 <foreignObject> 排版', '在 <svg> 里用 <foreignObject> 排版'],
  ['<table><tr><td nowrap>a</td></tr></table><o:p></o:p>', 'a'],
])('%s is read as %s', (html, shown) => expect(text(html)).toBe(shown))

test('a tag that never ends is read at once, however long', () => {
  const start = performance.now()
  expect(text(`<a b=${' '.repeat(200_000)}c`)).toMatch(/^<a b= +c$/)
  expect(performance.now() - start).toBeLessThan(3000)
})
