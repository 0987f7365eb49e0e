import { control, phone, service, timeRow } from './phone.mjs'

/** 8,000 characters with 60 formulas, which the stand-in cuts into 2,000 pieces. */
const longAnswer = `${Array.from({ length: 30 }, (_, step) =>
  `### 第${step + 1}步\n\n设 $x_{${step}}=\\frac{a^${step % 9}}{b+${step}}$，**代入**得\n\n$$\\int_0^{${step}} \\sqrt{x^2+1}\\,dx$$\n\n`
    .padEnd(264, '先化简再求值，注意定义域。')
    .concat('\n\n'),
).join('')}解答完毕`

const userAgents = { Android: 'Android', iOS: 'iPhone' }

/** Measures a long answer on the page at this address, as either phone. `prepare` gets the page before it opens. */
export async function streamedAnswer(address, prepare) {
  const rows = []
  for (const [platform, userAgent] of Object.entries(userAgents)) {
    const runs = []
    for (let run = 0; run < 3; run++) {
      await control('reset')
      const { page, devTools, close } = await phone('member')
      await devTools.send('Emulation.setUserAgentOverride', { userAgent })
      await prepare?.(page)
      await page.goto(`${service.url}/#/${address}`)
      const ask = async (text) => {
        await control('aiStream', { text, pause: 4 })
        await page.getByRole('textbox').fill('请解答')
        await page.getByRole('button', { name: '发送' }).tap()
      }
      await ask('$x$')
      await page.locator('mjx-container').last().waitFor()
      await page.waitForTimeout(3000)
      const measuring = page.evaluate(async () => {
        // The browser tells of no shorter task.
        let longest = 50
        performance.clearResourceTimings()
        new PerformanceObserver((list) => {
          for (const { duration } of list.getEntries()) longest = Math.max(longest, duration)
        }).observe({ type: 'longtask' })
        const log = document.querySelector('[role=log]')
        // Reading the whole log in every frame would take a tenth of the phone's time.
        await new Promise((resolve) => {
          const isLast = ({ addedNodes }) => [...addedNodes].some((node) => node.textContent.includes('解答完毕'))
          new MutationObserver((changes) => changes.some(isLast) && resolve()).observe(log, {
            childList: true,
            subtree: true,
          })
        })
        // The frame that shows it, and the beginning of the next.
        await new Promise(requestAnimationFrame)
        await new Promise(requestAnimationFrame)
        const drawn = performance.now()
        await new Promise((resolve) => setTimeout(resolve, 1500))
        const [stream] = performance.getEntriesByType('resource').filter(({ name }) => name.includes('Streaming'))
        return { longest, late: Math.max(0, drawn - stream.responseEnd) }
      })
      await ask(longAnswer)
      runs.push(await measuring)
      await close()
    }
    const all = (name) => runs.map((run) => run[name])
    rows.push(
      timeRow(`longest task in a streamed answer, ${platform}`, all('longest'), 150),
      timeRow(`its last piece drawn, ${platform}`, all('late'), 150),
    )
  }
  return rows
}
