import { test as base, expect, type Locator, type Page, type Request } from '@playwright/test'
import type { startService } from '../service'

/** The accounts of the stand-in service. */
export type Account =
  | 'student'
  | 'friend'
  | 'member'
  | 'teacher'
  | 'newcomer'
  | 'institution'
  | 'staff'
  | 'supervisor'
  | 'inspector'
  | 'tutor'
  | 'partner'
  | 'applicant'
  | 'rejected'

interface ReceivedCall {
  method: string
  path: string
  args: Record<string, unknown>
  files: { name: string; size: number }[]
  headers: Record<string, string>
  userId: string
}

function isAtRest(): boolean {
  const aboutToMove = '.page-shield, [class*="-enter-from"], [class*="-leave-from"]'
  const isLayer = ({ effect }: Animation) =>
    (effect as KeyframeEffect).target?.matches('.page, .van-popup:not(.van-toast), .van-overlay')
  return !document.querySelector(aboutToMove) && !document.getAnimations().some(isLayer)
}

/** Rows and cards that are on their way arrive; what turns or drifts for good is not waited for. */
async function endOfShortMotions(): Promise<void> {
  const isShort = ({ effect, playState }: Animation) =>
    playState === 'running' && Number(effect?.getComputedTiming().endTime) <= 400
  await Promise.allSettled(
    document
      .getAnimations()
      .filter(isShort)
      .map(({ finished }) => finished),
  )
}

/** A phone in a user's hand: it is operated by the texts on its screen. */
export class Phone {
  private readonly openCalls = new Set<Request>()

  constructor(
    readonly page: Page,
    readonly url: string,
  ) {
    page.on('request', (request) => {
      if (request.isNavigationRequest() && request.frame() === page.mainFrame()) this.openCalls.clear()
      if (/\/(app|assets)\//.test(request.url())) this.openCalls.add(request)
    })
    page.on('requestfinished', (request) => this.openCalls.delete(request))
    page.on('requestfailed', (request) => this.openCalls.delete(request))
  }

  /** The page that covers the others. */
  get front(): Locator {
    return this.page.locator('.page:not([aria-hidden])')
  }

  /** Waits until no page slides and no sheet fades, as a person does before acting. */
  async atRest(): Promise<void> {
    await this.page.waitForFunction(isAtRest)
    await this.page.evaluate(endOfShortMotions)
  }

  /** Waits until every call has been answered, however late, and the screen shows what came of it. */
  async answered(): Promise<void> {
    await expect(async () => {
      const before = this.openCalls.size
      await this.atRest()
      expect([...this.openCalls].map((request) => request.url())).toEqual([])
      expect(before).toBe(0)
    }).toPass({ intervals: [30] })
  }

  /** The phone's back key. */
  async back(): Promise<void> {
    await this.atRest()
    await this.page.goBack()
  }

  /** The user looks at another app, or comes back from it. */
  async leave(state: 'hidden' | 'visible' = 'hidden'): Promise<void> {
    await this.page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, state)
  }

  comeBack = () => this.leave('visible')

  /** Starts the app, on the home tab or on the page with this address, such as "pages/mine/order/index". */
  async open(address = ''): Promise<void> {
    await this.page.goto(this.url + (address && `/#/${address}`))
  }

  /** The system ends the app behind another one; later the user starts it again. */
  async restart(): Promise<void> {
    await this.leave()
    await this.open()
  }

  /** Signs in without the sign-in page; call it before the app is opened. */
  async signIn(account: Account, kept: Record<string, string> = {}): Promise<void> {
    const reply = await fetch(`${this.url}/app/home/accountLog`, {
      method: 'POST',
      body: new URLSearchParams({ account, password: 'zembrit' }),
    })
    const { obj } = await reply.json()
    const entries = {
      'userId': obj.id,
      'secret.authToken': obj.token,
      'wanshan': obj.examYear ? '1' : '',
      'isShowTc': '2', // the picture after signing in has been seen
      ...(['staff', 'supervisor', 'inspector'].includes(account) && (await this.staffRoles(obj.token))),
      ...kept,
    }
    await this.page.addInitScript((kept) => {
      if (origin === 'null' || sessionStorage.getItem('signedIn')) return
      sessionStorage.setItem('signedIn', '1')
      for (const [key, value] of Object.entries(kept)) if (value) localStorage.setItem(key, value)
    }, entries)
  }

  /** What the home tab would have kept of a member of staff. */
  private async staffRoles(token: string): Promise<Record<string, string>> {
    const { obj } = await (await fetch(`${this.url}/app/home/getUser`, { headers: { AuthToken: token } })).json()
    const { sysUserId, supervisor, isShowTask, deptId } = obj
    return { sysUserId, supervisor, isShowTask, deptId, userInfo: JSON.stringify(obj) }
  }

  /** Those of the things that a finger can reach: not on a page that is covered. */
  private reachable(things: Locator): Locator {
    return things.and(this.page.locator(':not([inert] *, .page[aria-hidden] *)')).locator('visible=true')
  }

  /** The topmost thing with this text that can be seen. */
  find(text: string | RegExp): Locator {
    return this.reachable(this.page.getByText(text, { exact: true })).last()
  }

  /** Taps a thing once it is there and the screen is at rest. */
  async tap(thing: Locator): Promise<void> {
    await thing.waitFor()
    await this.atRest()
    await thing.click()
  }

  async press(text: string | RegExp): Promise<void> {
    await this.tap(this.find(text))
  }

  /** Presses what has no text but a name, such as "返回". */
  async pressNamed(name: string): Promise<void> {
    await this.tap(this.reachable(this.page.getByRole('button', { name, exact: true })).last())
  }

  async see(text: string | RegExp): Promise<void> {
    await expect(this.find(text)).toBeVisible()
  }

  async dontSee(text: string | RegExp): Promise<void> {
    await expect(this.reachable(this.page.getByText(text, { exact: true }))).toHaveCount(0)
  }

  /** Types into the field with this placeholder. */
  async type(placeholder: string, text: string): Promise<void> {
    await this.atRest()
    await this.reachable(this.page.getByPlaceholder(placeholder)).last().fill(text)
  }

  /** Draws a finger over the screen, from a point to the right and down by the given px. */
  async swipe({ x, y }: { x: number; y: number }, across: number, down = 0, movements = 3): Promise<void> {
    await this.atRest()
    const finger = await this.page.context().newCDPSession(this.page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) =>
      finger.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: type === 'touchEnd' ? [] : [{ x: x + across * part, y: y + down * part }],
      })
    await touch('touchStart')
    for (let moved = 1; moved <= movements; moved++) await touch('touchMove', moved / movements)
    await touch('touchEnd')
    await finger.detach()
    await this.atRest()
  }

  /** Scrolls down the page until a thing shows: a long list draws only the rows near the screen. */
  async scrollDownTo(thing: Locator): Promise<void> {
    await expect(async () => {
      await this.front.locator('.page-scroll').evaluate(async (box) => {
        box.scrollBy(0, 600)
        for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame)
      })
      expect(await thing.count()).toBeGreaterThan(0)
    }).toPass({ intervals: [0], timeout: 20000 })
  }

  /** The page is in front, and its screen has come. */
  async isOn(path: string): Promise<void> {
    await expect(this.page).toHaveURL(new RegExp(`#/${path}(\\?|$)`))
    await this.front.locator('.page-scroll > div > *').first().waitFor({ state: 'attached' })
  }

  async kept(key: string): Promise<string | null> {
    return this.page.evaluate((key) => localStorage.getItem(key), key)
  }

  /** What the service received, oldest first. */
  async calls(path?: string): Promise<ReceivedCall[]> {
    return (await fetch(`${this.url}/_control/calls${path ? `?path=${path}` : ''}`)).json()
  }

  /** The arguments of the calls of this name under "/home/", oldest first. */
  async sent(name: string): Promise<ReceivedCall['args'][]> {
    return (await this.calls(`/home/${name}`)).map(({ args }) => args)
  }

  /** Plays the world outside: what the service answers next, a message, a push. */
  async control(name: string, body: object = {}): Promise<void> {
    const reply = await fetch(`${this.url}/_control/${name}`, { method: 'POST', body: JSON.stringify(body) })
    expect(reply.ok, `control ${name}`).toBe(true)
  }

  /** Keeps all calls under this path, or only the next few, on their way until the given function runs. */
  async hold(path: string | RegExp, times?: number): Promise<() => void> {
    let release = () => {}
    const released = new Promise<void>((resolve) => (release = resolve))
    const url = typeof path === 'string' ? new RegExp(`${path}(\\?|$)`) : path
    await this.page.route(url, (route) => released.then(() => route.fallback()), { times })
    return release
  }
}

interface Fixtures {
  phone: Phone
  /** Gives one more phone on the same service, for a partner or an opponent. */
  anotherPhone: () => Promise<Phone>
  /** Messages of errors that the test expects. */
  expectedErrors: RegExp[]
}

/** Takes away what the oldest phones that the app serves don't have. */
function growOld(): void {
  const lists: string[] = ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with']
  for (const name of lists) delete (Array.prototype as never)[name]
  for (const name of ['hasOwn', 'groupBy']) delete (Object as never)[name]
  for (const name of ['structuredClone', 'requestIdleCallback']) delete (window as never)[name]
  delete (String.prototype as never)['at']
  delete (Crypto.prototype as never)['randomUUID']
}

/** Gives the list to which the app's own errors are added, also those that the framework catches. */
async function watchErrors(page: Page): Promise<string[]> {
  const errors: string[] = []
  page.on('pageerror', ({ message }) => errors.push(message))
  page.on('console', (line) => {
    if (line.type() === 'error' && /^(Error in|No page to) /.test(line.text())) errors.push(line.text())
  })
  await page.addInitScript(growOld)
  return errors
}

function expectNoOthers(errors: string[], expectedErrors: RegExp[]): void {
  expect(errors.filter((message) => !expectedErrors.some((expected) => expected.test(message)))).toEqual([])
}

/** Each worker has a stand-in service of its own; each test finds it as new. */
export const test = base.extend<Fixtures, { serviceUrl: string }>({
  serviceUrl: [
    async ({}, use) => {
      const built = new URL('../dist/service/index.js', import.meta.url).href
      const { url, stop } = await ((await import(built)).startService as typeof startService)()
      await use(url)
      await stop()
    },
    { scope: 'worker' },
  ],

  expectedErrors: [[], { option: true }],

  phone: async ({ page, serviceUrl, expectedErrors }, use) => {
    await fetch(`${serviceUrl}/_control/reset`, { method: 'POST' })
    const errors = await watchErrors(page)
    await use(new Phone(page, serviceUrl))
    // A journey may end while one of its routes is still changing a reply.
    await page.unrouteAll({ behavior: 'ignoreErrors' })
    expectNoOthers(errors, expectedErrors)
  },

  anotherPhone: async ({ browser, phone, expectedErrors }, use) => {
    const others: { page: Page; errors: string[] }[] = []
    await use(async () => {
      const page = await (await browser.newContext()).newPage()
      others.push({ page, errors: await watchErrors(page) })
      return new Phone(page, phone.url)
    })
    for (const { page } of others) await page.context().close()
    expectNoOthers(
      others.flatMap(({ errors }) => errors),
      expectedErrors,
    )
  },
})

export { expect }
