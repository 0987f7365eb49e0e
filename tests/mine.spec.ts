import { pickPictures, scanCode } from './album'
import { expect, test, type Phone } from './journey'
import { signInByTaps } from './steps'

const tab = 'pages/mine/index'
const refusal = { code: 1, msg: '系统繁忙' }

const switchNamed = (phone: Phone, name: string) => phone.page.getByRole('switch', { name })
const confirmRegion = (phone: Phone) => phone.tap(phone.page.getByRole('dialog').getByText('确定'))

test('a newcomer finds the way from the first start to being signed in', async ({ phone }) => {
  await phone.open()
  await phone.press('我的')
  await phone.see('登录享受更多权益')
  await phone.answered()
  expect(await phone.calls('/home/getTeacherTodo')).toEqual([])
  await phone.press('未登录')
  await signInByTaps(phone, 'student')
  await phone.isOn('pages/home/index')
  await phone.press('我的')
  await phone.see('林小满')
  await phone.see('13800000001')
})

test('each kind of user has the entries of that kind', async ({ phone }) => {
  const kinds: [record: object, entries: string][] = [
    [{}, '入驻申请 纠错记录'],
    [{ isTeacher: '1' }, '入驻申请 纠错审核'],
    [{ settledStatus: '2' }, '入驻方管理 入驻申请 纠错记录'],
    [{ settledType: '2' }, '入驻方管理 纠错记录'],
    [{ sysUserId: '9', isDormitoryData: '1' }, '入驻申请 纠错记录 任务管理 查寝数据'],
    [{ sysUserId: '9', employeeAuth: '1', isDormitory: '1' }, '入驻申请 纠错记录 任务管理 查寝 员工档案'],
    [{ employeeId: '5' }, '入驻申请 纠错记录'],
    [{ isMember: '1', memberName: '体验会员', endTime: null }, '入驻申请 纠错记录'],
  ]
  const special = phone.page.getByText(/^(入驻方管理|入驻申请|纠错记录|纠错审核|任务管理|查寝|查寝数据|员工档案)$/)
  await phone.signIn('student', { accoutInstitutionId: '1' })
  await phone.open(tab)
  for (const [record, entries] of kinds) {
    await phone.pressNamed('设置')
    await phone.answered()
    await phone.control('next', { path: '/home/getUser', reply: { obj: { id: 'student', name: '同学', ...record } } })
    await phone.back()
    await expect(special).toHaveText(entries.split(' '))
  }
  await phone.see('体验会员')
  await phone.dontSee(/到期/)
  await expect.poll(() => phone.kept('jgId')).toBe('1')
})

test('a scanned code opens a page of the app, and nothing else', async ({ phone }) => {
  const unsupported = '抱歉呀，当前二维码不在支持范围内~'
  await phone.signIn('student')
  await phone.open(tab)
  for (const text of ['pages/mine/order/index', 'https://example.com/#/constructor']) {
    await scanCode(phone, text)
    await phone.see(unsupported)
    await phone.isOn(tab)
  }
  await scanCode(phone, '/zembrit/#/pages/mine/correctApprove/index?type=student')
  await phone.see('我觉得 B 选项也是对的。')
  await phone.back()
  await scanCode(phone, '/zembrit/#/pages/home/index')
  await phone.isOn('pages/home/index')
})

test('back closes a picture over the tab with which the app began, and leaves only after that', async ({ phone }) => {
  const picture = phone.page.locator('.van-image-preview')
  await phone.open(tab)
  for (const close of [() => phone.back(), () => phone.atRest().then(() => picture.tap()), () => phone.page.reload()]) {
    await phone.press('公众号')
    await expect(picture).toBeVisible()
    await close()
    await expect(picture).toBeHidden()
    await phone.answered()
    await phone.see('未登录')
  }
  await phone.back()
  await expect(phone.page).toHaveURL('about:blank')
})

test('every entry of the tab leads to its page', async ({ phone }) => {
  test.slow()
  await phone.signIn('teacher')
  await phone.open(tab)
  const entries = '帖子 关注 粉丝 学习时长 全部 会员卡 实时课堂 邀请有礼 优惠券 入驻申请 我的订单 提现 我的直播课'
  for (const entry of entries.split(' ')) {
    await phone.press(entry)
    await expect(phone.page).not.toHaveURL(new RegExp(tab))
    await phone.answered()
    await expect(phone.front.locator('.page-scroll')).toHaveText(/\S/)
    await phone.back()
    await phone.isOn(tab)
  }
})

test('after a new password and signing out, nothing of the user stays for the next one', async ({ phone }) => {
  test.slow()
  const sockets: string[] = []
  phone.page.on('websocket', (socket) => sockets.push(socket.url()))
  await phone.control('next', { path: '/home/getReadCount', times: 9, reply: { success: 1, count: 77 } })
  await phone.signIn('teacher')
  await phone.open(tab)
  await phone.see('77')
  await phone.pressNamed('设置')
  for (const password of ['12345678', 'new-pass']) {
    await phone.press('修改密码')
    await expect(phone.page.getByPlaceholder('请输入')).toHaveAttribute('type', 'password')
    await phone.type('请输入', password)
    await phone.press('确定')
    await phone.see(password === 'new-pass' ? '确定要修改密码吗？' : '密码必须包含数字、字母、特殊字符中的至少两种')
  }
  await phone.press('确定')
  await phone.see('密码修改成功')

  const pushesOf = async () => {
    const told = (await phone.calls('/home/editUser')).filter(({ args }) => 'cids' in args).at(-1)
    return `${told?.userId}: ${told?.args.cids}`
  }
  await phone.control('expire', { userId: 'teacher' })
  await phone.press('退出登录')
  await phone.press('确定')
  await phone.isOn('pages/login/login')
  await phone.answered()
  await phone.dontSee('再看看')
  await expect.poll(pushesOf).toBe('teacher: ')
  await expect.poll(() => sockets.at(-1)).toMatch(/websocket\/$/)
  await phone.control('next', { path: '/home/getUser', delay: 1000 })
  await phone.back()
  await phone.see('未登录')
  for (const former of ['苏老师', '纠错审核', '77']) await phone.dontSee(former)

  await phone.press('未登录')
  await signInByTaps(phone, 'teacher')
  await phone.see('账号或密码错误~')
  await phone.page.getByLabel('账号', { exact: true }).fill('friend')
  await phone.page.getByLabel('密码', { exact: true }).press('Enter')
  await phone.isOn('pages/home/index')
  await expect.poll(pushesOf).toMatch(/^friend: browser-/)
  await phone.press('我的')
  await phone.see('陈一鸣')
  await phone.dontSee('纠错审核')
  await expect.poll(() => sockets.at(-1)).toMatch(/websocket\/friend$/)
})

test('a switch waits for the record, and returns when the service refuses', async ({ phone }) => {
  await phone.signIn('member')
  await phone.open('pages/mine/setting/index')
  await phone.answered()
  const showRecord = await phone.hold('/home/getUser')
  await phone.press('隐私设置')
  const fans = switchNamed(phone, '是否允许别人查看我的粉丝')
  await expect(fans).toHaveClass(/disabled/)
  showRecord()
  await expect(fans).toBeChecked()

  for (const script of [{ reply: refusal }, { reply: { success: 0, msg: '暂时不能修改' } }, { drop: true }]) {
    const release = await phone.hold('/home/editUser')
    await phone.control('next', { path: '/home/editUser', ...script })
    await phone.tap(fans)
    await expect(fans).not.toBeChecked()
    release()
    if (script.reply && 'success' in script.reply) await phone.press('确定')
    await expect(fans).toBeChecked()
  }
  await phone.back()
  await phone.press('隐身功能')
  const ranks = switchNamed(phone, '专注模式是否参与排行榜')
  await expect(ranks).toBeChecked()
  await phone.tap(ranks)
  await phone.answered()
  expect((await phone.sent('editUser')).at(-1)).toEqual({ isInvisible: '1' })
  await phone.page.reload()
  await phone.answered()
  await expect(ranks).not.toBeChecked()
})

test('privacy is for members; the black list and the practice switches are for everybody', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/mine/setting/index')
  await phone.press('隐私设置')
  const likes = switchNamed(phone, '是否允许别人查看我的点赞')
  await expect(likes).toBeChecked()
  await phone.tap(likes)
  await phone.see('会员特权，请先购买会员~')
  await expect(likes).toBeChecked()
  await phone.press('黑名单用户')
  await phone.press('解除黑名单')
  await phone.press('确定')
  await phone.see('暂无数据~')

  await phone.open('pages/mine/setting/problemConfiguration/problemConfiguration')
  await expect(switchNamed(phone, '刷题做错题目自动加入错题集')).toBeChecked()
  await phone.tap(switchNamed(phone, '做对题目自动移除错题集'))
  await expect.poll(() => phone.sent('editUser')).toContainEqual({ isRemoveErrorDir: '1' })
})

test('a profile is changed row by row, and the learning target stays', async ({ phone }) => {
  test.slow()
  await phone.signIn('member')
  await phone.open(tab)
  await phone.press('编辑资料')
  for (const [row, text] of [
    ['昵称', '夏天'],
    ['真实姓名', ''],
  ]) {
    await phone.press(row)
    await phone.type('请输入', text)
    await phone.atRest()
    await phone.find('确定').dblclick()
    await phone.answered()
  }
  expect((await phone.sent('editUser')).filter(({ id }) => id)).toEqual([
    { id: 'member', name: '夏天' },
    { id: 'member', realName: '' },
  ])
  await phone.press('学生证明')
  await phone.press('提交')
  await phone.see('请先填写真实姓名~')

  await phone.press('头像')
  await phone.press('本地上传')
  await pickPictures(phone, ['me.png'], () => phone.press('确定'))
  await phone.see('头像上传成功~')
  await phone.press('头像')
  await phone.press('会员专属动态头像')
  await phone.press('确定')
  await phone.pressNamed('动态头像')
  await phone.press('确定')
  await expect(phone.page.getByRole('button', { name: '头像', exact: true }).locator('img')).toHaveAttribute(
    'src',
    /lively/,
  )

  await phone.press('就读学校')
  await phone.answered()
  await phone.type('请输入学校名称', '山顶书院')
  await phone.press('确定')
  await phone.see('山顶书院')
  await phone.press('报考类别')
  await phone.see('会计学')
  await phone.control('next', { path: '/home/getBusiness', delay: 1000 })
  await phone.press('江苏省')
  await phone.press('确定')
  await phone.see('请选择学习赛道~')
  await phone.press('义务教育')
  await phone.press('三年级')
  await phone.press('确定')
  await phone.see('江苏省-义务教育-三年级')
  expect((await phone.sent('editUser')).filter((args) => 'schoolId' in args)).toEqual([
    { id: 'member', schoolId: '-1', schoolName: '山顶书院' },
  ])

  await phone.press('微信绑定')
  await phone.press('允许')
  await phone.see('已绑定')
  await phone.back()
  await phone.see('夏天')
  expect(await phone.kept('subjectTypeName')).toBe('会计学')
})

test('a prize is sent to a new address, and keeps it when the address is deleted', async ({ phone }) => {
  test.slow()
  await phone.signIn('student')
  await phone.open(tab)
  await phone.press('中奖记录')
  await phone.press('上岸定制保温杯')
  await phone.press('请选择收货地址')
  await phone.press('去填写')
  await phone.press('添加收货地址')
  await phone.type('请输入收货人真实姓名', '林妈妈')
  await phone.type('请输入收货人手机号', '13912345678')
  await phone.type('街道、小区、写字楼、门牌号等', '海河路 8 号')
  await phone.press('确定')
  await phone.see('请选择所在地区')
  await phone.press('省、市、县')
  await phone.press('天津市')
  await phone.see('和平区')
  await confirmRegion(phone)
  await phone.see('天津市 天津市 和平区')
  await phone.tap(switchNamed(phone, '设置为默认地址'))
  await phone.press('确定')
  await phone.see('添加成功~')
  await phone.page.locator('[data-page$="detail"] .page-foot button').dispatchEvent('click')
  await phone.see('默认')
  expect(await phone.calls('/home/addAddress')).toHaveLength(1)

  await phone.back()
  await phone.press('林妈妈 13912345678')
  await phone.press('确定')
  await phone.see('设置成功')
  const details = '林妈妈 天津市 天津市 和平区 海河路 8 号'
  await phone.see(details)

  await phone.open('pages/mine/shippingAddress/index/index')
  await phone.press('删除')
  await phone.press('确定')
  await phone.see('暂无收货地址~')
  await phone.back()
  await phone.answered()
  await phone.see(details)
})

test('an address made the default takes that from the one before', async ({ phone }) => {
  await phone.signIn('member')
  await phone.open('pages/mine/shippingAddress/index/index')
  await phone.press('编辑')
  await phone.tap(switchNamed(phone, '设置为默认地址'))
  await phone.press('确定')
  await phone.see('编辑成功~')
  await expect(phone.page.getByRole('article').filter({ hasText: '默认' })).toHaveText([/周建国.*河南省 洛阳市 涧西区/])
})

test('a region confirmed without moving is never emptied', async ({ phone }) => {
  await phone.signIn('student')
  for (const [addr, confirmed] of [
    ['河南省 郑州市', '北京市 北京市 东城区'],
    ['河南省 郑州市 旧城区', '河南省 郑州市 旧城区'],
  ]) {
    const detail = encodeURIComponent(JSON.stringify({ id: '1', addr }))
    await phone.open(`pages/mine/shippingAddress/detail/detail?type=edit&id=1&detail=${detail}`)
    await phone.press(addr)
    await confirmRegion(phone)
    await phone.dontSee('取消')
    await phone.see(confirmed)
  }
})

test('a suggestion whose picture was lost is completed, not made again', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(tab)
  await phone.press('意见箱')
  await phone.press('提交')
  await phone.see('请输入具体内容~')
  await phone.type('请详细描述你的问题和意见（图片选填）', '希望能有夜间模式')
  await phone.pressNamed('返回')
  await phone.see('是否退出意见箱?')
  await phone.press('取消')
  await pickPictures(phone, ['a.png', 'b.png', 'c.png'])
  await phone.tap(phone.page.getByRole('button', { name: '删除' }).nth(1))
  await phone.control('next', { path: '/home/addSuggestionImg', reply: refusal })
  await phone.press('提交')
  await phone.see(/系统繁忙/)
  await phone.press('提交')
  await phone.see('提交成功~')
  await phone.press('确定')
  await phone.isOn(tab)
  expect(await phone.calls('/home/addSuggestion')).toHaveLength(1)
  expect((await phone.calls('/home/addSuggestionImg')).map(({ files }) => files[0].name)).toEqual([
    'a.png',
    'c.png',
    'a.png',
  ])
})

test('a download is found, fetched again and deleted', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/mine/myDownLoad/myDownLoad')
  await phone.type('关键词搜索', '公式')
  await phone.answered()
  const download = phone.page.waitForEvent('download')
  await phone.press('下载')
  expect((await download).suggestedFilename()).toBe('高等数学公式速查手册.pdf')
  await phone.pressNamed('删除')
  await phone.press('确定')
  await phone.see('暂无数据~')
  const data = [{ id: '1', name: '论述题', fileName: '3021.docx', url: `${phone.url}/zembrit/3021` }]
  await phone.control('next', { path: '/home/getUserDownList', reply: { success: 1, data } })
  await phone.pressNamed('清空')
  const word = phone.page.waitForEvent('download')
  await phone.press('下载')
  expect((await word).suggestedFilename()).toBe('论述题.docx')
})
