import { phone, service, timeRow } from '../phone.mjs'

const control = (name, body) => fetch(`${service.url}/_control/${name}`, { method: 'POST', body: JSON.stringify(body) })

/** Opens a chat from the messages tab, and gives the time from the history's arrival to its last row. */
async function openChat(page, name, lastText, beforeTap) {
  await page.goto(`${service.url}/#/pages/message/index/index`)
  await page.waitForTimeout(4000)
  await beforeTap?.()
  return page.getByText(name, { exact: true }).evaluate(async (row, text) => {
    window.log = () => document.querySelector('[role=log]')
    await window.timeTo(
      () => row.click(),
      () => window.log()?.innerText.includes(text),
    )
    const [reply] = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/getMyChatByPeople'))
    return performance.now() - reply.responseEnd
  }, lastText)
}

async function chatOf5000() {
  const [opened, taken, frames] = [[], [], []]
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('student')
    await page.addInitScript(() => {
      performance.setResourceTimingBufferSize(5000)
      window.WebSocket = class extends WebSocket {
        constructor(address) {
          super(address)
          window.socket = this
        }
      }
    })
    // All rows at once, as after scrolling back through the whole chat.
    const whole = (route) => route.continue({ url: route.request().url().replace('limit=15', 'limit=5000') })
    opened.push(
      await openChat(page, '周知夏', '（5000）', () => page.route('**/getMyChatByPeople*', whole, { times: 1 })),
    )
    await page.waitForTimeout(1500)
    for (const id of ['一', '二', '三']) {
      taken.push(
        await page.evaluate((id) => {
          const message = { messageType: '12', id, type: '1', content: `新消息${id}`, other: { id: 'member' } }
          return window.timeTo(
            () => window.socket.onmessage({ data: JSON.stringify(message) }),
            () => window.log().textContent.includes(message.content),
          )
        }, id),
      )
      await page.waitForTimeout(400)
    }
    frames.push(await page.evaluate(() => window.longestFrame(-60)))
    await close()
  }
  return [
    timeRow('a chat of 5,000 messages after the reply', opened, 350),
    timeRow('taking a message in it', taken, 50),
    timeRow('longest frame while scrolling it', frames, 50),
  ]
}

async function olderRows() {
  const { page, close } = await phone('student')
  await openChat(page, '周知夏', '（5000）')
  await page.waitForTimeout(1000)
  await control('next', { path: '/home/getMyChatByPeople', delay: 1500 })
  await page.evaluate(() => window.log().scrollTo(0, 40))
  await page.waitForTimeout(800)
  const moved = await page.getByText('（4987）').evaluate(async (row) => {
    const places = []
    for (const end = performance.now() + 2500; performance.now() < end; await new Promise(requestAnimationFrame)) {
      // After the frame is painted: within it, rows are still being measured.
      await new Promise((resolve) => setTimeout(resolve))
      places.push(row.getBoundingClientRect().top)
    }
    return Math.max(...places) - Math.min(...places)
  })
  await close()
  return [['older rows move those in sight by', `${moved.toFixed(0)} px`, '0 px']]
}

/** 8,000 characters with 60 formulas, which the stand-in cuts into 2,000 pieces. */
const longAnswer = `${Array.from({ length: 30 }, (_, step) =>
  `### 第${step + 1}步\n\n设 $x_{${step}}=\\frac{a^${step % 9}}{b+${step}}$，**代入**得\n\n$$\\int_0^{${step}} \\sqrt{x^2+1}\\,dx$$\n\n`
    .padEnd(264, '先化简再求值，注意定义域。')
    .concat('\n\n'),
).join('')}解答完毕`

const userAgents = { Android: 'Android', iOS: 'iPhone' }

async function streamedAnswer() {
  const rows = []
  for (const [platform, userAgent] of Object.entries(userAgents)) {
    const runs = []
    for (let run = 0; run < 3; run++) {
      await control('reset')
      const { page, control: devTools, close } = await phone('member')
      await devTools.send('Emulation.setUserAgentOverride', { userAgent })
      await page.goto(`${service.url}/#/pages/message/privateChat/privateChat?otherId=xiaozhi&isAiChat=1`)
      const ask = async (text) => {
        await control('aiStream', { text, pause: 4 })
        await page.getByRole('textbox').fill('请解答')
        await page.getByRole('button', { name: '发送' }).click()
      }
      await ask('$x$')
      await page.locator('mjx-container').waitFor()
      await page.waitForTimeout(3000)
      const measuring = page.evaluate(async () => {
        let longest = 0
        performance.clearResourceTimings()
        new PerformanceObserver((list) => {
          for (const { duration } of list.getEntries()) longest = Math.max(longest, duration)
        }).observe({ type: 'longtask' })
        const log = document.querySelector('[role=log]')
        await window.timeTo(
          () => {},
          () => log.textContent.includes('解答完毕'),
        )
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

export default [chatOf5000, olderRows, streamedAnswer]
