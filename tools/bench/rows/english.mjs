import { phone, service, timeRow } from '../phone.mjs'

async function challengeMap() {
  const { page, close } = await phone('student')
  await page.goto(`${service.url}/#/pages/home/englishBreakthrough/home/home?passedBarrierID=501`)
  await page.getByText('第 12 关').waitFor()
  await page.waitForTimeout(1500)
  const frames = []
  for (const step of [-36, 36, -36]) {
    frames.push(
      await page.locator('.page-scroll').evaluate(async (map, step) => {
        let longest = 0
        for (let frame = 0, last = performance.now(); frame < 120; frame++) {
          map.scrollTop += step
          await new Promise(requestAnimationFrame)
          longest = Math.max(longest, performance.now() - last)
          last = performance.now()
        }
        return longest
      }, step),
    )
  }
  await close()
  return [timeRow('longest frame along the challenge map', frames, 50)]
}

async function letterTiles() {
  const { page, close } = await phone('student')
  await page.goto(`${service.url}/#/pages/home/pocketWord/questionPanel/questionPanel?id=601-3&type=2&navTitle=Day`)
  const tiles = page.getByRole('group', { name: '字母' }).getByRole('button')
  await tiles.first().waitFor()
  const times = []
  for (const tile of await tiles.all()) {
    times.push(
      await tile.evaluate((tile) =>
        window.timeTo(
          () => tile.click(),
          () => tile.disabled,
        ),
      ),
    )
  }
  await close()
  return [timeRow('a letter tile, tap to drawn', times, 50)]
}

export default [challengeMap, letterTiles]
