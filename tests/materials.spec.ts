import { readFileSync } from 'node:fs'
import { expect, test, type Phone } from './journey'

const target = { province: '41', business: '1', compulsory: '0', subjectType: '101' }

async function downloaded(phone: Phone, act: () => Promise<void>): Promise<string> {
  const [download] = await Promise.all([phone.page.waitForEvent('download'), act()])
  expect(readFileSync(await download.path(), 'latin1')).toMatch(/^%PDF/)
  return download.suggestedFilename()
}

test('a locked document is opened by its code, counted and listed', async ({ phone }) => {
  await phone.signIn('student', target)
  await phone.open()
  await phone.press('学习资料')
  await phone.press('复习笔记')
  await phone.press('思维导图')
  await phone.press('全部')
  await phone.press('管理学原理')
  await phone.press('确定')
  await phone.dontSee('高等数学 思维导图')
  const count = Number((await phone.find(/^下载量：/).innerText()).replace(/\D/g, ''))

  await phone.press('下载')
  await phone.type('请输入', '000000')
  await phone.press('确定')
  await phone.see('核销码无效或已过期~')
  expect(await phone.calls('/home/getWaterUrl')).toEqual([])

  await phone.press('下载')
  await phone.press('粘贴')
  await phone.see('获取剪贴板失败')
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await phone.page.evaluate(() => navigator.clipboard.writeText('ZB2468'))
  await phone.press('粘贴')
  await expect(phone.page.getByPlaceholder('请输入')).toHaveValue('ZB2468')
  expect(await downloaded(phone, () => phone.press('确定'))).toBe('管理学原理 思维导图.pdf')
  await phone.see(`下载量：${count + 1}次`)
  await phone.control('next', {
    path: '/home/getWaterUrl',
    reply: { success: 1, obj: `${phone.url}/zembrit/a.docx?b=1` },
  })
  const download = phone.page.waitForEvent('download')
  await phone.press('下载')
  expect((await download).suggestedFilename()).toBe('管理学原理 思维导图.docx')
  await phone.open('pages/mine/myDownLoad/myDownLoad')
  await phone.see('管理学原理 思维导图')
})

test('a member previews a locked document with the time read; a paper that fails leaves no overlay', async ({
  phone,
}) => {
  await phone.signIn('member', target)
  await phone.open('pages/home/freeData/list/list?folderId=3')
  await expect(phone.page.getByRole('img', { name: '已解锁' })).toHaveCount(2)
  await phone.press('会计学基础 考试大纲')
  await phone.isOn('pages/home/course/priviewFile/priviewFile')
  await expect(phone.page).toHaveURL(/type=1&id=doc-101-3-/)

  await phone.open('pages/home/cetExam/list/list')
  await phone.control('next', { path: '/home/addUserDown', drop: true })
  await phone.press(/四级答案解析/)
  await phone.see('网络异常，请稍后再试')
  await phone.press(/四级答案解析/)
  await phone.isOn('pages/home/course/priviewFile/priviewFile')
  await expect(phone.page).not.toHaveURL(/type=/)
  expect((await phone.calls('/home/addUserDown')).map(({ args }) => args.type)).toEqual(['1', '2', '2'])
})

test('an essay material is found in its category and its file downloaded', async ({ phone }) => {
  await phone.signIn('student', target)
  await phone.open('pages/home/essayMaterials/list/list')
  await phone.press('文人风骨')
  await phone.see(/^苏轼/)
  await phone.press('名言警句')
  await phone.see(/^不积跬步/)
  await phone.type('关键词搜索', '纸上')
  await phone.page.keyboard.press('Enter')
  await phone.dontSee(/^不积跬步/)
  await phone.control('next', { path: '/home/addTrack', drop: true })
  await phone.press('纸上得来终觉浅')
  await phone.see('适用主题')
  const save = phone.front.locator('> header button').last()
  expect(await downloaded(phone, () => phone.tap(save))).toBe('纸上得来终觉浅.pdf')
})
