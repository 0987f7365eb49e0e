import { readFileSync } from 'node:fs'
import { onDisk, pickPictures } from './album'
import { expect, test } from './journey'

const target = { subjectType: '101', compulsory: '0' }
const list = 'pages/home/answer/list/list'

test('a question is asked with pictures and found again, also by the teacher', async ({ phone, anotherPhone }) => {
  const { page } = phone
  await phone.signIn('student', target)
  await phone.open(list)
  await phone.press('发起提问')
  await phone.isOn('pages/home/answer/publish/publish')
  await phone.answered()
  await phone.press('确定')
  await phone.see('请输入问题~')
  await phone.press('科目')
  await phone.press('大学英语')
  await phone.press('确定')
  await phone.type('在这里输入问题', '虚拟语气 <b>怎么</b> 判断？')
  await phone.pressNamed('返回')
  await phone.see('取消提问~')
  await phone.press('取消')
  const chooser = page.waitForEvent('filechooser')
  await phone.pressNamed('添加图片')
  await (
    await chooser
  ).setFiles(['logo.png', 'home/20.png', 'login/share.png'].map((name) => `public/static/images/${name}`))
  await expect(page.getByRole('figure')).toHaveCount(3)
  await phone.pressNamed('删除')

  await phone.control('next', { path: '/home/addAnswerImg', delay: 1500 })
  await phone.find('确定').dblclick()
  await phone.see('问题发起成功~')
  // Once for the question, and not again for each picture.
  expect(await phone.sent('getMyAnswerList')).toHaveLength(1)
  await phone.press('确定')
  await phone.isOn(list)
  const sent = async () => (await phone.calls('/home/addAnswerImg')).map(({ files }) => files[0].name)
  await expect.poll(sent).toEqual(['logo.png', '20.png'])
  expect((await phone.calls('/home/addAnswer')).map(({ args }) => args.subjectId)).toEqual(['2'])

  await phone.answered()
  await phone.pressNamed('我的提问')
  await phone.press('虚拟语气 <b>怎么</b> 判断？')
  await phone.isOn('pages/home/answer/detail/detail')
  await expect(page.locator('.page:not([aria-hidden]) article img')).toHaveCount(2)

  const teacher = await anotherPhone()
  await teacher.signIn('teacher')
  await teacher.open('pages/mine/answerQuestion/index')
  await teacher.see('虚拟语气 <b>怎么</b> 判断？')
})

test('a large photo that is still being compressed goes with its question', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('student', target)
  await phone.open('pages/home/answer/publish/publish')
  await phone.answered()
  await phone.type('在这里输入问题', '这一步怎么来的？')
  await page.evaluate(() => {
    const { toBlob } = HTMLCanvasElement.prototype
    const released = new Promise((resolve) => addEventListener('release', resolve))
    HTMLCanvasElement.prototype.toBlob = function (...args) {
      void released.then(() => toBlob.apply(this, args))
    }
  })
  const chooser = page.waitForEvent('filechooser')
  await phone.pressNamed('添加图片')
  const buffer = Buffer.concat([readFileSync('public/static/images/logo.png'), Buffer.alloc(6 * 2 ** 20)])
  await (await chooser).setFiles(onDisk({ name: 'large.png', buffer }))
  await phone.see('正在压缩')

  await phone.press('确定')
  await phone.see('问题发起中~')
  await page.evaluate(() => dispatchEvent(new Event('release')))
  await phone.see('问题发起成功~')
  expect(await phone.calls('/home/addAnswerImg')).toHaveLength(1)
})

test('a picture that meets an error page holds up no other one of its question', async ({ phone }) => {
  await phone.signIn('student', target)
  await phone.open('pages/home/answer/publish/publish')
  await phone.answered()
  await phone.type('在这里输入问题', '这一步怎么来的？')
  await pickPictures(phone, ['a.png', 'b.png'])
  await phone.control('next', { path: '/home/addAnswerImg', status: 413 })
  await phone.press('确定')
  await phone.see('上传失败：网络异常，请稍后再试')
  await phone.press('确定')
  await phone.see('问题发起成功~')
  const sent = (await phone.calls('/home/addAnswerImg')).map(({ files }) => files[0]?.name)
  expect(sent).toEqual(['a.png', 'b.png', 'a.png'])
})

test('a suggestion filters the answers, and no text of others runs as markup', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('student', target)
  await phone.open(list)
  await phone.press('关键词搜索')
  const hostile = '<img src=x onerror="document.title=1">函'
  await phone.control('next', { path: '/home/getAnswerQuest', reply: { success: 1, data: [hostile] } })
  await phone.type('关键词搜索', '函')
  await phone.see(hostile)
  await phone.type('关键词搜索', '函数')
  const suggestion = page.getByRole('button', { name: /^二次/ })
  await expect(suggestion.locator('mark')).toHaveText(['函数'])
  await phone.tap(suggestion)

  const cards = page.locator('.page:not([aria-hidden]) article')
  await expect(cards).toHaveCount(1)
  await phone.leave()
  await phone.comeBack()
  await phone.answered()
  await expect(cards).toHaveCount(1)
  await phone.tap(cards.locator('img').first())
  await expect(page.locator('.van-image-preview')).toBeVisible()
  await phone.back()
  await phone.press('详情')
  await phone.see('问答详情')
  await phone.back()
  await phone.answered()
  await expect(cards).toHaveCount(1)
  await phone.back()
  await phone.press('取消')
  await phone.press('管理学原理')
  await expect(cards).toHaveCount(6)

  const apply =
    '<a href="https://example.com">看这里</a><audio autoplay src="/x"></audio><div style="height:9999px"></div>'
  const data = [{ id: '1', content: hostile, apply }]
  await phone.control('next', { path: '/home/getAnswerList', reply: { success: 1, data } })
  await phone.press('大学英语')
  await phone.see(hostile)
  await expect(cards).toBeInViewport({ ratio: 1 })
  await expect(page.locator('[autoplay]')).toHaveCount(0)
  const link = (await phone.find('看这里').boundingBox())!
  await page.touchscreen.tap(link.x + 5, link.y + 5)
  await phone.isOn('pages/home/answer/detail/detail')
  await phone.back()
  await phone.isOn(list)
})

test('the list keeps its place while a question far down is read', async ({ phone }) => {
  await phone.signIn('student', target)
  await phone.open(list)
  const cards = phone.front.locator('article')
  await cards.nth(19).scrollIntoViewIfNeeded()
  await phone.tap(cards.nth(25))
  await phone.see('问答详情')
  await phone.back()
  await phone.isOn(list)
  await phone.answered()
  await expect(cards.nth(25)).toBeInViewport()
})
