import { dateIn } from '../service/time'
import { expect, test, type Phone } from './journey'

const home = 'pages/task/home/index'
const node = 'pages/task/home/nodeDetail/nodeDetail'
const uploads = '/home/addMissionPointRecordFile'

async function attach(phone: Phone, ...names: string[]): Promise<void> {
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.press('其他附件')
  await (await chooser).setFiles(names.map((name) => ({ name, mimeType: 'text/plain', buffer: Buffer.from(name) })))
  await phone.see(names[0])
}

const lastArgs = async (phone: Phone, path: string) => (await phone.calls(path)).at(-1)!.args

test('a submission waits for its slow file, names the refused one, and can be completed', async ({ phone }) => {
  await phone.signIn('staff')
  await phone.open(home)
  await phone.press('撰写分析报告')
  await phone.press('去提交')
  await phone.press('确认提交')
  await phone.see('请先输入内容或者上传附件！')

  await phone.type('请输入', '报告见附件')
  await attach(phone, '甲.txt', '乙.txt', '丙.txt')
  await phone.control('next', { path: uploads, delay: 1200 })
  await phone.control('next', { path: uploads, reply: { code: 1, msg: '文件类型不支持~' } })
  await phone.press('确认提交')
  const notice = phone.find(/以下附件未上传成功.*：.\.txt$/)
  const refused = (await notice.textContent())!.slice(-5)
  await phone.press('确定')
  await phone.isOn(node)
  await phone.see('已提交(4)')
  await phone.dontSee(refused)
  await phone.dontSee('提交任务成功！')
  const sent = (await phone.calls(uploads)).map(({ args, files }) => `${args.orderNum}${files[0].name}`)
  expect(sent.sort()).toEqual(['0甲.txt', '1乙.txt', '2丙.txt'])

  const showRecord = await phone.hold('/home/getMissionPointRecord')
  await phone.press('去提交')
  await expect(phone.page.getByPlaceholder('请输入')).toBeDisabled()
  showRecord()
  await expect(phone.page.getByPlaceholder('请输入')).toHaveValue('报告见附件')
  await attach(phone, refused)
  await phone.press('确认提交')
  await phone.see('提交任务成功！')
  await phone.isOn(node)
  for (const name of ['甲.txt', '乙.txt', '丙.txt']) await phone.see(name)
  expect(await lastArgs(phone, uploads)).toMatchObject({ orderNum: '2' })
})

test('a stalled file is broken off, and the next visit edits the submission though the node is not read yet', async ({
  phone,
}) => {
  await phone.page.clock.install()
  await phone.signIn('staff')
  await phone.open(`${node}?pointId=8012`)
  await phone.press('去提交')
  await phone.type('请输入', '报告见附件')
  await attach(phone, '甲.txt')
  await phone.page.route(`**${uploads}*`, () => {})
  const [stalled, brokenOff] = [phone.page.waitForRequest(`**${uploads}*`), phone.page.waitForEvent('requestfailed')]
  await phone.press('确认提交')
  await stalled
  await phone.page.clock.fastForward(15_000)
  expect(await brokenOff).toBe(await stalled)

  await phone.control('next', { path: '/home/getMissionPointById', delay: 2500 })
  await phone.control('next', { path: '/home/getMissionPointRecord', drop: true })
  await phone.press('确定')
  await phone.press('去提交')
  await phone.press('重新加载')
  await expect(phone.page.getByPlaceholder('请输入')).toHaveValue('报告见附件')
})

test('lists and names that come as null count as empty', async ({ phone }) => {
  const record = { id: 1, userName: '沈书瑶', head: null, fileList: null, imgList: null, applyList: null }
  const lists = {
    '/home/getMissionPointReocrdList': [record],
    '/home/getSysDeptAll': [{ id: 7, deptName: '后勤处', children: null }],
    '/home/getSysUserAll': [
      { userId: 1, nickName: null },
      { userId: 2, nickName: '老周' },
    ],
  }
  for (const [path, data] of Object.entries(lists)) await phone.control('next', { path, times: 2, reply: { data } })
  await phone.signIn('supervisor')
  await phone.open('pages/task/home/wordCalendar/wordCalendar')
  for (const text of ['全部部门', '后勤处', '请选择用户', '老周']) await phone.press(text)
  await phone.open(`${node}?pointId=8012`)
  await phone.see('沈书瑶')
})

test('a submission is rejected, edited and judged, and its task assessed', async ({ phone: head, anotherPhone }) => {
  await head.signIn('supervisor')
  await head.open(home)
  await head.press('宿舍安全排查完成率100%')
  await head.press('用电与消防检查')
  await head.press('驳回')
  await head.press('确认驳回')
  await head.see('请先填写驳回原因~')
  await head.type('驳回原因', '三楼只查了50%')
  // A refusal finds the reason still there, though the phone's back was pressed meanwhile.
  const refusal = { success: 2, msg: '系统繁忙~' }
  const refuse = await head.hold('/home/backMissionPointRecord')
  await head.control('next', { path: '/home/backMissionPointRecord', reply: refusal })
  await head.press('确认驳回')
  await head.see('提交中...')
  await head.back()
  refuse()
  await head.see('系统繁忙~')
  await head.press('确认驳回')
  await head.see('驳回原因：三楼只查了50%')
  await head.see('已提交(0)')
  await head.see('未读评论人员(1)')
  await head.dontSee('驳回')

  const inspector = await anotherPhone()
  await inspector.signIn('inspector')
  await inspector.open(home)
  await inspector.press('用电与消防检查')
  await inspector.press('去提交')
  await inspector.pressNamed('删除工作记录表.pdf')
  await inspector.type('请输入', '三楼已补查')
  await inspector.press('确认提交')
  await inspector.see('已提交(1)')
  await inspector.dontSee('工作记录表.pdf')
  await inspector.dontSee('填写评价')
  await inspector.press('历史提交')
  for (const text of ['三楼已补查', '驳回原因：三楼只查了50%', '工作记录表.pdf']) await inspector.see(text)

  await head.press('填写评价')
  await head.type('评价', '这次很全面')
  await head.press('确认提交')
  await head.see('评价：这次很全面')

  const staff = await anotherPhone()
  await staff.signIn('staff')
  await staff.open('pages/task/home/detail/detail?taskId=802')
  await staff.press('批量提交')
  await staff.type('请输入', '全部完成')
  await staff.press('确认提交')
  await staff.see('完成进度 1/1')
  await staff.dontSee('填写考核结果')

  await head.back()
  await head.press('填写考核结果')
  await head.see('宿舍安全排查完成率100%')
  await head.pressNamed('4星')
  await head.press('确认提交')
  await head.see('请输入评价内容~')
  await head.type('请输入评价内容', '虽然逾期，质量不错')
  await head.press('确认提交')
  await head.isOn('pages/task/home/detail/detail')
  await head.see('比较满意')
  await head.see('虽然逾期，质量不错')
})

test('those who have not read are urged, and reading is recorded', async ({ phone: head, anotherPhone }) => {
  await head.signIn('supervisor')
  await head.open('pages/task/home/detail/detail?taskId=802')
  await head.control('next', { path: '/mission/send', reply: { success: 1, msg: '今天已经催过了' } })
  for (const outcome of ['今天已经催过了', '催促成功']) {
    await head.press('催一催')
    await head.press('确定')
    await head.see(outcome)
  }

  const staff = await anotherPhone()
  await staff.signIn('staff')
  await staff.open('pages/mine/message/systemMessage/index')
  await staff.press(/请尽快查看任务/)
  await staff.see('宿舍安全排查完成率100%')
  await staff.dontSee('已读记录')

  await head.press('已读记录')
  await head.see('何小北')
  await head.back()
  await head.dontSee('催一催')
})

test("a node shows the chosen tab's people, and other people's files stay closed", async ({ phone }) => {
  await phone.signIn('staff')
  await phone.open(`${node}?pointId=8012&&isCharge=0`)
  await phone.press('工作记录表.pdf')
  await phone.control('next', { path: '/home/getMissionPointReocrdList', delay: 700 })
  await phone.press('未提交(1)')
  await phone.press('已提交(3)')
  await phone.answered()
  await phone.isOn(node)
  await phone.see('沈书瑶')
  await phone.dontSee('何小北')
  await phone.dontSee(/未读评论人员|催一催/)
})

test('a node of 300 submissions stands where it stood after a preview, however late the reply', async ({ phone }) => {
  await phone.control('largeSchool')
  await phone.signIn('supervisor')
  await phone.open(`${node}?pointId=8291`)
  await phone.see('历史提交')
  await phone.front.locator('.page-scroll').evaluate((box) => box.scrollTo(0, 30000))
  await phone.dontSee('梁国栋')
  const cards = phone.page.locator('article')
  const [tel] = /138\d{8}/.exec((await cards.nth(3).textContent())!)!
  const file = cards.filter({ hasText: tel }).getByText('工作记录表.pdf')
  // The place counts at the tap itself: reaching for the file may scroll.
  await file.evaluate((name) => {
    name.addEventListener('click', () => (name.dataset.top = String(name.getBoundingClientRect().top)))
  })
  await phone.tap(file)
  const before = Number(await file.getAttribute('data-top'))
  await phone.isOn('pages/task/common/priviewFile/priviewFile')
  await phone.control('next', { path: '/home/getMissionPointReocrdList', delay: 800 })
  await phone.back()
  await phone.isOn(node)
  await phone.answered()
  expect((await file.boundingBox())!.y).toBeCloseTo(before, 0)
})

test('the filters narrow the tasks, and outlast a visit to the nodes', async ({ phone }) => {
  await phone.signIn('supervisor')
  await phone.open(home)
  await phone.press('按时完成')
  await phone.see('第1周教学周报')
  await phone.press('按时间正序')
  await phone.see('第22周教学周报')
  await phone.press('全部参与人')
  await phone.press('梁国栋')
  await phone.press('确定')
  await phone.dontSee(/教学周报/)
  await phone.see('新生入学教育')

  for (const text of ['全部部门', '厦门校区', '教务部', '专业课教研组']) await phone.press(text)
  await phone.see('全部参与人')
  await phone.dontSee('新生入学教育')
  await phone.type('搜索', '第7周')
  await phone.page.keyboard.press('Enter')
  await phone.dontSee('第22周教学周报')
  await phone.see('第7周教学周报')
  await phone.pressNamed('清空')

  for (const text of ['本周发布', '今日发布', '任务时间', '自定义', '确定']) await phone.press(text)
  await phone.see('开始时间和结束时间不能为空')
  await phone.press('本日')
  await phone.see('暂无数据~')
  const filtered = await lastArgs(phone, '/home/getMissionList')
  expect(filtered).toMatchObject({ deptId: '35', userIds: '', name: '', today: '1', isWeek: '', order: '2', page: '1' })

  for (const text of ['我参与的', '节点模式', '全部节点']) await phone.press(text)
  await phone.dontSee('今日发布')
  await phone.answered()
  expect(await lastArgs(phone, '/home/getMyMissionPointList')).not.toHaveProperty('deptId')
  await phone.press('工作日历')
  await phone.back()
  await phone.see('专业课教研组')
  await phone.answered()
  expect(await lastArgs(phone, '/home/getMissionList')).toEqual({ ...filtered, status: '2' })
})

test("the calendar shows the chosen person's month, whichever reply comes last", async ({ phone }) => {
  await phone.page.clock.setFixedTime(`${dateIn(0)}T00:30:00+08:00`)
  await phone.signIn('supervisor')
  await phone.open('pages/task/home/wordCalendar/wordCalendar')
  await phone.see(`${dateIn(0)} 节点列表`)
  await phone.see('确定议程')
  await phone.press('请选择用户')
  await phone.type('搜索用户', 'aMY')
  await phone.see('Amy 罗')
  await phone.dontSee('何小北')
  await phone.type('搜索用户', '何')
  await phone.press('何小北')
  await phone.see('撰写分析报告')

  await phone.control('next', { path: '/home/getMissionTime', delay: 700 })
  await phone.pressNamed('下个月')
  await phone.pressNamed('上个月')
  await phone.answered()
  await phone.see(`${dateIn(0).slice(0, 8)}01 节点列表`)
  await phone.tap(phone.page.locator(`[data-marked][aria-label="${dateIn(0).replace(/-0/g, '-')}"]`))
  await phone.press('期末学情分析')
  await phone.see('流程节点')
})
