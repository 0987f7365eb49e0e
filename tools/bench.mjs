import { chromium } from '@playwright/test'
import { buildWhereNeeded } from './build.mjs'
import { ensureChromium, findChromium } from './chromium.mjs'
import { installMissing } from './install.mjs'

/** Measures the app on a phone-sized Chromium with the CPU slowed four times, and prints one table. */

installMissing()
ensureChromium()
await buildWhereNeeded()
const { startService } = await import('../dist/service/index.js')
const service = await startService()
const browser = await chromium.launch({
  executablePath: findChromium(),
  args: ['--js-flags=--expose-gc', '--enable-precise-memory-info'],
})

const middle = (values) => values.toSorted((one, other) => one - other)[Math.floor(values.length / 2)]

async function phone(account) {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, isMobile: true, hasTouch: true })
  const page = await context.newPage()
  const control = await context.newCDPSession(page)
  await control.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  if (account) {
    const reply = await fetch(`${service.url}/app/home/accountLog`, {
      method: 'POST',
      body: new URLSearchParams({ account, password: 'zembrit' }),
    })
    const { obj } = await reply.json()
    await page.addInitScript(({ id, token }) => {
      localStorage.setItem('userId', id)
      localStorage.setItem('secret.authToken', token)
      localStorage.setItem('wanshan', '1')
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
    const watchStart = () => {
      if (window.pageShown('pages/home/index')) window.firstContent = performance.now()
      else requestAnimationFrame(watchStart)
    }
    requestAnimationFrame(watchStart)
    window.pageShown = (path) => {
      const shown = [...document.querySelectorAll('.page')].at(-1)
      return shown?.dataset.page === path && shown.querySelector('.page-scroll')?.textContent.trim().length > 0
    }
  })
  return { page, control, close: () => context.close() }
}

async function homeTab() {
  const times = []
  let size = 0
  for (let run = 0; run < 5; run++) {
    const { page, control, close } = await phone()
    size = 0
    const kinds = new Map()
    await control.send('Network.enable')
    control.on('Network.responseReceived', ({ requestId, type }) => kinds.set(requestId, type))
    control.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      if (['Script', 'Stylesheet'].includes(kinds.get(requestId))) size += encodedDataLength
    })
    await page.goto(service.url, { waitUntil: 'commit' })
    await page.waitForFunction(() => window.firstContent)
    times.push(await page.evaluate(() => window.firstContent))
    await close()
  }
  return [
    ['script and style for the first content of the home tab', `${(size / 1024).toFixed(0)} KB`, 'under 120 KB'],
    ['first content of the home tab', `${middle(times).toFixed(0)} ms`, 'under 900 ms'],
  ]
}

const openByAddress = (path) =>
  window.timeTo(
    () => (location.hash = `/${path}`),
    () => window.pageShown(path.split('?')[0]),
  )

/** A tap on the learning target in the home tab's header. */
const openByTap = () =>
  window.timeTo(
    () => document.querySelector('.page header button').click(),
    () => window.pageShown('pages/common/selectProvinceType/selectProvinceType'),
  )

async function openingPages() {
  const first = []
  const again = []
  for (let run = 0; run < 5; run++) {
    const { page, close } = await phone()
    await page.goto(service.url)
    await page.waitForTimeout(3000)
    first.push(await page.evaluate(openByTap))
    await page.goBack()
    await page.waitForTimeout(1000)
    again.push(await page.evaluate(openByTap))
    await close()
  }
  return [
    ['opening a page for the first time', `${middle(first).toFixed(0)} ms`, 'under 150 ms'],
    ['opening a page whose code is there', `${middle(again).toFixed(0)} ms`, 'under 60 ms'],
  ]
}

async function deepStack() {
  const { page, close } = await phone('student')
  await page.goto(service.url)
  await page.waitForTimeout(1000)
  for (let depth = 0; depth < 60; depth++) {
    await page.evaluate(openByAddress, `pages/common/richTextPage/index?type=${(depth % 2) + 1}&title=${depth}`)
  }
  await page.waitForTimeout(1000)
  const memory = await page.evaluate(() => {
    window.gc()
    return performance.memory.usedJSHeapSize
  })
  const times = []
  for (let run = 0; run < 5; run++) {
    times.push(
      await page.evaluate(() => {
        const depth = document.querySelectorAll('.page').length
        const isBack = () => document.querySelectorAll('.page').length < depth || history.state.pages.length < depth
        return window.timeTo(() => [...document.querySelectorAll('[aria-label="返回"]')].at(-1).click(), isBack)
      }),
    )
    await page.waitForTimeout(400)
  }
  await close()
  return [
    ['60 pages deep: script memory', `${(memory / 1024 / 1024).toFixed(0)} MB`, 'under 150 MB'],
    ['60 pages deep: back', `${middle(times).toFixed(0)} ms`, 'under 60 ms'],
  ]
}

async function paperOf300() {
  const drawn = []
  const marked = []
  for (let run = 0; run < 5; run++) {
    const { page, close } = await phone('student')
    await page.goto(`${service.url}/#/pages/question/practice/index?type=practice`)
    drawn.push(
      await page.evaluate(async () => {
        const options = () => document.querySelectorAll('[aria-pressed]:not(nav *)').length
        await window.timeTo(
          () => {},
          () => options() > 0,
        )
        const [reply] = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/getQuestList'))
        return performance.now() - reply.responseEnd
      }),
    )
    await page.getByText('重新做题').click()
    await page.getByText('确定', { exact: true }).click()
    await page.waitForTimeout(2000)
    const options = page.locator('[aria-pressed]:not(nav *)').locator('visible=true')
    for (let position = 1; marked.length < run * 3 + 3; position++) {
      await page.getByText('答题卡').locator('visible=true').click()
      await page.getByText(String(position), { exact: true }).locator('visible=true').last().click()
      await page.waitForTimeout(800)
      if (!(await options.count())) continue
      await options.first().click()
      marked.push(
        await page
          .getByText('确认答题')
          .locator('visible=true')
          .evaluate((button) => {
            const count = () => document.body.textContent.split('正确答案是').length
            const before = count()
            return window.timeTo(
              () => button.click(),
              () => count() > before,
            )
          }),
      )
    }
    await close()
  }
  return [
    ['first of 300 questions after the reply', `${middle(drawn).toFixed(0)} ms`, 'under 500 ms'],
    ['answering a question in a paper of 300', `${middle(marked).toFixed(0)} ms`, 'under 50 ms'],
  ]
}

/** The schools of a province: the longest list there is until chats and courses have theirs. */
async function longList() {
  const longest = []
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('student')
    await page.goto(`${service.url}/#/pages/login/basicMess/selectSchool?areaId=41&businessId=2&compulsory=0`)
    await page.getByPlaceholder('请输入学校名称').fill('学')
    await page.waitForTimeout(2000)
    longest.push(
      await page.evaluate(async () => {
        const boxes = [...document.querySelectorAll('.page *')].filter(
          (box) => box.scrollHeight > box.clientHeight + 5000,
        )
        const list = boxes.at(-1)
        let last = performance.now()
        let frame = 0
        for (let step = 0; step < 120; step++) {
          list.scrollTop += 120
          await new Promise(requestAnimationFrame)
          const now = performance.now()
          if (step > 5) frame = Math.max(frame, now - last)
          last = now
        }
        return frame
      }),
    )
    await close()
  }
  return [['longest frame while 3,060 schools scroll', `${middle(longest).toFixed(0)} ms`, 'under 50 ms']]
}

const rows = [['what', 'measured', 'aim']]
for (const measure of [homeTab, openingPages, paperOf300, longList, deepStack]) rows.push(...(await measure()))
await browser.close()
await service.stop()

const widths = rows[0].map((_, column) => Math.max(...rows.map((row) => row[column].length)))
for (const row of rows) console.log(row.map((text, column) => text.padEnd(widths[column])).join('   '))
process.exit()
