import { chromium } from '@playwright/test'
import { startService } from '../../dist/service/index.js'
import { findChromium } from '../chromium.mjs'
import { paintBitmaps } from './bitmaps.mjs'

/** What every measurement stands on: the stand-in service and a modest phone. */

export const service = await startService()
export const browser = await chromium.launch({
  executablePath: findChromium(),
  args: ['--js-flags=--expose-gc', '--enable-precise-memory-info'],
})
const sendBitmaps = await paintBitmaps(browser, service.url)

/** The ms that the modest phone takes for three pieces of work: those of an idle computer that is slowed four times. */
const phoneTime = 200

function fixedWork() {
  const start = performance.now()
  const rows = Array.from({ length: 100 }, (_, id) => ({ id, name: `同学${(id * 7919) % 500}` }))
  const toHtml = ({ id, name }) =>
    `<article style="display:flex;gap:8px;padding:${id % 16}px"><b>${name}</b><p style="flex:1">先化简再求值，注意定义域。</p><button>${id}</button></article>`
  document.body.innerHTML = JSON.parse(JSON.stringify(rows)).map(toHtml).join('')
  document.body.getBoundingClientRect()
  document.body.textContent = ''
  return performance.now() - start
}

/** How much the CPU is slowed, so that a fast, a slow and a busy machine all play the same phone. */
export let slowdown = 4

const paces = []

/**
 * Times the work slowed down, as slowing has a cost of its own, and in a new page: a busy machine holds up cold code
 * far more than a warm loop. Its pace changes by the second, so this is done for every phone, and the last few
 * findings count together.
 */
async function findSlowdown() {
  const gauge = await browser.newPage()
  const devTools = await gauge.context().newCDPSession(gauge)
  await gauge.evaluate(() => {})
  await gauge.waitForTimeout(100)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  let time = 0
  for (let run = 0; run < 3; run++) {
    time += await gauge.evaluate(fixedWork)
    await gauge.waitForTimeout(50)
  }
  await gauge.close()
  paces.push(time / slowdown)
  slowdown = Math.max(1, phoneTime / middle(paces.slice(-7)))
}

export const middle = (values) => values.toSorted((one, other) => one - other)[Math.floor(values.length / 2)]

for (let round = 0; round < 6; round++) await findSlowdown()

/** A row of the table for the middle one of some times. */
export const timeRow = (what, times, aim) => [what, `${middle(times).toFixed(0)} ms`, `under ${aim} ms`]

/**
 * The driver watches the network from within the page, and so copies and decodes every reply on the slowed thread:
 * 200 ms for a long chat. It has no switch for that. Without it `page.route` and `waitForResponse` don't work.
 */
const stopWatchingNetwork = (page) =>
  page._connection.toImpl(page).delegate._mainFrameSession._client.send('Network.disable')

/** Makes the page ask for this many rows at once in a call, as if the user had scrolled back through them all. */
export const askForRows = (page, call, count) =>
  page.addInitScript(
    ([call, count]) => {
      const send = window.fetch
      window.fetch = (address, options) =>
        send(address.includes(call) ? address.replace('limit=15', `limit=${count}`) : address, options)
    },
    [call, count],
  )

/** Uses one of the stand-in's controls. */
export const control = (name, body) =>
  fetch(`${service.url}/_control/${name}`, { method: 'POST', body: JSON.stringify(body) })

/** A new phone, signed in if an account is named. Its page has `timeTo`, `pageShown` and `longestFrame`. */
export async function phone(account) {
  await findSlowdown()
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, isMobile: true, hasTouch: true })
  const page = await context.newPage()
  await stopWatchingNetwork(page)
  const devTools = await context.newCDPSession(page)
  await sendBitmaps(devTools)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
  if (account) {
    const reply = await fetch(`${service.url}/app/home/accountLog`, {
      method: 'POST',
      body: new URLSearchParams({ account, password: 'zembrit' }),
    })
    const { obj } = await reply.json()
    await page.addInitScript(({ id, token }) => {
      if (location.href === 'about:blank') return
      localStorage.setItem('userId', id)
      localStorage.setItem('secret.authToken', token)
      localStorage.setItem('wanshan', '1')
      localStorage.setItem('isShowTc', '2')
    }, obj)
  }
  // Gives the time from an action to the frame that shows its outcome.
  await page.addInitScript(() => {
    window.timeTo = (act, isDone) =>
      new Promise((resolve) => {
        const start = performance.now()
        const look = () => {
          if (isDone()) requestAnimationFrame(() => resolve(performance.now() - start))
          else requestAnimationFrame(look)
        }
        act()
        look()
      })
    // The longest time that a timer had to wait while the work ran.
    window.longestTask = async (work) => {
      let last = performance.now()
      let longest = 0
      const timer = setInterval(() => {
        longest = Math.max(longest, performance.now() - last - 4)
        last = performance.now()
      }, 4)
      await work()
      clearInterval(timer)
      return longest
    }
    // Scrolls the page's long list by the same px each frame.
    window.longestFrame = async (step = 120) => {
      const boxes = [...document.querySelectorAll('.page:not([aria-hidden]) *')]
      const list = boxes.findLast(
        (box) => box.scrollHeight > box.clientHeight + 5000 && /auto|scroll/.test(getComputedStyle(box).overflowY),
      )
      let last = performance.now()
      let longest = 0
      for (let frame = 0; frame < 120; frame++) {
        list.scrollTop += step
        await new Promise(requestAnimationFrame)
        const now = performance.now()
        if (frame > 5) longest = Math.max(longest, now - last)
        last = now
      }
      return longest
    }
    window.pageShown = (path) => {
      const shown = [...document.querySelectorAll('.page')].at(-1)
      return shown?.dataset.page === path && shown.querySelector('.page-scroll')?.textContent.trim().length > 0
    }
  })
  return { page, devTools, close: () => context.close() }
}
