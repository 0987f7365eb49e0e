import { control, phone, service, timeRow } from '../phone.mjs'

async function feedOf300() {
  const { page, close } = await phone('student')
  await page.goto(`${service.url}/#/pages/community/index`)
  await page.locator('article').first().waitFor()
  const scroller = page.locator('.page-scroll')
  await page.evaluate(async () => {
    const box = document.querySelector('.page-scroll')
    while (!box.textContent.includes('暂无更多数据')) {
      box.scrollTop = box.scrollHeight
      await new Promise(requestAnimationFrame)
    }
  })

  const frames = []
  const likes = []
  for (let run = 0; run < 5; run++) {
    await scroller.evaluate((box, top) => (box.scrollTop = top), run * 15000)
    await page.waitForTimeout(500)
    frames.push(await page.evaluate(() => window.longestFrame(60)))
    await page.waitForTimeout(500)
    likes.push(
      await page.evaluate(async () => {
        const like = document.querySelectorAll('[aria-label^="点赞"]')[2]
        const before = like.textContent
        performance.clearResourceTimings()
        await window.timeTo(
          () => like.click(),
          () => like.textContent !== before,
        )
        const [reply] = performance.getEntriesByType('resource').filter(({ name }) => name.includes('/postLike'))
        return performance.now() - reply.responseEnd
      }),
    )
  }
  await close()
  return [timeRow('longest frame in a feed of 300 posts', frames, 50), timeRow('a like after its reply', likes, 50)]
}

async function peopleToMention() {
  const data = Array.from({ length: 3000 }, (_, id) => ({
    id: `${id}`,
    name: `同学${id}`,
    head: '/zembrit/avatar/fox.png',
  }))
  const times = []
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('student')
    await control('next', { path: '/home/getPostUserList', reply: { success: 1, data } })
    await page.goto(`${service.url}/#/pages/community/postMessage/index`)
    await page.getByText('@ 朋友').waitFor()
    await page.waitForTimeout(2000)
    times.push(
      await page.getByText('@ 朋友').evaluate((button) =>
        window.timeTo(
          () => button.click(),
          () => document.body.textContent.includes('同学5'),
        ),
      ),
    )
    await close()
  }
  return [timeRow('opening 3,000 people to mention', times, 300)]
}

export default [feedOf300, peopleToMention]
