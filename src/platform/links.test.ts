import { expect, test, vi } from 'vitest'
import { openInBrowser } from './links'

test.each([
  [' HTTPS://example.com/a ', true],
  ['http://example.com', true],
  ['javascript:alert(1)//http://', false],
  ['intent://scan#Intent;end', false],
  ['/zembrit/#/pages/home/index', false],
])('%s opens: %s', (link, opens) => {
  const open = vi.fn()
  vi.stubGlobal('window', { open })
  expect(openInBrowser(link)).toBe(opens)
  expect(open).toHaveBeenCalledTimes(Number(opens))
})
