import { phone, service, timeRow } from '../phone.mjs'

/** From the tap on a button with this text until something that the selector names is drawn. */
const timeTap = ([text, selector]) =>
  window.timeTo(
    () => [...document.querySelectorAll('button')].findLast((button) => button.textContent.includes(text)).click(),
    () => document.querySelector(selector),
  )

async function mineTab() {
  const tab = []
  const regions = []
  for (let run = 0; run < 5; run++) {
    const { page, close } = await phone('member')
    await page.goto(service.url)
    await page.waitForTimeout(3000)
    tab.push(await page.evaluate(timeTap, ['我的', '[aria-label="我的服务"]']))
    await page.goto(`${service.url}/#/pages/mine/shippingAddress/detail/detail?type=add`)
    await page.waitForTimeout(1500)
    regions.push(await page.evaluate(timeTap, ['所在地区', '.van-picker-column__item']))
    await close()
  }
  return [
    timeRow('opening the mine tab for the first time', tab, 150),
    timeRow('opening the region picker', regions, 150),
  ]
}

export default [mineTab]
