import { phone, service, timeRow } from '../phone.mjs'

async function homeTab() {
  const times = []
  let size = 0
  for (let run = 0; run < 5; run++) {
    const { page, close } = await phone()
    await page.addInitScript(() => {
      const isShown = () => window.pageShown('pages/home/index')
      window.firstContent = new Promise((resolve) => {
        const look = () => (isShown() ? resolve(performance.now()) : requestAnimationFrame(look))
        requestAnimationFrame(look)
      })
    })
    await page.goto(service.url)
    times.push(await page.evaluate(() => window.firstContent))
    size = await page.evaluate(async () => {
      const shown = await window.firstContent
      return performance
        .getEntriesByType('resource')
        .filter(({ name, startTime }) => /\.(js|css)$/.test(name) && startTime < shown)
        .reduce((sum, { transferSize }) => sum + transferSize, 0)
    })
    await close()
  }
  return [
    ['script and style for the first content of the home tab', `${(size / 1024).toFixed(0)} KB`, 'under 120 KB'],
    timeRow('first content of the home tab', times, 900),
  ]
}

/** With a stored target and the app's files at hand, while each call takes the given ms longer. */
async function timesToFirstCourse(delay) {
  const { page, close } = await phone('student')
  if (delay) {
    await page.addInitScript((delay) => {
      const send = window.fetch
      window.fetch = (...call) => new Promise((pass) => setTimeout(pass, delay)).then(() => send(...call))
    }, delay)
  }
  await page.addInitScript(() => {
    window.firstCourse = new Promise((resolve) => {
      const look = () =>
        document.querySelector('.feeds article') ? resolve(performance.now()) : requestAnimationFrame(look)
      requestAnimationFrame(look)
    })
  })
  const times = []
  for (let run = 0; run < 11; run++) {
    await page.goto(service.url)
    // Not `waitForFunction`: it brings a script that takes the phone 50 ms.
    const time = await page.evaluate(() => window.firstCourse)
    if (run > 1) times.push(time)
    await page.waitForTimeout(500)
    // The end of one run is no part of the next start.
    await page.goto('about:blank')
  }
  await close()
  return times
}

const laterStarts = async () => [
  timeRow('first course of the home tab at a later start', await timesToFirstCourse(0), 400),
  timeRow('the same at 100 ms a call', await timesToFirstCourse(100), 500),
]

async function fetchingAhead() {
  const longest = []
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('student')
    await page.goto(service.url)
    await page.locator('.feeds article').first().waitFor()
    await page.waitForTimeout(500)
    longest.push(await page.evaluate(() => window.longestTask(() => new Promise((end) => setTimeout(end, 7000)))))
    await close()
  }
  return [timeRow('longest task while screens are fetched ahead', longest, 50)]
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
  // Single openings differ by half.
  for (let run = 0; run < 11; run++) {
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
    timeRow('opening a page for the first time', first, 150),
    timeRow('opening a page whose code is there', again, 50),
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
    timeRow('60 pages deep: back', times, 60),
  ]
}

async function longList() {
  const longest = []
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('student')
    await page.goto(`${service.url}/#/pages/login/basicMess/selectSchool?areaId=41&businessId=2&compulsory=0`)
    await page.getByPlaceholder('请输入学校名称').fill('学')
    await page.waitForTimeout(2000)
    longest.push(await page.evaluate(() => window.longestFrame()))
    await close()
  }
  return [timeRow('longest frame while 3,060 schools scroll', longest, 50)]
}

export default [homeTab, laterStarts, fetchingAhead, openingPages, longList, deepStack]
