import { existsSync } from 'node:fs'
import type { Route } from '@playwright/test'
import { pageTable } from '../src/pageTable'
import { expect, test, type Phone } from './journey'
import { usualAddress, visitorOf } from './visit'

/** Every page, entered by its address, whatever the service does. */

const behaviours: Record<string, (route: Route) => Promise<void>> = {
  'answers': (route) => route.continue(),
  'refuses': (route) => route.fulfill({ json: { code: 1, success: 0, msg: '服务繁忙' } }),
  'sends nulls': (route) => route.fulfill({ json: { code: 0, success: 1, obj: null, data: null } }),
  'is gone': (route) => route.abort(),
}

const isBuilt = (path: string) => existsSync(`src/${path}.vue`)

/** Leaves by the arrow on the screen and says yes to whatever is asked, until a tab shows. */
async function leave(phone: Phone): Promise<void> {
  const front = phone.page.locator('.page:not([inert])')
  const agree = phone.page.locator('.van-dialog__confirm').locator('visible=true')
  const arrow = front.getByRole('button', { name: '返回', exact: true })
  const tabs = Object.keys(pageTable).filter((path) => pageTable[path as keyof typeof pageTable].tab)
  await expect(async () => {
    await phone.atRest()
    if (tabs.includes((await front.getAttribute('data-page'))!)) return
    const way = agree.or(arrow).last()
    // The live room's bar belongs to the web page in its frame.
    const framed = front.frameLocator('iframe').getByRole('button', { name: '返回', exact: true })
    await ((await way.count()) ? way : framed).dispatchEvent('click', {}, { timeout: 1000 })
    throw new Error('Still on a page')
  }, 'a way back').toPass({ intervals: [30], timeout: 15000 })
}

test.use({ contextOptions: { reducedMotion: 'reduce' } })

for (const path of Object.keys(pageTable).filter(isBuilt)) {
  test(`${path} opens and can be left`, async ({ phone }) => {
    const { page } = phone
    const address = await usualAddress(phone.url, path)
    let behave = behaviours.answers
    await page.route('**/app/**', (route) => behave(route))
    await phone.signIn(visitorOf(path))

    for (const [name, behaviour] of Object.entries(behaviours)) {
      await test.step(`while the service ${name}`, async () => {
        await page.goto('about:blank')
        behave = behaviour
        await phone.open(address)
        await page.locator('.page').first().waitFor()
        await phone.answered()
        await expect(page.locator('.van-toast--loading'), 'a lasting overlay').toBeHidden()
        await expect(page.locator('body')).not.toContainText(/undefined|NaN|\[object |服务暂不支持/)
        await leave(phone)
      })
    }
  })
}
