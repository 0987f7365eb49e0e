import { control, phone, service, timeRow } from '../phone.mjs'

const pages = `${service.url}/#/pages/home/answerPK`

async function battleAnswer() {
  const { page, close } = await phone('student')
  await page.goto(`${pages}/randomPK/randomPK`)
  const times = []
  for (let place = 1; place <= 5; place++) {
    await page.getByText(`${place}/ 10`).waitFor()
    await page.locator('.card button[aria-pressed]').first().click()
    times.push(
      await page.getByText('确认答题').evaluate((button) =>
        window.timeTo(
          () => button.click(),
          () => document.querySelector('.card .border-good'),
        ),
      ),
    )
  }
  await close()
  return [timeRow('an answer in a battle, tap to marked', times, 50)]
}

async function fullRoom() {
  const { page, close } = await phone('student')
  await page.goto(`${pages}/home/home`)
  await page.getByText('邀请PK', { exact: true }).click()
  await page.getByPlaceholder('请输入').fill('20')
  await page.getByText('确定').click()
  await page.getByText('等待入座').first().waitFor()
  await control('pkRobots')
  await page.getByText('等待入座').nth(9).waitFor({ state: 'detached' })
  await page.waitForTimeout(1500)
  const times = []
  for (let move = 0; move < 5; move++) {
    times.push(
      await page
        .getByText('等待入座')
        .last()
        .evaluate((seat) =>
          window.timeTo(
            () => seat.click(),
            () => !seat.isConnected,
          ),
        ),
    )
  }
  await close()
  return [timeRow('a move in a room of 40 seats', times, 50)]
}

export default [battleAnswer, fullRoom]
