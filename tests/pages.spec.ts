import { test } from './journey'

test('back in all its forms keeps pages and browser history in step, also after a reload', async ({ phone }) => {
  const { page } = phone
  await phone.open()
  await phone.press('我的')
  await phone.isOn('pages/mine/index')
  for (const address of [
    'pages/mine/order/index',
    'pages/mine/message/index',
    'pages/mine/labelSettings/labelSettings',
  ]) {
    await phone.open(address)
    await phone.isOn(address)
  }
  await phone.back()
  await phone.isOn('pages/mine/message/index')
  await page.goForward()
  await phone.isOn('pages/mine/labelSettings/labelSettings')

  await page.reload()
  await phone.pressNamed('返回')
  await phone.isOn('pages/mine/message/index')
  await phone.back()
  await phone.isOn('pages/mine/order/index')
  await phone.pressNamed('返回')
  await phone.isOn('pages/mine/index')
  await phone.press('首页')
  await phone.isOn('pages/home/index')
})

test('a text of 1 MB reaches its page and survives a reload, also below another page', async ({ phone }) => {
  const text = '题'.repeat(100000)
  await phone.open()
  await phone.open(`pages/common/richTextPage/index?type=9&content=${encodeURIComponent(text)}`)
  await phone.see(text)
  await phone.open('pages/mine/labelSettings/labelSettings')
  await phone.isOn('pages/mine/labelSettings/labelSettings')
  await phone.page.reload()
  await phone.pressNamed('返回')
  await phone.see(text)
})

test('the only page of the stack leads to the home tab', async ({ phone }) => {
  await phone.open('pages/mine/order/index')
  await phone.pressNamed('返回')
  await phone.isOn('pages/home/index')
})
