import type { Locator } from '@playwright/test'
import { writeAddress } from '../src/framework/address'
import { expect, test } from './journey'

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
  const essay = { path: 'pages/home/essayMaterials/detail/detail', query: { detail: { content: text } } }
  await phone.open(writeAddress(essay).slice(1))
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

test('on a phone with a home bar a page ends above it, and a foot or a sheet reaches behind it, but not beside the camera', async ({
  phone,
}) => {
  const { page } = phone
  const screen = await page.context().newCDPSession(page)
  await screen.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: 34 } })
  const roomBelow = (thing: Locator) =>
    thing.evaluate((one) => Math.round(innerHeight - one.getBoundingClientRect().bottom))
  const toEnd = () => phone.front.locator('.page-scroll').evaluate((box) => box.scrollTo(0, box.scrollHeight))
  await phone.signIn('student')

  await phone.open('pages/mine/setting/index')
  await phone.see('注销')
  await toEnd()
  expect(await roomBelow(phone.find('注销'))).toBeGreaterThanOrEqual(34)

  await phone.open('pages/mine/shippingAddress/detail/detail')
  await phone.press('所在地区')
  await phone.see('北京市')
  await phone.atRest()
  for (const ground of [phone.front.locator('.page-foot'), phone.front.locator('.van-popup > section')]) {
    expect(await roomBelow(ground)).toBe(0)
    expect(await roomBelow(ground.getByText('确定'))).toBeGreaterThanOrEqual(34)
  }

  await screen.send('Emulation.setSafeAreaInsetsOverride', { insets: { left: 59, right: 59 } })
  await page.setViewportSize({ width: 812, height: 375 })
  const sheet = phone.front.locator('.van-popup > section')
  await expect.poll(() => sheet.boundingBox()).toMatchObject({ x: 59, width: 694 })

  // A keyboard leaves a small phone wider than high. When it closes, the ground shows below the page for a moment.
  await page.setViewportSize({ width: 360, height: 340 })
  await expect(page.locator('html')).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)')
})

test('the ground behind an open sheet is no button without a name', async ({ phone }) => {
  await phone.signIn('student')
  for (const [address, opener] of [
    ['pages/mine/shippingAddress/detail/detail', '所在地区'],
    ['pages/question/simulatedExam/index/index', '全部'],
  ]) {
    await phone.open(address)
    await phone.press(opener)
    await phone.page.getByRole('dialog').waitFor()
    await expect(phone.page.getByRole('button', { name: /^$/ })).toHaveCount(0)
  }
})

test('the keyboard leaves the field and the line being written in sight, above the buttons of the form', async ({
  phone,
}) => {
  await phone.signIn('teacher')
  for (const [address, placeholder, text] of [
    ['pages/mine/teacherLiveClass/addCourse/addCourse', '请输入课程简介', ''],
    ['pages/mine/suggestion/index', '请详细描述你的问题和意见（图片选填）', '一行\n'.repeat(20)],
  ]) {
    await phone.page.setViewportSize({ width: 375, height: 812 })
    await phone.open(address)
    const field = phone.front.getByPlaceholder(placeholder)
    await phone.tap(field)
    await phone.page.setViewportSize({ width: 375, height: 440 })
    await phone.page.keyboard.type(text)
    await expect(async () => {
      const [{ y, height }, foot] = [
        (await field.boundingBox())!,
        (await phone.front.locator('.page-foot').boundingBox())!,
      ]
      expect(y + height).toBeLessThanOrEqual(foot.y)
      expect(foot.y + foot.height).toBeLessThanOrEqual(440)
    }).toPass({ timeout: 10000 })
  }
})

test('a search puts the keyboard away and is made once', async ({ phone }) => {
  await phone.signIn('supervisor')
  for (const [address, call, before] of [
    ['pages/home/search/search', 'getSubsectionList', 0],
    ['pages/message/index/index', 'getMyChatList', 1],
    ['pages/home/collegeSelection/list/list', 'getChooseSchoolList', 1],
    ['pages/mine/myCourse/myCourse', 'getMyOpenClass', 1],
    ['pages/task/home/index', 'getMissionList', 1],
  ] as const) {
    await phone.open(address)
    await expect.poll(() => phone.sent(call)).toHaveLength(before)
    await phone.answered()
    const field = phone.front.getByRole('search').getByRole('textbox')
    await field.fill('云山')
    await field.press('Enter')
    await expect(field).not.toBeFocused()
    await phone.answered()
    expect(await phone.sent(call), address).toHaveLength(before + 1)
  }
})

test('a tap right after a swipe counts: on the next question, on what a row uncovers, on the page below', async ({
  phone,
}) => {
  await phone.signIn('student')
  const swipeAndTap = async (x: number, across: number, text: string) => {
    await phone.answered()
    await phone.swipe({ x, y: 300 }, across)
    await phone.find(text).tap()
  }
  await phone.open('pages/question/practice/index?type=practice')
  await swipeAndTap(320, -280, '答题卡')
  await phone.see(/^已答/)
  await phone.open('pages/message/index/index')
  await swipeAndTap(320, -200, '删除')
  await phone.press('取消')
  await phone.open('pages/mine/order/index')
  await swipeAndTap(5, 300, '我的')
  await phone.see('我的订单')
})

test('a thumb that scrolls along the edge closes no page, and a sheet drawn down reloads no list', async ({
  phone,
}) => {
  await phone.signIn('student')
  await phone.open('pages/home/studyRoom/studyRoomList/studyRoomList')
  await phone.answered()
  await phone.swipe({ x: 5, y: 600 }, 180, -300)
  const pull = async (y: number) => {
    await phone.swipe({ x: 150, y }, 0, 150)
    await phone.answered()
    return (await phone.sent('getStudyRoomList')).length
  }
  await phone.press('专升本冲刺营')
  await phone.see('确认加入')
  expect(await pull((await phone.find('加入自习室').boundingBox())!.y)).toBe(1)
  await phone.back()
  expect(await pull(300)).toBe(2)
})

test('a short list is drawn down from below it, too', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/mine/order/index')
  await phone.answered()
  await phone.swipe({ x: 200, y: 600 }, 0, 150)
  await phone.answered()
  expect(await phone.sent('getMyOrderList')).toHaveLength(2)
})

test('a page that is drawn aside by its edge closes, unless a push or a battle comes between', async ({
  phone,
  anotherPhone,
}) => {
  const finger = await phone.page.context().newCDPSession(phone.page)
  async function drawAside(meanwhile: () => Promise<unknown>): Promise<void> {
    await phone.answered()
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 5, y: 400 }] })
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: 200, y: 400 }] })
    await expect(phone.front).toHaveCSS('transform', /195/)
    await meanwhile()
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
    await phone.atRest()
  }
  await phone.signIn('student')
  await phone.open()
  await phone.press('答题PK')
  await phone.see('随机PK')

  await drawAside(async () => {
    await phone.open('pages/mine/order/index')
    await phone.see('我的订单')
  })
  await phone.isOn('pages/mine/order/index')
  await drawAside(async () => {})
  await phone.isOn('pages/home/answerPK/home/home')
  await expect(phone.front).toHaveCSS('transform', 'none')

  const waitingRoom = 'pages/home/answerPK/randomPK/randomPK?pkWaitStart=80&pkWaitEnd=80'
  await phone.open(waitingRoom)
  await expect(phone.front).toHaveAttribute('data-page', /randomPK/)
  await drawAside(async () => {
    const friend = await anotherPhone()
    await friend.signIn('friend', { subjectType: '101' })
    await friend.open(waitingRoom)
    await expect(phone.front.getByRole('img', { name: /^比分/ })).toBeVisible({ timeout: 30000 })
  })
  await expect(phone.front).toHaveCSS('transform', 'none')
  await phone.pressNamed('返回')
  await phone.see(/^确认退出答题吗/)
})
