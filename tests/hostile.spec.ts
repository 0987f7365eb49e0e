import { expect, test } from './journey'
import { allPages, usualAddress, visitorOf } from './visit'

/** Every page, with an attack appended to every text that the service sends and that its query holds. */

const attack = [
  `"'><img src=/x onerror=hacked()><svg onload=hacked()></svg><script>hacked()</script>`,
  `<a href="javascript:hacked()" style="position:fixed;inset:0;z-index:99999" data-attack>点</a>`,
  `<meta http-equiv=refresh content="0;url=/download.html"><iframe src="javascript:top.hacked()"></iframe>`,
  String.raw` [点](javascript:hacked()) $\href{javascript:hacked()}{x}$ $& {{ hacked() }} 100%`,
].join('')

/** What people write is Chinese here; codes, ids and addresses are not. Some fields are JSON themselves. */
function withAttack(_: string, value: unknown): unknown {
  if (typeof value !== 'string' || !/[\u4e00-\u9fff]/.test(value)) return value
  return /^([[{]"|\[\{)/.test(value) ? JSON.stringify(JSON.parse(value, withAttack)) : value + attack
}

/** What the attack has left on the screen, other than within the box of a rich text. */
function findHarm(): string[] {
  const escaped = [...document.querySelectorAll('[data-attack]')].filter((link) => {
    const box = link.closest('.rich-text')?.getBoundingClientRect()
    return !box || link.getBoundingClientRect().height > box.height + 1
  })
  const armed = document.querySelectorAll('[onerror], [onload], [href^=javascript], [src^=javascript], body meta')
  return [...escaped, ...armed].map(({ outerHTML }) => outerHTML)
}

test.use({ contextOptions: { reducedMotion: 'reduce' } })

for (const path of allPages) {
  test(`${path} takes no harm from hostile texts`, async ({ phone }) => {
    const { page } = phone
    let isHacked = false
    await page.exposeFunction('hacked', () => (isHacked = true))
    await page.route('**/app/**', async (route) => {
      const response = await route.fetch()
      const isJson = response.headers()['content-type'].includes('json')
      await route.fulfill(isJson ? { json: JSON.parse(await response.text(), withAttack) } : { response })
    })
    await phone.signIn(visitorOf(path))
    await phone.open(await usualAddress(phone.url, path, withAttack))
    await page.locator('.page').first().waitFor()
    await phone.answered()

    expect(await page.evaluate(findHarm)).toEqual([])
    expect(isHacked).toBe(false)
    expect(new URL(page.url()).pathname).toBe('/')
    await page.unrouteAll({ behavior: 'ignoreErrors' })
  })
}
