import type { Page, Route } from '@playwright/test'
import axe from 'axe-core'
import { expect, test } from './journey'
import { allPages, leave, usualAddress, visitorOf } from './visit'

/** Every page, entered by its address, by a guest and signed in, whatever the service does. */

declare global {
  interface Window {
    axe: typeof axe
  }
}

const behaviours: Record<string, (route: Route) => Promise<void>> = {
  'answers': (route) => route.continue(),
  'refuses': (route) => route.fulfill({ json: { code: 1, success: 0, msg: '服务繁忙' } }),
  'sends nulls': (route) => route.fulfill({ json: { code: 0, success: 1, obj: null, data: null } }),
  'is gone': (route) => route.abort(),
}

/** What keeps a page from being read out or worked by keys. White on the accent's fill is meant as it is. */
async function findBarriers(page: Page): Promise<string[]> {
  await page.evaluate(axe.source)
  const { violations } = await page.evaluate(() =>
    window.axe.run({ rules: { 'color-contrast': { enabled: false } }, resultTypes: ['violations'], iframes: false }),
  )
  return violations
    .filter(({ impact }) => impact === 'critical' || impact === 'serious')
    .flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))
}

test.use({ contextOptions: { reducedMotion: 'reduce' } })

for (const path of allPages) {
  test(`${path} opens and can be left`, async ({ phone }) => {
    const { page } = phone
    const address = await usualAddress(phone.url, path)
    let behave = behaviours.answers
    await page.route('**/app/**', (route) => behave(route))

    async function visit(who: string): Promise<void> {
      for (const [name, behaviour] of Object.entries(behaviours)) {
        await test.step(`${who}, while the service ${name}`, async () => {
          await page.goto('about:blank')
          behave = behaviour
          await phone.open(address)
          await page.locator('.page').first().waitFor()
          await phone.answered()
          await expect(page.locator('.van-toast--loading'), 'a lasting overlay').toBeHidden()
          await expect(page.locator('body')).not.toContainText(/undefined|NaN|\[object |服务暂不支持/)
          await expect(
            page.locator('[class*=i-solar-]:empty, [class*=i-fluent-]:empty'),
            'an undrawn icon',
          ).toHaveCount(0)
          if (who === 'signed in' && name === 'answers') expect(await findBarriers(page)).toEqual([])
          await leave(phone)
        })
      }
    }

    await visit('as a guest')
    await page.evaluate(() => localStorage.clear())
    await phone.signIn(visitorOf(path))
    await visit('signed in')
  })
}
