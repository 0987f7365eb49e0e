import { askForRows, control, phone, service, timeRow } from '../phone.mjs'
import { streamedAnswer } from '../streamedAnswer.mjs'

/** Opens a chat from the messages tab, and gives the time from the history's arrival to its last row. */
async function openChat(page, name, lastText) {
  await page.goto(`${service.url}/#/pages/message/index/index`)
  await page.waitForTimeout(4000)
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
    await askForRows(page, '/getMyChatByPeople', 5000)
    opened.push(await openChat(page, '周知夏', '（5000）'))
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

const aiUser = () => streamedAnswer('pages/message/privateChat/privateChat?otherId=xiaozhi&isAiChat=1')

export default [chatOf5000, olderRows, aiUser]
