import { pickPictures } from './album'
import { expect, test, type Phone } from './journey'

const idNumber = '11010519900101001X'
const field = (phone: Phone, label: string) => phone.front.getByLabel(label, { exact: true })

async function addPair(phone: Phone, area: string, track: string): Promise<void> {
  await phone.press('新增')
  for (const [row, option] of [
    ['请选择地区', area],
    ['请选择业务', track],
  ]) {
    await phone.press(row)
    await phone.press(option)
    await phone.press('确定')
    await phone.atRest()
  }
  await phone.press('确定')
  await phone.see(`${area} · ${track}`)
}

test('a person settles with a photo refused at first, is rejected, applies again and edits what was approved', async ({
  phone,
}) => {
  test.slow()
  await phone.signIn('student')
  await phone.open('pages/mine/index')
  await phone.press('入驻申请')
  await phone.press('立即入驻')
  await phone.press('提交入驻申请')
  await phone.see('请上传头像')

  await pickPictures(phone, ['head.png'], () => phone.press('头像'))
  await field(phone, '名称').fill('小满讲数学')
  await field(phone, '个人介绍').fill('把高数讲简单')
  await addPair(phone, '江苏省', '高考')
  await addPair(phone, '河南省', '考研')
  const regions = (await phone.sent('getBusiness')).map(({ areaId }) => areaId)
  expect(regions).toHaveLength(new Set(regions).size)

  await phone.press('去认证')
  await phone.type('请输入真实姓名', '林晓曼')
  await phone.type('请输入本人身份证号', idNumber)
  await pickPictures(phone, ['front.png'], () => phone.pressNamed('头像面'))
  await pickPictures(phone, ['back.png'], () => phone.pressNamed('国徽面'))
  await expect(phone.front.locator('img')).toHaveCount(2)
  await phone.press('确认提交')
  await field(phone, '联系人姓名').fill('林晓曼')
  await field(phone, '手机号').fill('13800000001')
  await field(phone, '邮箱').fill('lin@example.com')

  await phone.control('next', { path: '/home/addSettledImg', reply: { code: 1, msg: '图片不清晰' } })
  await phone.press('提交入驻申请')
  await phone.see('上传失败：图片不清晰')
  await expect(field(phone, '名称')).toBeDisabled()
  await phone.dontSee('新增')
  await pickPictures(phone, ['better.png'], () => phone.press('头像'))
  await phone.answered()
  await phone.press('提交入驻申请')
  await phone.see('已提交，等待管理员审核')
  await phone.isOn('pages/mine/index')
  expect(await phone.sent('addSettled')).toMatchObject([{ type: '1', code: idNumber, businessId: '322,3' }])
  expect((await phone.sent('addSettledImg')).map(({ type }) => type)).toEqual(['1', '2', '3', '1'])

  await phone.control('settle', { userId: 'student', status: '3', remark: '介绍太简单' })
  await phone.press('入驻申请')
  await phone.press('立即入驻')
  await phone.see('介绍太简单')
  await phone.see('江苏省 · 高考')
  await field(phone, '个人介绍').fill('十年高数辅导经验')
  await phone.press('重新提交入驻申请')
  await phone.isOn('pages/mine/index')
  expect((await phone.sent('addSettled'))[1].bakeImg).toContain('/files/')
  expect(await phone.sent('addSettledImg')).toHaveLength(4)

  await phone.control('settle', { userId: 'student', status: '2' })
  await phone.page.reload()
  await phone.press('入驻方管理')
  await phone.press('入驻信息')
  await phone.press('已认证')
  await expect(field(phone, '身份证号')).toHaveValue(idNumber)
  await expect(field(phone, '身份证号')).toBeDisabled()
  const traces = await phone.page.evaluate(() =>
    JSON.stringify([location.href, history.state, localStorage, sessionStorage]),
  )
  expect(traces).not.toContain(idNumber)
  await phone.back()
  // A colleague has rewritten the rest meanwhile.
  const tracks = { areaId: '41', areaName: '河南省', businessId: '3', businessName: '考研' }
  const rewritten = { ...tracks, name: '小满', introduce: '每天一题' }
  await phone.control('next', { path: '/home/getMyInstitution', reply: { success: 1, obj: rewritten } })
  await field(phone, '名称').fill('小满数学课')
  await phone.press('保存')
  await phone.isOn('pages/mine/residentManagement/residentManagement')
  await phone.see('小满数学课')
  expect(await phone.sent('editInstitution')).toMatchObject([
    { name: '小满数学课', introduce: '每天一题', businessId: '3' },
  ])
})

test("an institution sends its licence again once, and is offered the regions in the service's order", async ({
  phone,
}) => {
  await phone.signIn('rejected')
  const showAreas = await phone.hold('/home/getBusiness')
  await phone.open('pages/mine/registrationApplication/registrationApplication')
  await phone.press('机构入驻')
  await phone.press('立即入驻')
  await phone.see('营业执照照片不清晰，请重新上传')
  await phone.press('编辑')
  await phone.press('确定')
  await phone.see('该地区业务已存在')
  await phone.press('地区')
  const sheet = phone.front.getByRole('dialog', { name: '选择地区' })
  await expect(sheet.getByRole('status', { name: '加载中' })).toBeVisible()
  showAreas()
  const areas = sheet.locator('.chip')
  await expect(areas).toHaveCount(31)
  expect((await areas.allInnerTexts()).slice(0, 3)).toEqual(['河南省', '江苏省', '浙江省'])
  await phone.pressNamed('关闭')
  await phone.atRest()
  await phone.pressNamed('关闭')

  await pickPictures(phone, ['licence.png'], () => phone.pressNamed('营业执照照片'))
  await expect(phone.front.locator('img[src^="blob:"]')).toBeVisible()
  const release = await phone.hold('/home/addSettled')
  await phone.press('提交入驻申请')
  await phone.back()
  release()
  await phone.see('已提交，等待管理员审核')
  await phone.find('提交入驻申请').dispatchEvent('click')
  await phone.isOn('pages/mine/index')
  const bodies = await phone.sent('addSettled')
  expect(bodies).toHaveLength(1)
  expect(bodies[0]).not.toHaveProperty('bakeImg')
  expect(await phone.sent('addSettledImg')).toMatchObject([{ type: '2' }])
})

test('a line that falls silent holds the form for one picture, not for each', async ({ phone }) => {
  await phone.page.clock.install()
  await phone.signIn('rejected')
  await phone.open('pages/mine/registrationApplication/institutionRegistration')
  await phone.see('营业执照照片不清晰，请重新上传')
  await pickPictures(phone, ['logo.png'], () => phone.press('机构图标'))
  await pickPictures(phone, ['licence.png'], () => phone.pressNamed('营业执照照片'))
  await expect(phone.front.locator('img[src^="blob:"]')).toHaveCount(2)
  const asked = phone.page.waitForRequest(/addSettledImg/)
  await phone.page.route(/addSettledImg/, () => undefined)
  await phone.press('提交入驻申请')
  await asked
  await phone.page.clock.fastForward(61000)
  await phone.see('上传失败：网络异常，请稍后再试')
  await phone.page.unroute(/addSettledImg/)
  await phone.press('提交入驻申请')
  await phone.see('已提交，等待管理员审核')
  expect((await phone.sent('addSettledImg')).map(({ type }) => type)).toEqual(['1', '2'])
})

test('an application whose reply was lost, and whose id is not told, says that the licence is missing', async ({
  phone,
}) => {
  await phone.signIn('rejected')
  await phone.open('pages/mine/registrationApplication/institutionRegistration')
  await phone.see('营业执照照片不清晰，请重新上传')
  await pickPictures(phone, ['licence.png'], () => phone.pressNamed('营业执照照片'))
  await expect(phone.front.locator('img[src^="blob:"]')).toBeVisible()
  await phone.page.route('**/addSettled', (route) => route.fetch().then(() => route.abort()), { times: 1 })
  await phone.control('next', { path: '/home/getSettled', reply: { success: 1, obj: {} } })
  await phone.press('提交入驻申请')
  await phone.see('内容已提交，但图片没有上传成功~')
  await phone.press('确定')
  await phone.isOn('pages/mine/index')
  expect(await phone.sent('addSettled')).toHaveLength(1)
  expect(await phone.sent('addSettledImg')).toHaveLength(0)
})

test('whoever leaves while the reply to their application is lost is asked first', async ({ phone }) => {
  await phone.signIn('rejected')
  await phone.open()
  await phone.open('pages/mine/registrationApplication/institutionRegistration')
  await phone.see('营业执照照片不清晰，请重新上传')
  await phone.page.route('**/addSettled', async (route) => {
    await route.fetch()
    await phone.control('next', { path: '/home/getUser', drop: true })
    await route.abort()
  })
  await phone.press('提交入驻申请')
  await phone.see('网络异常，请稍后再试')
  await phone.answered()
  await phone.back()
  await phone.see('还有图片没有上传成功，确定离开吗？')
  await phone.press('确定')
  await phone.isOn('pages/home/index')
})
