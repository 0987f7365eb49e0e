// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { openFrame } from './frame'

function frame() {
  const made = document.createElement('iframe')
  const contentWindow = {} as Window
  Object.defineProperty(made, 'contentWindow', { value: contentWindow })
  return made
}

test.each(['', 'javascript:alert(1)', 'data:text/html,x', 'file:///etc/passwd', '课程介绍', 'http://'])(
  'the frame stays blank for "%s"',
  (url) => {
    const shown = frame()
    openFrame(shown, url, () => {})
    expect(shown.getAttribute('src')).toBeNull()
  },
)

test('only the shown page is heard, and only until the end', () => {
  const shown = frame()
  const heard = vi.fn()
  const say = (data: unknown, source: unknown, origin: string) =>
    window.dispatchEvent(new MessageEvent('message', { data, source: source as Window, origin }))

  const stop = openFrame(shown, 'https://report.example/reportH5?id=1&name=50%25#top', heard)
  expect(shown.src).toBe('https://report.example/reportH5?id=1&name=50%25#top')

  const vip = { type: 'vip' }
  const posted = [vip, [vip], { data: vip }, { data: [vip] }, null]
  for (const data of posted) say(data, shown.contentWindow, 'https://report.example')
  say('from where the frame was led', shown.contentWindow, 'https://evil.example')
  say('from another window', {}, 'https://report.example')
  stop()
  say('too late', shown.contentWindow, 'https://report.example')
  expect(heard.mock.calls).toEqual([[vip], [vip], [vip], [vip], [{}]])
})
