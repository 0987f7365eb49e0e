import { phone, service, timeRow } from '../phone.mjs'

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
    timeRow('first of 300 questions after the reply', drawn, 500),
    timeRow('answering a question in a paper of 300', marked, 50),
  ]
}

export default [paperOf300]
