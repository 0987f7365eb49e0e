import { control, phone, service, timeRow } from '../phone.mjs'

const lesson = (id) => ({
  id,
  type: '2',
  subType: '1',
  name: `第 ${id} 讲`,
  isMember: '0',
  isCourse: '1',
  playCount: '12',
})

const chapters = Array.from({ length: 100 }, (_, chapter) => {
  const children = Array.from({ length: 30 }, (_, index) => lesson(`${chapter * 30 + index + 1}`))
  return {
    id: `c${chapter}`,
    name: `第 ${chapter + 1} 章`,
    pointList: [{ id: `f${chapter}`, type: '1', name: '课时', children }],
  }
})

async function longCourse() {
  const drawn = []
  const frames = []
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('student')
    await control('next', { path: '/home/getCourseList', reply: { success: 1, data: chapters } })
    await page.goto(`${service.url}/#/pages/home/course/detail/detail?publicCourseId=600010`)
    await page.waitForFunction(() =>
      performance.getEntriesByType('resource').some(({ name }) => name.includes('/getCourseList')),
    )
    drawn.push(
      await page.getByText('课程', { exact: true }).evaluate((tab) =>
        window.timeTo(
          () => tab.click(),
          () => document.body.textContent.includes('第 3 讲'),
        ),
      ),
    )
    frames.push(await page.evaluate(() => window.longestFrame()))
    await close()
  }
  return [
    timeRow('100 chapters of 30 lessons, all open', drawn, 1000),
    timeRow('longest frame while they scroll', frames, 50),
  ]
}

export default [longCourse]
