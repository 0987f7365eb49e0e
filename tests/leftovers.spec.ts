import { expect, test } from './journey'
import { allPages, leave, tabs, usualAddress, visitorOf } from './visit'

/** What a page starts ends with the page. */

declare global {
  interface Window {
    /** Names what runs just now: timers, listeners on the window, players. */
    running(): { lasting: string[]; listeners: string[] }
  }
}

function keepCount(): void {
  const timers = new Map<number, string>()
  const { setTimeout, setInterval, clearTimeout } = window
  const forget = (id: number) => {
    timers.delete(id)
    clearTimeout(id)
  }
  Object.assign(window, {
    clearTimeout: forget,
    clearInterval: forget,
    setInterval(run: () => void, ms: number) {
      const id = setInterval(run, ms)
      // The socket's heartbeat lasts for the run.
      if (ms !== 30000) timers.set(id, `every ${ms} ms: ${run}`)
      return id
    },
    setTimeout(run: () => void, ms = 0) {
      const id: number = setTimeout(() => {
        timers.delete(id)
        run()
      }, ms)
      // Toasts end by themselves, and the home tab's carousel turns for the run.
      if (ms > 4000) timers.set(id, `in ${ms} ms: ${run}`)
      return id
    },
  })

  let listeners: { target: EventTarget; type: string; run: unknown }[] = []
  for (const target of [window, document] as EventTarget[]) {
    const { addEventListener, removeEventListener } = target
    const others = (type: string, run: unknown) =>
      listeners.filter((one) => one.target !== target || one.type !== type || one.run !== run)
    target.addEventListener = (type, run, options) => {
      listeners = [...others(type, run), { target, type, run }]
      addEventListener.call(target, type, run, options)
    }
    target.removeEventListener = (type, run, options) => {
      listeners = others(type, run)
      removeEventListener.call(target, type, run, options)
    }
  }

  const players = new Set<HTMLMediaElement>()
  const { play } = HTMLMediaElement.prototype
  HTMLMediaElement.prototype.play = function () {
    players.add(this)
    return play.call(this)
  }

  window.running = () => {
    for (const player of players) if (player.paused) players.delete(player)
    return {
      lasting: [...timers.values(), ...[...players].map(({ src }) => `playing ${src}`)],
      listeners: listeners.map(({ type }) => type),
    }
  }
}

test.use({ contextOptions: { reducedMotion: 'reduce' } })

const pages = allPages.filter((path) => !tabs.includes(path))

for (const account of new Set(pages.map(visitorOf))) {
  test(`the pages of ${account}, opened and closed twice, leave nothing behind`, async ({ phone }) => {
    test.setTimeout(20 * 60000)
    const { page } = phone
    const browser = await page.context().newCDPSession(page)
    const running = () => page.evaluate(() => window.running())
    const addresses = new Map<string, string>()
    for (const path of pages.filter((path) => visitorOf(path) === account)) {
      addresses.set(path, await usualAddress(phone.url, path))
    }
    await page.addInitScript(keepCount)
    await phone.signIn(account)
    await phone.open()
    await phone.answered()

    /** Gives the script memory afterwards. */
    async function round(isSecond: boolean): Promise<number> {
      for (const [path, address] of addresses) {
        const before = await running()
        await phone.open(address)
        await phone.answered()
        await leave(phone)
        await phone.answered()
        const fresh = async () => (await running()).lasting.filter((one) => !before.lasting.includes(one))
        await expect.soft.poll(fresh, `still running after ${path}`).toEqual([])
        // What a library sets up once, it has set up in the first round.
        if (isSecond)
          expect
            .soft((await running()).listeners.length, `listeners after ${path}`)
            .toBeLessThanOrEqual(before.listeners.length)
      }
      await browser.send('HeapProfiler.collectGarbage')
      return (await browser.send('Runtime.getHeapUsage')).usedSize
    }

    const first = await round(false)
    const growth = ((await round(true)) - first) / 1024 / 1024
    console.log(`${addresses.size} pages: the second round added ${growth.toFixed(1)} MB`)
    expect(growth).toBeLessThan(5)
  })
}
