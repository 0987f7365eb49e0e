import { phone, service, timeRow } from '../phone.mjs'

const centre = (path) => `${service.url}/#/pages/mine/residentManagement/${path}?jgId=701`
const control = (body) => fetch(`${service.url}/_control/next`, { method: 'POST', body: JSON.stringify(body) })

async function regions() {
  const { page, close } = await phone('student')
  await control({ path: '/home/getAreaList', delay: 100 })
  await control({ path: '/home/getBusiness', delay: 100, times: 31 })
  await page.goto(`${service.url}/#/pages/mine/registrationApplication/personRegistration`)
  const time = await page.waitForFunction(() => {
    const calls = performance.getEntriesByType('resource').filter(({ name }) => /getAreaList|getBusiness/.test(name))
    return calls.length === 32 && Math.max(...calls.map(({ responseEnd }) => responseEnd)) - calls[0].startTime
  })
  const row = timeRow('the regions of a settlement form, at 100 ms a call', [await time.jsonValue()], 1000)
  await close()
  return [row]
}

async function chart() {
  const { page, close } = await phone('institution')
  const data = Array.from({ length: 90 }, (_, day) => ({ name: `${day}`, money: day * 37, count: day % 9 }))
  await control({ path: '/home/getInstitutionTotalByPay', reply: { success: 1, obj: {}, data } })
  await page.goto(centre('dataCenter/dataCenter'))
  await page.getByText('课程', { exact: true }).click()
  const time = await page.getByText('交易', { exact: true }).evaluate((tab) =>
    window.timeTo(
      () => tab.click(),
      () => document.querySelector('[aria-label="交易统计"] canvas'),
    ),
  )
  await close()
  return [timeRow('a chart of 90 days, from the tap', [time], 1000)]
}

async function orders() {
  const { page, close } = await phone('institution')
  const order = {
    status: '1',
    userName: '王子涵',
    shopName: '高等数学',
    price: '99.00',
    createTime: '2026-03-05 09:00:00',
  }
  const data = Array.from({ length: 500 }, (_, orderNo) => ({ ...order, orderNo: `${orderNo}` }))
  await control({ path: '/home/getPaymentByInstitution', reply: { success: 1, data } })
  await page.goto(centre('orderManagement/orderManagement'))
  await page.getByText('联系TA').first().waitFor()
  const frame = await page.evaluate(() => window.longestFrame())
  await close()
  return [timeRow('longest frame while 500 orders scroll', [frame], 50)]
}

export default [regions, chart, orders]
