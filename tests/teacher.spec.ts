import { pickPictures } from './album'
import { expect, test, type Phone } from './journey'

const card = (phone: Phone, text: string) => phone.page.getByRole('article').filter({ hasText: text })
const badge = (phone: Phone, entry: string) => phone.page.getByRole('button', { name: entry }).locator('b')

test.beforeEach(async ({ phone }) => {
  await phone.signIn('teacher')
  await phone.open('pages/mine/index')
})

test('an answer reaches the student with its picture, and the badge falls', async ({ phone, anotherPhone }) => {
  const question = '阅读理解总是做不完'
  const waiting = Number(await badge(phone, '有问必答').innerText())
  await phone.press('有问必答')
  await phone.press('未答')
  await phone.tap(card(phone, question).getByText('去回答'))
  await phone.press('提交')
  await phone.see('请输入内容~')
  await phone.type('请输入内容', '先看题干，再带着问题读。')
  await pickPictures(phone, ['notes.png'])
  await phone.control('next', { path: '/home/answerAnswer', drop: true })
  await phone.press('提交')
  await phone.see('网络异常，请稍后再试')
  await phone.press('提交')
  await phone.see('问题回答成功~')
  await expect(card(phone, question)).toHaveCount(0)
  await phone.press('已答')
  await expect(card(phone, question).getByAltText('图片')).toHaveCount(1)
  await phone.back()
  await expect(badge(phone, '有问必答')).toHaveText(String(waiting - 1))

  const student = await anotherPhone()
  await student.signIn('student')
  await student.open()
  for (const text of ['消息', '系统通知', /老师回答了.*阅读理解/]) await student.press(text)
  await student.see('先看题干，再带着问题读。')
  await student.open('pages/home/answer/myQuestion/myQuestion')
  await student.see('先看题干，再带着问题读。')
})

test('the rows are those of the newest keyword, which outlasts a detail and the background', async ({ phone }) => {
  await phone.press('有问必答')
  await phone.answered()
  await phone.control('next', { path: '/home/getTeacherAnswerList', delay: 800 })
  await phone.type('关键词搜索', '阅读')
  await expect.poll(() => phone.calls('/home/getTeacherAnswerList')).toHaveLength(2)
  await phone.type('关键词搜索', '辅助线')
  await phone.answered()
  await expect(phone.page.getByRole('article')).toHaveText([/辅助线/])

  await phone.press(/辅助线/)
  await phone.see('问答详情')
  await phone.back()
  for (const state of ['hidden', 'visible']) {
    await phone.page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      Object.defineProperty(document, 'hidden', { value: value === 'hidden', configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    }, state)
  }
  await expect(phone.page.getByPlaceholder('关键词搜索')).toHaveValue('辅助线')
})

test('a correction is decided once, whatever becomes of its pictures', async ({ phone, anotherPhone }) => {
  test.slow()
  await expect(badge(phone, '纠错审核')).toHaveText('2')
  await phone.press('纠错审核')
  await phone.tap(card(phone, '跳了一步').getByText('查看题目'))
  await phone.see('查看原题')
  await phone.answered()
  await phone.dontSee('原题已删除~')
  await phone.back()

  await phone.tap(card(phone, '跳了一步').getByText('去审核'))
  await phone.type('请输入内容', '确实少了一步，已补上。')
  await pickPictures(phone, ['a.png', 'b.png'])
  await phone.control('next', { path: '/home/addTeacherErrorRecoveryImg', drop: true })
  await phone.press('纠错通过')
  await phone.see('确认审核通过？')
  await phone.press('确定')
  await phone.see('审核已提交，但有 1 张图片上传失败~')
  await expect(card(phone, '跳了一步')).toContainText('已审核')

  await phone.press('去审核')
  await phone.press('拒绝')
  await phone.see('请输入内容~')
  await phone.type('请输入内容', '两个选项并不相同。')
  await phone.press('拒绝')
  await phone.press('确定')
  await phone.see('纠错审核成功~')
  await expect(card(phone, '录重了')).toContainText('已拒绝')
  expect((await phone.calls('/home/auditErrorRecovery')).map(({ args }) => args.status)).toEqual(['2', '1'])
  await phone.back()
  await expect(badge(phone, '纠错审核')).toHaveCount(0)

  const student = await anotherPhone()
  await student.signIn('student')
  await student.open('pages/mine/index')
  await student.press('纠错记录')
  await student.see('确实少了一步，已补上。')
  await student.dontSee('查看题目')
  await student.dontSee('两个选项并不相同。')
})
