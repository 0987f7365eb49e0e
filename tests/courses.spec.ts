import { expect, test, type Phone } from './journey'
import { signInByTaps } from './steps'

const coursePath = 'pages/home/course/detail/detail'
const course = (id: string) => `${coursePath}?publicCourseId=${id}`
const screenshot = 'public/static/images/logo.png'

const video = (phone: Phone) => phone.front.locator('.lesson-player video')
const done = (phone: Phone, operation: 'capture' | 'share') =>
  phone.page.evaluate((name) => window.zembritPhone?.done?.[name], operation)

/** Waits until a lesson has played for the given seconds. */
async function watch(phone: Phone, lessonId: string, seconds = 0.1): Promise<void> {
  await expect(video(phone)).toHaveAttribute('src', new RegExp(lessonId))
  await expect
    .poll(() => video(phone).evaluate(({ currentTime }: HTMLVideoElement) => currentTime))
    .toBeGreaterThan(seconds)
}

async function chooseScreenshots(phone: Phone): Promise<void> {
  await phone.pressNamed('立即提现')
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.pressNamed('添加图片')
  await (await chooser).setFiles([screenshot, screenshot])
  await expect(phone.page.getByLabel('删除')).toHaveCount(2)
}

async function pay(phone: Phone): Promise<void> {
  await phone.press('立即支付')
  await phone.press('确定')
  await phone.press('确认支付')
  await phone.isOn('pages/mine/index')
}

const record = (phone: Phone, isRecorded: boolean) =>
  phone.page.evaluate((isRecorded) => {
    window.zembritPhone = { ...window.zembritPhone, isRecorded }
    dispatchEvent(new Event('screenrecording'))
  }, isRecorded)

test('a locked lesson plays once its course is paid for with a coupon', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(course('600010'))
  await phone.press('课程')
  await phone.press('第 3 讲 典型例题')
  await phone.see('请先点击【立即购买】即可观看~')
  expect(await phone.sent('addOpenClassPlayCount')).toEqual([])

  await phone.press('立即购买')
  await phone.answered()
  await phone.press('优惠券')
  await phone.press('新同学课程券')
  await phone.press('确定')
  await phone.see('￥89')
  await pay(phone)
  expect(await phone.sent('wxPay')).toEqual([
    { memberId: '600010', payType: '2', couponId: '901', groupNum: '', groupId: '' },
  ])

  await phone.open('pages/mine/myCourse/myCourse')
  await phone.press('高等数学 · 极限与连续')
  await phone.press('已购买')
  await phone.press('第 3 讲 典型例题')
  await watch(phone, '60001003')
  await expect.poll(() => phone.sent('addOpenClassPlayCount')).toEqual([{ id: '60001003' }])
})

test('a course with a very long introduction reaches the order page, and a cancelled payment is tracked', async ({
  phone,
}) => {
  const obj = {
    id: '600010',
    title: '长课 100%',
    money: '99.00',
    isSign: '0',
    content: '<p>简介 & 100%</p>'.repeat(10000),
  }
  await phone.control('next', { path: '/home/getOpenClassById', reply: { success: 1, obj } })
  await phone.signIn('student')
  await phone.open(course('600010'))
  await phone.press('立即购买')
  await phone.isOn('pages/home/course/confirmOrder/confirmOrder')
  await phone.page.reload()
  await phone.see('长课 100%')
  await phone.press('立即支付')
  await phone.press('确定')
  await phone.see('确认支付')
  await phone.press('取消')
  await phone.see('已取消支付')
  await expect.poll(() => phone.sent('addTrack')).toEqual([{ type: 'B', relationId: '600010' }])
})

test('a free course is signed up for, reviewed and the review deleted', async ({ phone }) => {
  await phone.signIn('friend')
  await phone.open(course('600011'))
  await phone.press('立即报名')
  await phone.press('确定')
  await phone.press('已报名')
  await phone.press('第 5 讲 易错点辨析')
  await watch(phone, '60001105')

  await phone.pressNamed('写评价')
  await phone.press('提交评价')
  await phone.see('请输入评价内容~')
  await phone.pressNamed('4 星')
  await phone.pressNamed('4 星')
  await phone.type('说点什么吧', '<b>很有用</b>')
  await phone.press('提交评价')
  await phone.tap(phone.page.getByRole('navigation').getByText('评价'))
  await phone.see('<b>很有用</b>')
  expect(await phone.sent('addOpenClassApply')).toEqual([{ classId: '600011', content: '<b>很有用</b>', score: '3' }])
  await phone.tap(phone.page.locator('article', { hasText: '很有用' }).getByLabel('删除'))
  await phone.press('确定')
  await phone.dontSee('<b>很有用</b>')
})

test('watched time is reported under each of two lessons, and folders and place outlast the reload', async ({
  phone,
}) => {
  await phone.signIn('student')
  await phone.open(course('600023'))
  await phone.press('课程')
  await phone.tap(phone.page.getByText('强化训练').first())
  await phone.dontSee('第 3 讲 典型例题')
  await phone.press('第 8 讲 核心概念精讲')
  await watch(phone, '60002308', 1.2)

  const next = phone.find('第 11 讲 易错点辨析')
  await phone.page.locator('.page-scroll').evaluate((box) => box.scrollTo(0, 700))
  const place = await next.boundingBox()
  await phone.tap(next)
  await watch(phone, '60002311', 1.2)
  await phone.answered()
  expect(await next.boundingBox()).toEqual(place)
  await expect(video(phone)).toBeInViewport()
  await phone.dontSee('第 3 讲 典型例题')

  await phone.pressNamed('返回')
  const reported = async () => (await phone.sent('addSubsectionTime')).map(({ subsectionId }) => subsectionId)
  await expect.poll(reported).toEqual(['60002308', '60002311'])
})

test('a recording stops a lesson, and capture stays blocked until the last guarded page closes', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/home/course/singlePoint/singlePoint?subsectionId=60001001')
  await phone.press('课程')
  await phone.press('去学习')
  await phone.isOn(coursePath)
  await phone.press('课程')
  await phone.press('第 2 讲 核心概念精讲')
  await watch(phone, '60001002')
  await phone.press('倍速')
  await phone.press('2x')
  await phone.see('此项是会员特权，请先购买会员~')

  await record(phone, true)
  await phone.see('检测到您正在录屏，请停止录屏后再继续观看。')
  await expect(video(phone)).toHaveJSProperty('paused', true)
  await phone.press('第 1 讲 导学与考情')
  await phone.answered()
  expect(await phone.sent('addOpenClassPlayCount')).toEqual([{ id: '60001002' }])
  await record(phone, false)

  await phone.back()
  await watch(phone, '60001001')
  await phone.page.evaluate(() => {
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true })
      Object.defineProperty(document, 'hidden', { value: state === 'hidden', configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }
  })
  await phone.answered()
  expect(await done(phone, 'capture')).toBe(false)
  await phone.pressNamed('返回')
  await expect.poll(() => done(phone, 'capture')).toBe(true)
})

test('a lesson goes on from where its line broke, and one without a video ends the one before', async ({ phone }) => {
  await phone.page.route('**/getCourseList*', async (route) => {
    const json = await (await route.fetch()).json()
    json.data[0].pointList[1].url = null
    await route.fulfill({ json })
  })
  await phone.signIn('student')
  await phone.open(course('600023'))
  await phone.press('课程')
  await phone.press('第 1 讲 导学与考情')
  await watch(phone, '60002301')
  await video(phone).evaluate((one: HTMLVideoElement) => (one.currentTime = 20))
  await phone.see(/^00:2\d$/)
  await video(phone).dispatchEvent('error')
  await phone.press('重试')
  await phone.pressNamed('暂停')
  await watch(phone, '60002301', 19)

  await phone.press('第 2 讲 核心概念精讲')
  await phone.see('暂无可播放的视频')
  await expect(video(phone)).toHaveCount(0)
})

test('a lesson on a phone turned sideways ends above the buttons of its page, which would hide its controls', async ({
  phone,
}) => {
  await phone.page.setViewportSize({ width: 812, height: 375 })
  await phone.signIn('student')
  for (const address of [
    `${course('600010')}&videoUrl=/zembrit/video/clip.mp4`,
    'pages/home/course/singlePoint/singlePoint?subsectionId=60001001',
  ]) {
    await phone.open(address)
    await phone.answered()
    const lesson = (await video(phone).boundingBox())!
    const buttons = (await phone.front.locator('.page-foot').boundingBox())!
    expect(lesson.y + lesson.height).toBeLessThanOrEqual(buttons.y)
  }
})

test('a link to the chapter list opens no paid lesson, whatever it claims', async ({ phone, anotherPhone }) => {
  const link = 'pages/home/course/point/point?classId=600010&isSign=1'
  await phone.open(link)
  await phone.press('第一章 基础入门')
  await phone.press('第 3 讲 典型例题')
  await phone.press('确定')
  await phone.isOn('pages/login/login')
  await signInByTaps(phone, 'friend')
  await phone.isOn('pages/home/course/point/point')

  const student = await anotherPhone()
  await student.signIn('student')
  await student.open(link)
  await student.press('第一章 基础入门')
  await student.press('第 3 讲 典型例题')
  await student.see('请先点击【立即购买】即可观看~')

  await student.open('pages/home/course/point/point?classId=600023')
  await student.answered()
  await student.press('第一章 基础入门')
  await student.press('第 3 讲 典型例题')
  await watch(student, '60002303')
})

test('courseware is previewed and downloaded, and a refused conversion leaves no overlay', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(course('600011'))
  await phone.press('课程')
  await phone.answered()
  // The lower edge of a lesson's name is the name's, also right above the button.
  const lesson = phone.front.getByRole('article').filter({ hasText: '第 2 讲' })
  const button = (await lesson.getByText('课件').boundingBox())!
  const name = (await lesson.getByRole('heading').boundingBox())!
  await phone.page.mouse.click(button.x + button.width / 2, name.y + name.height - 2)
  await watch(phone, '60001102')
  await phone.press('课件')
  await phone.control('next', { path: '/file/fileView', reply: { code: 1, msg: '转换失败' } })
  await phone.press('预览')
  await phone.see('转换失败')
  await phone.press('重新加载')
  await expect(phone.page.frameLocator('iframe').getByText('Zembrit 林小满')).toBeVisible()
  await phone.dontSee('预览中...')
  await phone.back()
  await phone.see('100%')

  const download = phone.page.waitForResponse(/\/files\/documents\//)
  await phone.press('下载')
  expect((await download).headers()['content-type']).toBe('application/pdf')
})

test('the time spent on a document is reported once, and only if it has come to show', async ({ phone }) => {
  const preview = (id: string) => `pages/home/course/priviewFile/priviewFile?url=${phone.url}/a.pdf&type=1&id=${id}`
  await phone.signIn('student')
  await phone.open('pages/mine/myCourse/myCourse')
  await phone.see('我的课程')
  await phone.control('next', { path: '/file/fileView', delay: 3000 })
  await phone.open(preview('left'))
  await phone.see('预览中...')
  await phone.back()
  await phone.isOn('pages/mine/myCourse/myCourse')
  await phone.dontSee('预览中...')

  await phone.open(preview('read'))
  await phone.see('预览中...')
  await phone.dontSee('预览中...')
  await phone.page.clock.setFixedTime(Date.now() + 95400)
  await phone.back()
  await expect
    .poll(() => phone.sent('addTrack'))
    .toEqual([{ type: 'A', relationId: 'read', time: expect.stringMatching(/^9\d$/) }])
})

test('a lesson code and a schedule lead to their lessons, and unknown ones say so', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/home/course/qcodeDetail/qcodeDetail?qrcodeDetailId=L2026')
  await phone.see('本讲你将学到')
  await phone.pressNamed('写评价')
  await phone.type('说点什么吧', '好')
  await phone.press('提交评价')
  await phone.see('评论成功~')
  expect(await phone.sent('addSubsectionApply')).toEqual([{ qrcodeDetailId: '60001002', content: '好', score: '0' }])

  const schedule = 'pages/home/course/qcodeCourseScheduling/qcodeCourseScheduling?qcodeCourseSchedulingId='
  await phone.open(`${schedule}S2026`)
  await phone.press('第 3 讲 典型例题')
  await phone.see('此课时需要购买相应课程后观看~')
  await phone.open(`${schedule}gone`)
  await phone.see('课表不存在或已失效')
  await phone.press('确定')
  await phone.tap(phone.front.getByPlaceholder('关键词搜索'))
  await phone.page.keyboard.press('Enter')
  await phone.see('课表不存在或已失效')
})

test('two phones buy a course as a group', async ({ phone, anotherPhone }) => {
  await phone.signIn('student')
  await phone.open(course('600012'))
  await phone.press('发起拼团')
  await phone.press('2人团')
  await phone.press('确定')
  await phone.see('￥349.00')
  await pay(phone)
  await phone.open(course('600012'))
  await phone.press('拼团中')
  await phone.see(/仅剩\s*1\s*人/)
  await phone.press('邀请好友参团')
  await phone.press('发送给朋友')
  await expect.poll(() => done(phone, 'share')).toBeTruthy()
  const { href } = (await done(phone, 'share')) as { href: string }

  const friend = await anotherPhone()
  await friend.signIn('friend')
  await friend.open(href.split('/#/')[1])
  await friend.press('立即参团')
  await friend.press('支付宝支付')
  await pay(friend)
  expect(await phone.sent('aliPay')).toMatchObject([{ groupNum: '', groupId: href.split('ptGroupId=')[1] }])

  await phone.back()
  await phone.see('已购买')
  await friend.open(course('600012'))
  await friend.see('已购买')
})

test('a bargain goes from binding WeChat to its claim', async ({ phone, anotherPhone }) => {
  await phone.signIn('student')
  await phone.open(course('600014'))
  await phone.press('发起砍价')
  await phone.press('确定')
  await phone.see('您还未绑定微信号，是否去绑定~')
  await phone.press('确定')
  await phone.press('允许')
  await phone.see('找好友砍一刀')
  const address = phone.page.url().split('/#/')[1]

  const friend = await anotherPhone()
  await friend.signIn('friend')
  await friend.open(address)
  for (const outcome of ['恭喜您，一共砍了47.00元', '您已经帮忙砍过了~']) {
    await friend.answered()
    await friend.press('立即砍价')
    await friend.press('确定')
    await friend.see(outcome)
  }
  for (const userId of ['member', 'teacher']) await phone.control('cut', { id: address.split('=')[1], userId })

  await phone.back()
  await phone.press('砍价成功')
  await chooseScreenshots(phone)
  await phone.control('next', { path: '/home/addWithdrawal', reply: { success: 1 } })
  await phone.press('提交')
  await phone.see('提交失败，请重试')
  await phone.control('next', { path: '/home/addWithdrawal', reply: { success: 0, msg: '系统繁忙~' } })
  await phone.press('提交')
  await phone.see('系统繁忙~')
  // It closes the notice, not the popup below.
  await phone.back()
  await phone.dontSee('系统繁忙~')
  await phone.control('next', { path: '/home/addWithdrawalImg', reply: { code: 1, msg: '图片太大' } })
  await phone.press('提交')
  await phone.see('上传失败：图片太大')
  await phone.press('提交')
  await phone.see('提交成功')
  expect(await phone.sent('addWithdrawal')).toHaveLength(3)
  expect(await phone.sent('addWithdrawalImg')).toHaveLength(3)
})

test('a claim on its way keeps its popup, and no page that a push opens above it', async ({ phone }) => {
  for (const userId of ['student', 'teacher']) await phone.control('cut', { id: '8101', userId })
  await phone.signIn('friend')
  await phone.open('pages/home/course/InitiateBargaining/InitiateBargaining?bargainingOrderId=8101')
  await chooseScreenshots(phone)
  const release = await phone.hold('/home/addWithdrawal')
  await phone.control('next', { path: '/home/addWithdrawal', reply: { code: 1, msg: '系统繁忙~' } })
  await phone.press('提交')
  await phone.see('提交中')

  await phone.control('push', { userId: 'friend', payload: { otherId: '999' }, tap: true })
  await phone.see('你已不在该群聊中~')
  await phone.back()
  await phone.dontSee('你已不在该群聊中~')
  await phone.control('push', { userId: 'friend', payload: { otherId: 'member', type: '1' }, tap: true })
  await phone.isOn('pages/message/privateChat/privateChat')
  await phone.back()
  await phone.isOn('pages/home/course/InitiateBargaining/InitiateBargaining')
  await phone.back()
  release()
  await phone.see('系统繁忙~')
  await phone.press('提交')
  await phone.see('提交成功')
})

test("a friend's bargain for a member card leads to one's own, which ends in a card", async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/home/memberBargaining/memberBargaining?bargainingOrderIdMember=8201')
  await phone.press('立即砍价')
  await phone.press('确定')
  await phone.see('已砍66.7%')
  await phone.press('我也要参与')
  await phone.press('确定')
  await phone.see('已砍0.0%')
  const id = phone.page.url().split('=')[1]
  for (const userId of ['friend', 'member', 'teacher']) await phone.control('cut', { id, userId })
  await phone.back()
  await phone.press('我也要参与')
  const cards = phone.page.waitForResponse(/getMyMemberCarList/)
  await phone.press('去使用')
  expect((await (await cards).json()).data[0]).toMatchObject({ type: '3', status: '0' })
})
