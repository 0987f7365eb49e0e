import { control, phone, service, timeRow } from '../phone.mjs'

async function largeSchool() {
  await control('largeSchool')
  const times = { chooser: [], calendar: [], search: [], frame: [] }
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone('supervisor')
    const open = async (address) => {
      await page.goto(`${service.url}/#/${address}`)
      await page.waitForTimeout(2500)
    }
    const timeToNames = (button) =>
      page.getByText(button).evaluate((button) =>
        window.timeTo(
          () => button.click(),
          () => button.closest('.page').querySelector('.van-popup')?.textContent.includes('何小北'),
        ),
      )
    await open('pages/home/index') // which learns who the user is
    await open('pages/task/home/index')
    times.chooser.push(await timeToNames('全部参与人'))

    await open('pages/task/home/wordCalendar/wordCalendar')
    times.calendar.push(await timeToNames('请选择用户'))
    await page.waitForTimeout(500)
    times.search.push(
      await page.getByPlaceholder('搜索用户').evaluate((field) =>
        window.timeTo(
          () => {
            field.value = '陈'
            field.dispatchEvent(new Event('input'))
          },
          () => /^[^何]*陈/.test(field.closest('.van-popup').textContent),
        ),
      ),
    )

    await open('pages/task/home/nodeDetail/nodeDetail?pointId=8291')
    times.frame.push(await page.evaluate(() => window.longestFrame()))
    await close()
  }
  await control('reset')
  return [
    timeRow('opening 3,000 names to filter tasks by', times.chooser, 300),
    timeRow('opening 3,000 names in the work calendar', times.calendar, 300),
    timeRow('searching these names', times.search, 50),
    timeRow('longest frame in a node of 300 submissions', times.frame, 50),
  ]
}

export default [largeSchool]
