import type { PagePath } from '../src/framework/table'
import { log } from './chatting'
import { expect, type Account, type Phone } from './journey'

/** On the sign-in page. */
export async function signInByTaps(phone: Phone, account: Account, password = 'zembrit'): Promise<void> {
  await phone.tap(phone.page.getByRole('radio'))
  await phone.press('账号密码登录')
  await phone.page.getByLabel('账号', { exact: true }).fill(account)
  await phone.page.getByLabel('密码', { exact: true }).fill(password)
  await phone.page.getByLabel('密码', { exact: true }).press('Enter')
}

/** Journeys that are rows of a table. */

/** A page that must show, a text to press, or something else that the user does. */
export type Step = PagePath | (string & {}) | RegExp | ((phone: Phone) => Promise<unknown>)

export const named = (name: string) => (phone: Phone) => phone.pressNamed(name)
export const row = (place: number) => (phone: Phone) => phone.tap(phone.front.locator('article').nth(place))
export const fill = (label: string, text: string) => (phone: Phone) =>
  phone.front.getByLabel(label, { exact: true }).fill(text)
export const type = (placeholder: string, text: string) => (phone: Phone) => phone.type(placeholder, text)
export const head = (phone: Phone) => phone.tap(phone.front.locator('.avatar').first())
export const agree = (phone: Phone) => phone.tap(phone.front.getByRole('radio'))
export const see = (text: string | RegExp) => (phone: Phone) => phone.see(text)
export const dontSee = (text: string | RegExp) => (phone: Phone) => phone.dontSee(text)
export const back = named('返回')

/** Signs in with WeChat, and binds no phone. */
export const onlyWeChat: Step[] = [
  'pages/login/login',
  agree,
  '一键登录',
  '允许',
  'pages/login/middle/middle',
  back,
  back,
]

/** Scrolls the page down, or a chat up, until the text is there, and presses it. */
export const seek = (text: string | RegExp) => async (phone: Phone) => {
  await expect(async () => {
    await phone.answered()
    if (await phone.find(text).count()) return
    if (await log(phone).count()) await log(phone).evaluate((box) => box.scrollBy(0, -400))
    else await phone.front.locator('.page-scroll').evaluate((box) => box.scrollBy(0, 600))
    throw new Error(`No ${text} yet`)
  }).toPass({ intervals: [30], timeout: 20000 })
  await phone.press(text)
}

/** Takes each step once the screen has what it asked for. */
export async function take(phone: Phone, ...steps: Step[]): Promise<void> {
  for (const step of steps) {
    await phone.answered()
    if (typeof step === 'function') await step(phone)
    else if (typeof step === 'string' && step.startsWith('pages/')) await phone.isOn(step)
    else await phone.press(step)
  }
}
