import { control, phone, service, timeRow } from '../phone.mjs'

const centre = (path) => `${service.url}/#/pages/mine/residentManagement/${path}?jgId=701`

/** The row for what `measure` times on a page, with three new phones. */
async function rowOfThree(what, aim, account, measure) {
  const times = []
  for (let run = 0; run < 3; run++) {
    const { page, close } = await phone(account)
    times.push(await measure(page))
    await close()
  }
  return [timeRow(what, times, aim)]
}

async function timeRegions(page) {
  await control('next', { path: '/home/getAreaList', delay: 100 })
  await control('next', { path: '/home/getBusiness', delay: 100, times: 31 })
  await page.goto(`${service.url}/#/pages/mine/registrationApplication/personRegistration`)
  const time = await page.waitForFunction(() => {
    const calls = performance.getEntriesByType('resource').filter(({ name }) => /getAreaList|getBusiness/.test(name))
    return calls.length === 32 && Math.max(...calls.map(({ responseEnd }) => responseEnd)) - calls[0].startTime
  })
  return time.jsonValue()
}

async function timeChart(page) {
  const data = Array.from({ length: 90 }, (_, day) => ({ name: `${day}`, money: day * 37, count: day % 9 }))
  await control('next', { path: '/home/getInstitutionTotalByPay', reply: { success: 1, obj: {}, data } })
  await page.goto(centre('dataCenter/dataCenter'))
  await page.getByText('课程', { exact: true }).click()
  return page.getByText('交易', { exact: true }).evaluate((tab) =>
    window.timeTo(
      () => tab.click(),
      () => document.querySelector('[aria-label="交易统计"] canvas'),
    ),
  )
}

async function timeOrders(page) {
  const order = {
    status: '1',
    userName: '王子涵',
    shopName: '高等数学',
    price: '99.00',
    createTime: '2026-03-05 09:00:00',
  }
  const data = Array.from({ length: 500 }, (_, orderNo) => ({ ...order, orderNo: `${orderNo}` }))
  await control('next', { path: '/home/getPaymentByInstitution', reply: { success: 1, data } })
  await page.goto(centre('orderManagement/orderManagement'))
  await page.getByText('联系TA').first().waitFor()
  return page.evaluate(() => window.longestFrame())
}

const regions = () => rowOfThree('the regions of a settlement form, at 100 ms a call', 1000, 'student', timeRegions)
const chart = () => rowOfThree('a chart of 90 days, from the tap', 1000, 'institution', timeChart)
const orders = () => rowOfThree('longest frame while 500 orders scroll', 50, 'institution', timeOrders)

export default [regions, chart, orders]
