import { control, phone, service, timeRow } from '../phone.mjs'

/** The time that scripts take in ten seconds of a page that is only looked at. */
async function scriptTime(page, devTools) {
  await devTools.send('Performance.enable')
  const read = async () =>
    (await devTools.send('Performance.getMetrics')).metrics.find(({ name }) => name === 'ScriptDuration').value
  await page.waitForTimeout(3000)
  const before = await read()
  await page.waitForTimeout(10_000)
  return ((await read()) - before) * 1000
}

async function quietPages() {
  const { page, devTools, close } = await phone('student')
  await page.goto(service.url)
  await page.waitForFunction(() => localStorage.getItem('subjectType'))
  await page.goto(`${service.url}/#/pages/home/studyRoom/selfStudy/selfStudy`)
  await page.locator('form').getByText('高等数学').waitFor()
  await page.getByPlaceholder('请输入').fill('背单词')
  await page.getByText('开始学习').click()
  const timer = await scriptTime(page, devTools)
  await page.goto(`${service.url}/#/pages/home/studyRoom/wishingWell/wishingWell`)
  const well = await scriptTime(page, devTools)
  await close()
  return [
    timeRow('script in 10 s of the focus timer', [timer], 100),
    timeRow('script in 10 s of the wishing well', [well], 100),
  ]
}

/** From the tap to the question whether to send the picture. */
async function longPoster() {
  const record = { name: '真题', createTime: '2026-03-05 08:00:00', subjectName: '高等数学', studyTime: '30' }
  const data = Array.from({ length: 200 }, (_, id) => ({ ...record, id }))
  const times = []
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('student')
    await control('next', { path: '/home/getMyTaskList', reply: { success: 1, data, count: 200 } })
    await page.goto(`${service.url}/#/pages/home/studyRoom/dataCenter/dataCenter`)
    await page.locator('#pagePoster canvas').waitFor()
    await page.waitForTimeout(2000)
    times.push(
      await page.getByText('立即分享').evaluate((button) =>
        window.timeTo(
          () => button.click(),
          () => document.body.textContent.includes('发送给朋友'),
        ),
      ),
    )
    await close()
  }
  return [timeRow('a poster of 200 records', times, 3000)]
}

export default [quietPages, longPoster]
