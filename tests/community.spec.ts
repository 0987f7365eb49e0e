import { readFileSync } from 'node:fs'
import type { Locator } from '@playwright/test'
import { onDisk } from './album'
import { expect, test, type Phone } from './journey'
import { askAs } from './visit'

const feed = 'pages/community/index'
const refusal = { code: 1, success: 0, msg: '图片审核未通过' }

const photo = readFileSync('public/static/images/logo.png')
const picture = (name: string) => ({ name, mimeType: 'image/png', buffer: photo })

async function choose(phone: Phone, button: string, files: ReturnType<typeof picture>[] | string[]): Promise<void> {
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.pressNamed(button)
  await (await chooser).setFiles(files)
}

/** The card of a post, or the row of a comment, a user or a notice. */
const rowOf = (phone: Phone, text: string) => phone.front.locator('article', { hasText: text })
/** Its name may end in a count. */
const button = (within: Locator, name: string) => within.getByRole('button', { name: new RegExp(`^${name}( \\d+)?$`) })

const scroller = (phone: Phone) => phone.front.locator('.page-scroll')

/** Scrolls down, page after page, until the row is drawn. */
async function scrollTo(phone: Phone, row: Locator): Promise<void> {
  await expect(async () => {
    if (!(await row.count())) await scroller(phone).evaluate((box) => box.scrollBy(0, 600))
    // A late picture above may push the row out of the drawn ones again.
    await row.evaluate((element) => element.scrollIntoView({ block: 'center' }), undefined, { timeout: 100 })
  }).toPass({ intervals: [30] })
  await phone.answered()
}

test('a post whose picture was refused is completed by the next try, and its mention arrives', async ({
  phone,
  anotherPhone,
}) => {
  await phone.signIn('student')
  await phone.open(feed)
  await phone.press('发帖')
  await phone.press('发布帖子')
  await phone.see('请填写内容~')
  await phone.type('添加文字描述', '<b>今天</b>做完三套卷')
  await phone.press('# 话题')
  await phone.press('高数')
  await phone.press('确定')
  await phone.press('@ 教研组')
  await phone.press('数学组')
  await phone.press('确定')
  await phone.press('@ 朋友')
  await phone.press('陈一鸣')
  await phone.press('确定')
  await choose(phone, '添加图片', [picture('a.png'), picture('b.png'), picture('c.png')])
  await phone.back()
  await phone.see('是否退出发帖界面?')
  await phone.press('取消')

  await phone.control('next', { path: '/home/addPostImg', reply: refusal })
  await phone.control('next', { path: '/home/addPostImg', delay: 1500 })
  await phone.press('发布帖子')
  await expect.poll(async () => (await phone.sent('addPostImg')).length).toBe(2)
  await phone.see('发帖中~')
  await phone.page.goBack()
  await phone.see('上传失败：图片审核未通过')
  await phone.dontSee('是否退出发帖界面?')
  expect(await phone.kept('isPush')).toBe('1')
  await phone.press('发布帖子')
  await phone.see('发帖成功~')
  await phone.press('确定')

  expect(await phone.sent('addPost')).toMatchObject([{ tag: '#高数@数学组@陈一鸣', teachingId: '2', fansId: 'friend' }])
  expect((await phone.sent('addPostImg')).map(({ orderNum }) => orderNum)).toEqual(['0', '1', '2', '0'])
  const card = rowOf(phone, '<b>今天</b>做完三套卷')
  const names = () =>
    card.locator('img[src*="/files/"]').evaluateAll((all) => all.map((one) => one.getAttribute('src')!.slice(-5)))
  await expect.poll(names).toEqual(['a.png', 'b.png', 'c.png'])

  const friend = await anotherPhone()
  await friend.signIn('friend')
  await friend.open('pages/mine/message/commentMessage/index')
  const mention = rowOf(friend, '@了你')
  await friend.tap(button(mention, '赞'))
  await expect(button(mention, '赞')).toHaveAttribute('aria-pressed', 'true')
  expect(await phone.sent('postLike')).toMatchObject([{ type: '1' }])
})

async function beginPost(phone: Phone, text: string): Promise<void> {
  await phone.signIn('student')
  await phone.open(feed)
  await phone.press('发帖')
  await phone.type('添加文字描述', text)
}

test('an unfinished post makes way for another one when its text has changed, or a picture that has arrived is taken out', async ({
  phone,
}) => {
  await beginPost(phone, '两套卷都在这里')
  // The line breaks after the post has arrived.
  await phone.page.route('**/addPost', (route) => route.fetch().then(() => route.abort()), { times: 1 })
  await phone.control('next', { path: '/home/getPostList' })
  await phone.control('next', { path: '/home/getPostList', drop: true })
  await phone.press('发布帖子')
  await phone.see('网络异常，请稍后再试')
  await phone.answered()
  await phone.type('添加文字描述', '三套卷都在这里')
  await choose(phone, '添加图片', [picture('a.png'), picture('b.png')])
  await phone.control('next', { path: '/home/addPostImg' })
  await phone.control('next', { path: '/home/addPostImg', reply: refusal })
  await phone.press('发布帖子')
  await phone.see('上传失败：图片审核未通过')
  await phone.tap(phone.front.getByRole('button', { name: '删除' }).first())
  await phone.control('next', { path: '/home/deletePost', reply: { code: 1, success: 0, msg: '服务繁忙' } })
  await phone.press('发布帖子')
  await phone.see('服务繁忙')
  await phone.answered()
  await phone.press('发布帖子')
  await phone.see('发帖成功~')
  await phone.press('确定')
  expect(await phone.sent('addPost')).toHaveLength(3)
  await expect(rowOf(phone, '三套卷都在这里').locator('img[src*="/files/"]')).toHaveAttribute('src', /b\.png$/)
  await expect(rowOf(phone, '两套卷都在这里')).toHaveCount(0)
})

test('a changed post stays covered on its way when the one before was deleted on another phone', async ({ phone }) => {
  await beginPost(phone, '两套卷都在这里')
  await choose(phone, '添加图片', [picture('a.png')])
  await phone.control('next', { path: '/home/addPostImg', reply: refusal })
  await phone.press('发布帖子')
  await phone.see('上传失败：图片审核未通过')
  const ask = askAs(phone.url, 'student')
  const ownPosts = { page: 1, limit: 1, userId: 'student', title: '', order: '3', isUser: '1' }
  const [{ id }] = (await ask('/home/getPostList', ownPosts)).data
  await ask('/home/deletePost', { id }, 'POST')
  await phone.control('next', { path: '/home/getPostById', reply: { code: 500, msg: '帖子不存在~' } })

  await phone.type('添加文字描述', '三套卷都在这里')
  await phone.control('next', { path: '/home/addPost', delay: 1000 })
  await phone.press('发布帖子')
  await expect.poll(async () => (await phone.sent('addPost')).length).toBe(2)
  await phone.see('发帖中~')
  await phone.press('确定')
  await expect(rowOf(phone, '三套卷都在这里')).toHaveCount(1)
})

test('a picture from another page comes with the post, and a lost video is sent again', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/community/postMessage/index?shareImg=/static/images/logo.png')
  await phone.type('添加文字描述', '我的战绩')
  await phone.press('发布帖子')
  await phone.see('发帖成功~')
  await expect(phone.page.getByPlaceholder('添加文字描述')).toHaveValue('')
  expect(await phone.calls('/home/addPostImg')).toMatchObject([{ files: [{ size: photo.length }] }])
  await phone.press('确定')

  await phone.press('社区')
  await phone.press('发帖')
  await phone.type('添加文字描述', '讲题视频')
  await phone.press('视频')
  const buffer = Buffer.from(await (await fetch(`${phone.url}/zembrit/video/clip.mp4`)).arrayBuffer())
  await choose(phone, '添加视频', [{ name: 'clip.mp4', mimeType: 'video/mp4', buffer }])
  await phone.control('next', { path: '/home/addPostVideo', drop: true })
  await phone.press('发布帖子')
  await phone.see('上传失败：网络异常，请稍后再试')
  await phone.press('发布帖子')
  await phone.press('确定')
  await phone.tap(button(rowOf(phone, '讲题视频'), '播放'))
  await expect
    .poll(() => phone.front.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0.2)
  expect(await phone.sent('addPost')).toMatchObject([{ type: '1' }, { type: '2' }])
})

test('what was done in a post shows on its card, at the same place and without a new load', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(feed)
  const card = rowOf(phone, '会计分录口诀')
  await scrollTo(phone, card)
  const place = await card.boundingBox()
  const loads = (await phone.sent('getPostList')).length
  await phone.press('会计分录口诀')

  await phone.press('未关注')
  await phone.see('已关注')
  await phone.press('说点什么…')
  await phone.type('说点什么', '记住了')
  await phone.control('next', { path: '/home/addPostApply', delay: 300 })
  await phone.atRest()
  await phone.find('确定').dblclick()
  await phone.see('共 1 条评论')
  // The like is accepted only after the page has been left.
  await phone.control('next', { path: '/home/postLike', delay: 1000 })
  await phone.atRest()
  await button(phone.front, '点赞').dblclick()
  await phone.back()

  await expect(button(card, '点赞')).toHaveText('27')
  await expect(button(card, '评论')).toHaveText('1')
  await expect(card).toContainText('已关注')
  await phone.answered()
  expect(await card.boundingBox()).toEqual(place)
  expect(await phone.sent('postLike')).toHaveLength(1)
  expect(await phone.sent('addPostApply')).toHaveLength(1)
  expect(await phone.sent('getPostList')).toHaveLength(loads)
})

test('a list that reloads on show counts a like once and keeps its place; a deleted post leaves every list', async ({
  phone,
}) => {
  await phone.signIn('student')
  await phone.open(feed)
  await scrollTo(phone, rowOf(phone, '图书馆打卡第 42 天'))
  await phone.tap(rowOf(phone, '图书馆打卡第 42 天').locator('header img'))
  await phone.isOn('pages/community/mainHome/mainHome')
  await phone.tap(button(rowOf(phone, '图书馆打卡第 42 天'), '删除'))
  await phone.press('确定')
  await phone.dontSee('图书馆打卡第 42 天')

  const card = rowOf(phone, '备考第 40 天')
  await scrollTo(phone, card)
  const place = await card.boundingBox()
  await phone.press('备考第 40 天')
  await phone.see('共 0 条评论')
  await phone.tap(button(phone.front, '点赞').last())
  await phone.answered()
  await phone.back()
  await phone.answered()
  await expect(button(card, '点赞')).toHaveText('3')
  expect(await card.boundingBox()).toEqual(place)

  await phone.back()
  await phone.see('一分钟看懂夹逼准则')
  await phone.dontSee('图书馆打卡第 42 天')
})

test('the feed skips no post after a deletion', async ({ phone }) => {
  await phone.signIn('student')
  const { data } = await (await fetch(`${phone.url}/app/home/getPostList?page=2&limit=10&order=3`)).json()
  await phone.open(feed)
  const own = rowOf(phone, '图书馆打卡第 42 天')
  await scrollTo(phone, own)
  await phone.tap(button(own, '删除'))
  await phone.press('确定')
  await expect(own).toHaveCount(0)
  await scrollTo(phone, rowOf(phone, data[0].content))
})

test('a comment that lost its photo and was deleted can be written again', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/community/detail/detail?postId=5')
  await choose(phone, '选择图片', [picture('note.png')])
  await phone.control('next', { path: '/home/addPostApplyFile', drop: true })
  await phone.press('确定')
  await phone.see('共 1 条评论')
  await phone.press('取消')
  await phone.press('删除')
  await phone.press('确定')
  await phone.dontSee('删除')
  await phone.press('说点什么…')
  await phone.press('确定')
  await expect(phone.front.getByAltText('图片')).toBeVisible()
})

test('a reply goes to whom it is aimed at, and a comment with a lost photo is written once', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/community/detail/detail?postId=1')
  await scrollTo(phone, rowOf(phone, '等价替换只能用在乘除里吧'))
  await phone.tap(button(rowOf(phone, '等价替换只能用在乘除里吧'), '回复'))
  await phone.type('说点什么', '加减里要小心')
  // Large enough to be compressed, and no picture that could be.
  await choose(phone, '添加图片', onDisk({ name: 'note.png', buffer: Buffer.alloc(6 * 2 ** 20) }))
  await expect(button(phone.front, '移除图片')).toBeVisible()
  await phone.control('next', { path: '/home/addPostApplyApplyFile', drop: true })
  await phone.press('确定')
  await phone.see('上传失败：网络异常，请稍后再试')
  await phone.press('确定')
  await phone.see('评论成功~')
  const reply = rowOf(phone, '加减里要小心')
  await expect(reply).toContainText('回复顾南星 ：')
  await expect(reply.getByAltText('图片')).toBeVisible()
  expect(await phone.sent('addPostApplyApply')).toMatchObject([{ applyId: 'c1-0', otherId: 'mate4' }])

  await phone.tap(button(rowOf(phone, '总结得很好'), '回复'))
  await phone.press('取消')
  await phone.press('说点什么…')
  await phone.pressNamed('表情')
  await phone.press('确定')
  await phone.see('共 8 条评论')
  expect(await phone.sent('addPostApply')).toMatchObject([{ postId: '1', img: expect.stringContaining('/icon/') }])

  await phone.tap(button(reply, '删除'))
  await phone.press('确定')
  await expect(reply).toHaveCount(0)
})

test('what one user does raises the other’s badges and fills the lists; reading clears them', async ({
  phone,
  anotherPhone,
}) => {
  await phone.signIn('staff')
  await phone.open('pages/community/detail/detail?postId=5')
  await phone.tap(button(phone.front, '点赞').last())
  await phone.tap(button(phone.front, '收藏'))
  await phone.press('未关注')
  await phone.press('说点什么')
  await phone.type('说点什么', '算我一个')
  await phone.press('确定')
  await phone.see('共 1 条评论')

  const author = await anotherPhone()
  await author.signIn('member')
  await author.open('pages/mine/message/index')
  const badges = author.front.getByLabel('未读')
  await expect(badges).toHaveText(['2', '1', '1'])
  await author.press('收藏和赞')
  await expect(rowOf(author, '何小北')).toContainText(['收藏了你的帖子', '赞了你的帖子'])
  await author.back()
  await author.press('新增关注')
  await author.tap(button(rowOf(author, '何小北'), '回关'))
  await expect(rowOf(author, '何小北')).toContainText('互相关注')
  await author.back()
  await author.press('评论和@')
  await author.tap(button(rowOf(author, '算我一个'), '回复'))
  await author.type('说点什么', '今晚开始')
  await author.press('确定')
  await author.see('评论成功~')
  await author.back()
  await author.see('收藏和赞')
  await expect(badges).toHaveCount(0)

  await phone.open('pages/mine/message/commentMessage/index')
  await expect(rowOf(phone, '今晚开始')).toContainText('回复了你的评论')
})

test('searches and filters show the answer to the last question, however slow the line', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/mine/userList/index?type=fans')
  await phone.see('护理学姐阿梨')
  await phone.control('next', { path: '/home/getMyFanList', delay: 800 })
  await phone.page.getByPlaceholder('关键词搜索').pressSequentially('小夏')
  await phone.answered()
  await expect(phone.front.locator('article h3')).toHaveText(['会计小夏'])

  await phone.open(feed)
  await phone.see('洛必达之前，先做这三件事')
  await phone.control('next', { path: '/home/getPostList', delay: 800 })
  await phone.press('# 英语')
  await phone.type('关键词搜索', '夹逼')
  await phone.page.keyboard.press('Enter')
  await phone.answered()
  await expect(phone.front.locator('article h3')).toHaveText(['一分钟看懂夹逼准则'])

  await phone.press('#高数')
  await phone.press('我的关注')
  await phone.press('最新')
  await phone.press('高赞 (按点赞高低排序)')
  await phone.answered()
  expect((await phone.sent('getPostList')).pop()).toMatchObject({ title: '高数', isCollectUser: '1', order: '2' })
  await expect(phone.front.locator('article h3').first()).toHaveText('寒假冲刺公开课本周六开讲')
})

test('a user is reported, blocked and let back; what they hide stays hidden', async ({ phone }) => {
  const blocked = '你已经拉黑对方，无法查看 TA的内容'
  const home = 'pages/community/mainHome/mainHome?userId=mate2'
  await phone.signIn('student')
  await phone.control('next', { path: '/home/getUserHomeById', drop: true })
  await phone.open(home)
  await phone.see('加载失败')
  await phone.dontSee(blocked)
  await phone.press('重新加载')
  await phone.see('我的九张错题本内页')
  await expect(phone.front.locator('nav button')).toHaveText(['发帖'])
  await phone.press('粉丝')
  await phone.see('用户设置不可查看')
  await phone.back()

  await phone.pressNamed('更多')
  await phone.press('举报')
  await phone.type('请详细描述你的举报内容（图片选填）', '发广告')
  await choose(phone, '添加图片', [picture('a.png'), picture('b.png')])
  await phone.control('next', { path: '/home/addSuggestionUserImg', reply: refusal })
  await phone.press('提交')
  await phone.see('上传失败：图片审核未通过')
  await phone.press('提交')
  await phone.press('确定')
  expect(await phone.sent('addSuggestionUser')).toEqual([{ content: '发广告', otherId: 'mate2' }])

  for (const word of ['拉黑', '解除拉黑']) {
    await phone.pressNamed('更多')
    await phone.press(word)
    await phone.see(`${word}该用户?`)
    await phone.press('确定')
    await phone.see(`${word}成功~`)
    await phone.press('确定')
    await phone.isOn('pages/home/index')
    await phone.open(home)
    await phone.see(word === '拉黑' ? blocked : '我的九张错题本内页')
  }

  await phone.open('pages/community/index')
  await phone.type('关键词搜索', '我的九张错题本内页')
  await phone.page.keyboard.press('Enter')
  const posts = phone.front.locator('article', { hasText: '我的九张错题本内页' })
  await phone.answered()
  await phone.tap(posts.locator('.avatar'))
  await phone.pressNamed('更多')
  for (const step of ['拉黑', '确定', '确定']) await phone.press(step)
  await phone.isOn('pages/community/index')
  await expect(posts).toHaveCount(0)
})

test('one’s own home shows the labels that were set, takes a cover and leads to the medals', async ({ phone }) => {
  await phone.signIn('student', { userInfo: '{"tag":"改名之前"}' })
  await phone.open('pages/mine/labelSettings/labelSettings')
  await phone.pressNamed('删除高数困难户')
  await phone.press('添加标签')
  await phone.type('请输入', '早睡,早起')
  await phone.press('确定')
  await phone.answered()

  await phone.open('pages/community/mainHome/mainHome?userId=student')
  await expect(phone.front.locator('li')).toHaveText(['早起打卡', '早睡，早起'])
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.press('获赞与收藏')
  await (await chooser).setFiles([picture('cover.png')])
  await expect(phone.front.locator('img[src$="cover.png"]')).toBeVisible()

  await phone.press(/^我的勋章\(\d+\)$/)
  await phone.press('答题PK')
  await phone.press('答题王者')
  await phone.see('登上答题PK排行榜第一名')
  await phone.dontSee('嘚瑟一下')
  await phone.pressNamed('关闭')
  await phone.press('首战告捷')
  await phone.see('嘚瑟一下')
})

test('a label that is refused or lost doesn’t stay, and one that was taken does', async ({ phone }) => {
  async function add(label: string): Promise<void> {
    await phone.press('添加标签')
    await phone.type('请输入', label)
    await phone.press('确定')
  }

  await phone.signIn('student')
  await phone.open('pages/mine/labelSettings/labelSettings')
  await phone.control('next', { path: '/home/editTag', reply: { code: 500, msg: '标签含有敏感词' } })
  await add('代考')
  await phone.see('标签含有敏感词')
  await phone.dontSee('代考')

  await phone.control('next', { path: '/home/editTag', drop: true })
  await phone.control('next', { path: '/home/getUser', drop: true })
  await add('早睡')
  await phone.press('重新加载')
  await phone.see('早起打卡')
  await phone.dontSee('早睡')
  await add('晚睡')
  await phone.answered()
  await phone.see('晚睡')
  expect((await phone.sent('editTag')).at(-1)).toEqual({ tag: '早起打卡,高数困难户,晚睡' })

  // Another phone has changed them.
  await phone.leave()
  await phone.control('next', { path: '/home/getUser', reply: { success: 1, obj: { tag: '早起打卡,午睡' } } })
  await phone.comeBack()
  await phone.see('午睡')
  await phone.dontSee('晚睡')

  // What is read around a change may be the labels from before.
  await phone.control('next', { path: '/home/getUser', times: 9, reply: { success: 1, obj: { tag: '早起打卡,午睡' } } })
  await phone.leave()
  const release = await phone.hold('/home/getUser')
  await phone.comeBack()
  await add('晨读')
  release()
  await phone.answered()
  await add('夜跑')
  await phone.answered()
  expect((await phone.sent('editTag')).at(-1)).toEqual({ tag: '早起打卡,午睡,晨读,夜跑' })
})

test('system notices lead to what they are about, and can be deleted', async ({ phone }) => {
  await phone.signIn('student')
  await phone.control('notice', { userId: 'student', type: '5', content: '节点', relationId: '7', missionPointId: '8' })
  await phone.control('notice', { userId: 'student', type: '3', content: '问题已删除', relationId: 'gone' })
  await phone.open('pages/mine/message/index')
  await phone.press('系统通知')

  for (const [text, address] of [
    ['问题已删除', /answer\/detail\/detail\?.*问题已删除/],
    ['老师回答了', /answer\/detail\/detail\?.*左加右减/],
    ['举报已收到', /community\/detail\/detail\?postId=14$/],
    ['纠错已通过', /correctApprove\/index\?type=student$/],
    ['直播即将开始', /liveRoom\?channel=9\d+&navTitle=./],
  ] as const) {
    await phone.tap(button(rowOf(phone, text), '查看详情'))
    await expect.poll(() => decodeURIComponent(phone.page.url())).toMatch(address)
    await phone.open('pages/mine/message/systemMessage/index')
  }

  await phone.tap(button(rowOf(phone, '问题已删除'), '删除'))
  await phone.press('确定')
  await phone.see('删除成功')
  await phone.dontSee('问题已删除')
  await phone.press('节点')
  await expect(phone.page).toHaveURL(/nodeDetail\?pointId=8&isCharge=0$/)
})

test('a forward counts whether or not it is sent, its link opens the post, and a report is noted', async ({
  phone,
}) => {
  await phone.signIn('student')
  await phone.open(feed)
  const forward = button(rowOf(phone, '洛必达之前'), '转发')
  await phone.tap(forward)
  await phone.press('取消')
  await expect(forward).toHaveText('4')
  await phone.tap(forward)
  await phone.press('发送给朋友')
  await expect(forward).toHaveText('5')

  const card = (await phone.page.evaluate(() => window.zembritPhone?.done?.share)) as { href: string }
  await phone.open(card.href.split('/#/')[1])
  await phone.pressNamed('举报')
  await phone.press('确定')
  await phone.see('举报成功~')
  expect(await phone.sent('postReport')).toEqual([{ postId: '1' }])
})

test('of 3,000 people and 3,000 replies only those near the screen are drawn, and the last can be reached', async ({
  phone,
}) => {
  const people = Array.from({ length: 3000 }, (_, id) => ({ id: `${id}`, name: `同学${id}`, head: '' }))
  await phone.signIn('student')
  const drawn = () => phone.front.getByText(/^同学\d+$/).count()
  const scrollToEnd = (box: Locator) =>
    expect(async () => {
      await box.evaluate((box) => (box.scrollTop = box.scrollHeight))
      await expect(phone.front.getByText('同学2999', { exact: true })).toBeVisible({ timeout: 500 })
    }).toPass()

  await phone.control('next', { path: '/home/getPostUserList', reply: { success: 1, data: people } })
  await phone.open('pages/community/postMessage/index')
  await phone.press('@ 朋友')
  await phone.see('同学0')
  expect(await drawn()).toBeLessThan(60)
  await scrollToEnd(phone.front.locator('.van-popup .overflow-y-auto'))
  await phone.press('同学2999')
  await phone.press('确定')
  await expect(phone.front.getByRole('textbox').nth(2)).toHaveValue('@同学2999')

  const replies = people.map(({ id, name }) => ({ id, userName: name, content: '同意', isLike: '0', likeCount: 0 }))
  const comment = { id: '1', userName: '陈一鸣', content: '怎么看', applyApplyList: replies }
  await phone.control('next', { path: '/home/getPostApplyList', reply: { success: 1, obj: 3001, data: [comment] } })
  await phone.open('pages/community/detail/detail?postId=1')
  await phone.see('怎么看')
  expect(await drawn()).toBeLessThan(60)
  await scrollToEnd(phone.front.locator('.page-scroll'))
})
