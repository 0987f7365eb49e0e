/*
 * Plays inspectors and a supervisor at work on the dormitory and staff pages while the service's
 * replies are held back, dropped, delayed or replaced. Such a fault is set up with phone.control,
 * phone.hold or a Playwright route before the step whose call it is meant for. Afterwards the
 * screen is compared with phone.calls or phone.sent, which tell what was really sent. The tests
 * share one idea: a tick, a reason or a total on the screen must agree with what the service
 * holds, or be shown as unknown.
 */
import { expect, test, type Phone } from './journey'

const dormitory = 'pages/mine/dormitoryInspection'
const roster = '/home/getDormitoryStudent'
const signs = '/home/addDormitoryStudentSign'

async function toFirstFloor(phone: Phone): Promise<void> {
  await phone.signIn('inspector')
  await phone.open(`${dormitory}/index/index`)
  // The levels depend on one another and go from campus to building to floor. Object.entries keeps
  // the written order of such keys, which gives nine presses: level, choice and 确定, three times.
  for (const [level, choice] of Object.entries({ 校区: '福州', 楼号: '1号楼', 楼层: '1层' })) {
    for (const text of [level, choice, '确定']) await phone.press(text)
  }
}

/**
 * Left out, checked is undefined and filters nothing, so boxes(phone) means all boxes, while false
 * means the unticked ones alone.
 */
const boxes = (phone: Phone, checked?: boolean) => phone.front.getByRole('checkbox', { checked })
/**
 * Gives a line per call, not per student: a batch sends its ids joined by commas in one call, as
 * in "1: 7009,7010,7011,7012".
 */
const signed = async (phone: Phone) => (await phone.calls(signs)).map(({ args }) => `${args.status}: ${args.studentId}`)

test('a floor is checked on a slow line, and the dashboard agrees', async ({ phone }) => {
  await toFirstFloor(phone)
  await expect(boxes(phone, false)).toHaveCount(4)

  // Two quick taps are one call, and it outlasts a look into the next room.
  const sign = await phone.hold(signs)
  await phone.atRest()
  await boxes(phone).first().dblclick()
  // While a single tick is still on its way the batch must wait, or the same student could be sent
  // twice.
  await expect(phone.find('批量签到')).toBeDisabled()
  await phone.press('下一间')
  await phone.press('上一间')
  // Lets the held call go on. The room has been left and entered again by now, and its result must
  // still reach the right box.
  sign()
  await phone.answered()
  await expect(boxes(phone, true)).toHaveCount(1)

  // A refusal with a message has to take the second tick back, so the count stays at one.
  await phone.control('next', { path: signs, reply: { code: 1, msg: '请稍后再试~' } })
  await phone.tap(boxes(phone).last())
  await phone.see('请稍后再试~')
  await expect(boxes(phone, true)).toHaveCount(1)
  // The second room's roster is held while the third room's comes through. Released late, it must
  // not replace the third room: the batch that follows has to send 7009 to 7012.
  const showRoom = await phone.hold(roster, 1)
  await phone.press('下一间')
  await expect(phone.find('批量签到')).toBeDisabled()
  await expect(boxes(phone)).toHaveCount(0)
  await phone.press('下一间')
  await expect(boxes(phone)).toHaveCount(4)
  showRoom()
  await phone.answered()
  await phone.press('批量签到')
  await phone.see('批量签到成功')
  await expect(boxes(phone, true)).toHaveCount(4)
  // The double tap left one call for 7001. The refused call for 7004 is listed too, because calls
  // are counted as sent, whatever the answer was.
  expect(await signed(phone)).toEqual(['1: 7001', '1: 7004', '1: 7009,7010,7011,7012'])

  await phone.open(`${dormitory}/data/data`)
  // One tick and a batch of four make five; the refused tick doesn't count.
  await phone.pressNamed('今日在宿-福州 5')
  await expect(phone.page.getByText('已签到')).toHaveCount(5)

  await phone.press('已签到')
  // Going back reads the list anew. When that fails, the message has to take the place of the old
  // rows, which might no longer be true.
  await phone.control('next', { path: '/home/getDormitoryStudentList', reply: { code: 1 } })
  await phone.back()
  await phone.see('获取学生列表失败')
  await phone.dontSee('已签到')
})

test('a tick whose reply is lost shows what the service holds, or that this is not known', async ({ phone }) => {
  await toFirstFloor(phone)
  // The request reaches the service and only its reply is lost, so the student is signed in
  // although the page sees a network error. This route has no limit and also catches the second
  // tick below.
  await phone.page.route(`**${signs}`, (route) => route.fetch().then(() => route.abort()))
  await phone.tap(boxes(phone).first())
  await phone.see('网络异常，请稍后再试')
  await phone.answered()
  await expect(boxes(phone).first()).toHaveAttribute('aria-checked', 'true')

  // Now the reading that would settle the question fails as well, nine times over, so that
  // repeated attempts don't get through. The page may then claim neither state.
  await phone.control('next', { path: '/home/getDormitoryStudentById', drop: true, times: 9 })
  await phone.tap(boxes(phone).last())
  await phone.answered()
  await phone.see('签到待确认')
  // Coming back into the room reads its roster, which does get through and shows that both ticks
  // had arrived.
  for (const text of ['下一间', '上一间']) await phone.press(text)
  await expect(boxes(phone, true)).toHaveCount(2)
  await phone.dontSee('签到待确认')
})

test("only a student's number calls them, and a round that lasts past midnight signs nobody in", async ({ phone }) => {
  // The page's clock has to be installed before the app loads, and it runs on from ten minutes
  // before midnight.
  await phone.page.clock.install({ time: new Date().setHours(23, 50, 0, 0) })
  await toFirstFloor(phone)
  await phone.answered()
  const row = phone.front.getByRole('listitem').first()
  const number = row.getByText(/^\d{11}$/)
  const [{ y, height }, { x, width }] = [(await row.boundingBox())!, (await number.boundingBox())!]
  // Takes the height from the row and the side position from the number: with a row at y 200, 100
  // high, and a number at x 40, 80 wide, it clicks at 80, 250. That is level with the row's middle
  // and in the number's column, yet must open the details and not call.
  await phone.page.mouse.click(x + width / 2, y + height / 2)
  await phone.isOn(`${dormitory}/detail/detail`)
  await phone.back()
  await phone.tap(number)
  await phone.press('取消')

  await expect(phone.find('批量签到')).toBeEnabled()
  // Eleven minutes from 23:50 lead to 00:01 of the next day, and runFor fires the timers on the
  // way, so the page can notice the change by itself.
  await phone.page.clock.runFor(11 * 60_000)
  await expect(phone.find('批量签到')).toBeDisabled()
  await phone.tap(boxes(phone).first())
  await phone.see('这里只能签到今天~')
})

test('nothing is claimed of a student before their record is there, nor of a day without its totals', async ({
  phone,
}) => {
  await phone.signIn('inspector')
  // Only the first reading is dropped; the one that 重新加载 starts gets its answer.
  await phone.control('next', { path: '/home/getDormitoryStudentById', drop: true })
  await phone.open(`${dormitory}/detail/detail?studentId=7001&time=2020-03-05`)
  await phone.see('获取详情失败')
  await expect(boxes(phone)).toHaveCount(0)
  await phone.dontSee('提交')
  await phone.press('重新加载')
  await expect(boxes(phone, true)).toHaveCount(1)

  await phone.control('next', { path: '/home/getDormitoryTotal', drop: true })
  await phone.open(`${dormitory}/data/data`)
  await phone.see('网络异常，请稍后再试')
  await phone.see('女：--')
  // With exact, only elements whose whole text is -- are counted, which is why 女：-- is looked for
  // separately.
  await expect(phone.front.getByText('--', { exact: true })).toHaveCount(8)
})

test('a batch ticks only those whom it could send', async ({ phone }) => {
  // The second student comes without a studentId, so there is nothing to send for them. The reply
  // has to be in place before the floor is opened.
  await phone.control('next', {
    path: roster,
    reply: { data: { list: [{ studentId: 7001, name: '陈涵' }, { name: '插班生' }] } },
  })
  await toFirstFloor(phone)
  await phone.press('插班生')
  await phone.see('学生信息缺失')
  await phone.press('批量签到')
  await phone.see('批量签到成功')
  // The check accepts a single element only, so it also proves that no second box is ticked.
  await expect(boxes(phone, true)).toHaveAccessibleName('陈涵签到')
  expect(await signed(phone)).toEqual(['1: 7001'])
})

test('what is entered after unticking stays, and a leave note is sent again with a new reason', async ({ phone }) => {
  const detail = `${dormitory}/detail/detail?studentId=7001&time=2020-03-05`
  await phone.signIn('inspector')
  await phone.open(detail)
  await expect(boxes(phone, true)).toHaveCount(1)
  // Keeps the unticking under way for 1.5 seconds, so that reason and picture are entered before
  // its answer comes. That answer must not wipe them.
  await phone.control('next', { path: signs, delay: 1500 })
  await phone.tap(boxes(phone))
  await phone.type('请输入未到原因', ' 发烧就医 ')
  // The wait begins before the press; started afterwards, it could miss the chooser.
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.pressNamed('添加图片')
  await (await chooser).setFiles('public/static/images/logo.png')
  await phone.answered()
  await phone.press('提交')
  await phone.see('已提交')

  await phone.page.reload()
  await expect(phone.page.getByPlaceholder('请输入未到原因')).toHaveValue('发烧就医')
  await phone.type('请输入未到原因', '住院观察')
  await phone.press('提交')
  await phone.see('已提交')
  const [first, second] = await phone.calls('/home/addDormitoryRemark')
  expect([first.args.remark, second.args.remark]).toEqual(['发烧就医', '住院观察'])
  // Nothing was picked again after the reload, so the picture must have been fetched from the
  // service and sent along once more, with its size unchanged.
  expect(second.files).toMatchObject([{ name: 'logo.png', size: first.files[0].size }])
})

test('a filed reason makes way for what another inspector wrote, and what is typed since stays', async ({ phone }) => {
  const reason = phone.page.getByPlaceholder('请输入未到原因')
  const note = phone.front.locator('figure img')
  // Files a reason, then lets the next two readings tell of another inspector's text and picture.
  // Ticking and unticking cause one reading each and restore the box, so the helper can run a
  // second time.
  const fileWhileOtherWrites = async (text: string, typedSince?: string) => {
    await phone.type('请输入未到原因', text)
    await phone.press('提交')
    await phone.see('已提交')
    if (typedSince) await phone.type('请输入未到原因', typedSince)
    const obj = { remark: `${text}，已返校`, url: '/zembrit/other.png' }
    await phone.control('next', { path: '/home/getDormitoryStudentById', times: 2, reply: { success: 1, obj } })
    for (const checked of [true, false]) {
      await phone.tap(boxes(phone))
      await phone.answered()
      // A reading so soon after may still tell what was before.
      await expect(boxes(phone, checked)).toHaveCount(1)
    }
    await expect(note).toHaveAttribute('src', /other\.png$/)
  }
  await phone.signIn('inspector')
  await phone.open(`${dormitory}/detail/detail?studentId=7001&time=2020-03-05`)
  await phone.tap(boxes(phone))
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.pressNamed('添加图片')
  await (await chooser).setFiles('public/static/images/logo.png')
  await fileWhileOtherWrites('发烧就医')
  await expect(reason).toHaveValue('发烧就医，已返校')
  // Without this the other inspector's picture would still be there, and the check on it in the
  // second round would prove nothing.
  await phone.pressNamed('删除')
  await fileWhileOtherWrites('住院观察', '转院')
  await expect(reason).toHaveValue('转院')

  // What was filed isn't taken back by a record from before, and filed as that.
  const before = { success: 1, obj: { remark: '住院观察' } }
  await phone.control('next', { path: '/home/getDormitoryStudentById', reply: before })
  // Two reasons have been filed so far, so these are the third and fourth. The reading after the
  // third still tells the old 住院观察; the fourth must send 转院 all the same.
  for (const count of [3, 4]) {
    await phone.press('提交')
    await expect.poll(async () => (await phone.sent('addDormitoryRemark')).length).toBe(count)
    await phone.answered()
  }
  expect((await phone.sent('addDormitoryRemark')).at(-1)).toMatchObject({ remark: '转院' })
})

test("the dashboard keeps to the newest day, and a tap on the ring lists its segment's students", async ({ phone }) => {
  await phone.signIn('inspector')
  // The first total comes a second late, after the one that 重置 asks for, and must not overwrite
  // it. The expected 58.33% is 112 of 192.
  await phone.control('next', { path: '/home/getDormitoryTotal', delay: 1000, reply: { obj: { sum: 999 } } })
  await phone.open(`${dormitory}/data/data`)
  await phone.press('重置')
  await phone.answered()
  await phone.see('女：112 (58.33%)')
  await phone.dontSee('999')

  // Puts null in place of the first student on the first page; the list must still show the
  // others. Later pages come unchanged.
  await phone.page.route(
    /getDormitoryStudentList/,
    async (route) => {
      const reply = await (await route.fetch()).json()
      await route.fulfill({ json: { ...reply, data: [null, ...reply.data.slice(1)] } })
    },
    { times: 1 },
  )
  // The ring takes a tap once it has unrolled so far.
  const ring = phone.front.locator('canvas')
  // A tap that comes too early has no effect, so it is repeated until the ring is gone, which
  // means that the list has opened. If it has gone meanwhile, no further tap is made.
  await expect(async () => {
    if (await ring.count()) await ring.click({ position: { x: 18, y: 75 }, timeout: 500 })
    await expect(ring).toHaveCount(0, { timeout: 500 })
  }).toPass()
  await phone.see(/2号楼/)
  await phone.front.locator('.page-scroll').evaluate((box) => box.scrollTo(0, box.scrollHeight))
  // The list is matched at its full length, so each page must have been asked for once, in order
  // and for the same segment.
  await expect
    .poll(() => phone.sent('getDormitoryStudentList'))
    .toMatchObject(['1', '2'].map((page) => ({ sex: '2', page })))
})

test('a failed page of staff is asked for again, and a file is found by its department', async ({ phone }) => {
  await phone.signIn('supervisor')
  await phone.control('next', { path: '/home/getSysDeptAll', drop: true })
  await phone.open('pages/mine/employeeFile/index/index')
  await phone.see('何小北')
  await phone.control('next', { path: '/home/getEmployeeList', reply: { code: 1 } })
  // Scrolling to this entry makes the list ask for its next page, which meets the failure just set
  // up.
  await phone.find('谢文博').scrollIntoViewIfNeeded()
  await phone.see('获取列表失败')
  await phone.press(/点击重试/)
  await phone.see('江映雪')

  for (const text of ['部门', '重新加载', '福州校区', '教学部', '数学教研组']) await phone.press(text)
  await phone.see('沈书瑶')
  await phone.dontSee('何小北')
  await phone.press('数学教研组')
  // An array here demands exactly these three pressed buttons in this order: the chosen department
  // together with those above it.
  await expect(phone.page.getByRole('button', { pressed: true })).toHaveText(['福州校区', '教学部', '数学教研组'])
  await phone.press('取消')

  const performanceImg = ['', 'fox', 'cat'].map((face, place) => ({
    url: face && `/zembrit/avatar/${face}.png`,
    time: `第${place + 1}季度`,
  }))
  await phone.control('next', {
    path: '/home/getEmployeeById',
    reply: { success: true, obj: { name: '沈书瑶', performanceImg, familyList: null } },
  })
  await phone.press('沈书瑶')
  await phone.see('暂无家庭成员信息')
  await phone.press('第2季度')
  // Three quarters are listed but the viewer counts two pictures, and the second quarter must open
  // on the first of them.
  await phone.see('1 / 2')
  expect((await phone.calls('/home/getEmployeeById'))[0].args).toEqual({ id: '510' })
})
