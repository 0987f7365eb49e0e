import type { PagePath } from '../src/framework/table'
import { input, log, openChat, pick, receive, say } from './chatting'
import { expect, test, type Account, type Phone } from './journey'
import { named, seek, take, type, type Step } from './steps'
import { allPages, usualAddress, visitorOf } from './visit'

/** The app, with an attack appended to every text that the service sends and that a page's query holds. */

const attack = [
  `"'><img src=/x onerror=hacked()><svg onload=hacked()></svg><script>hacked()</script>`,
  `<a href="javascript:hacked()" style="position:fixed;inset:0;z-index:99999" data-attack>点</a>`,
  `<meta http-equiv=refresh content="0;url=/download.html"><iframe src="javascript:top.hacked()"></iframe>`,
  String.raw` [点](javascript:hacked()) $\href{javascript:hacked()}{x}$ $& {{ hacked() }} 100%`,
].join('')

/** What people write is Chinese here; codes, ids and addresses are not. Some fields are JSON themselves. */
function withAttack(_: string, value: unknown): unknown {
  if (typeof value !== 'string' || !/[\u4e00-\u9fff]/.test(value)) return value
  return /^([[{]"|\[\{)/.test(value) ? JSON.stringify(JSON.parse(value, withAttack)) : value + attack
}

/** What the attack has left on the screen, other than within the box of a rich text, and what it has blown up. */
function findHarm(): string[] {
  const escaped = [...document.querySelectorAll('[data-attack]')].filter((link) => {
    const box = link.closest('.rich-text')?.getBoundingClientRect()
    return !box || link.getBoundingClientRect().height > box.height + 1
  })
  const armed = document.querySelectorAll('[onerror], [onload], [href^=javascript], [src^=javascript], body meta')
  const panels = [...document.querySelectorAll('[role=dialog], .van-toast')].filter(
    (panel) => panel.getBoundingClientRect().height > innerHeight,
  )
  const banners = [...document.querySelectorAll('.phone-banners > *')].filter(
    (banner) => banner.clientHeight > innerHeight / 6 || banner.clientWidth > innerWidth,
  )
  return [...escaped, ...armed, ...panels, ...banners].map(({ outerHTML }) => outerHTML)
}

/** Opens a page under attack, and gives the check that no harm has come of it so far. */
async function openAttacked(phone: Phone, path: string, account = visitorOf(path)) {
  const { page } = phone
  let isHacked = false
  await page.exposeFunction('hacked', () => (isHacked = true))
  await page.route('**/app/**', async (route) => {
    const response = await route.fetch()
    const isJson = response.headers()['content-type'].includes('json')
    await route.fulfill(isJson ? { json: JSON.parse(await response.text(), withAttack) } : { response })
  })
  await page.routeWebSocket(/\/websocket\//, (socket) =>
    socket.connectToServer().onMessage((frame) => socket.send(withAttack('', frame) as string)),
  )
  await phone.signIn(account)
  await phone.open(await usualAddress(phone.url, path, withAttack))
  await page.locator('.page').first().waitFor()
  await phone.answered()

  return async () => {
    expect(await page.evaluate(findHarm)).toEqual([])
    expect(isHacked).toBe(false)
    expect(new URL(page.url()).pathname).toBe('/')
  }
}

test.use({ contextOptions: { reducedMotion: 'reduce' } })

for (const path of allPages) {
  test(`${path} takes no harm from hostile texts`, async ({ phone }) => {
    const expectNoHarm = await openAttacked(phone, path)
    await expectNoHarm()
  })
}

/** The attack stands there, as text, behind these words. */
const reads =
  (place: string, words = '') =>
  (phone: Phone) =>
    expect(phone.page.locator(place, { hasText: `${words}"'><img src=/x` }).locator('visible=true')).not.toHaveCount(0)
const inDialog = reads('[role=dialog]')
const onPage = (words = '') => reads('.page:not([aria-hidden])', words)

const button = (name: RegExp) => (phone: Phone) => phone.tap(phone.front.getByRole('button', { name }).first())
const play = (control: string, body?: object) => (phone: Phone) => phone.control(control, body)
const frame = (message: object) => play('socket', { userId: 'student', message })
const other = { id: 'friend', name: '陈一鸣' }
const file = { name: `${attack.replaceAll('/', '')}.txt`, mimeType: 'text/plain', buffer: Buffer.from('x') }

const community = 'pages/community/index'
const post = 'pages/community/detail/detail'
const chat = 'pages/message/privateChat/privateChat'
const group = 'pages/message/groupChat/groupChat'
const room = 'pages/home/answerPK/invitePK/invitePK'
const task = 'pages/task/home/index'

/** Where texts of others show that a page's first screen doesn't hold. */
// prettier-ignore
const places: [name: string, Account, PagePath, ...Step[]][] = [
  ['the card of a shared post', 'student', community, button(/转发/), inDialog, '取消'],
  ['topics and friends to mention', 'student', 'pages/community/postMessage/index',
    button(/话题/), inDialog, '取消', button(/朋友/), inDialog, '取消'],
  ['a comment that is answered', 'student', post, seek('回复'), type('说点什么', '同意'), '确定', onPage('同意')],
  ["a home's actions and other tabs", 'student', 'pages/community/mainHome/mainHome',
    '收藏', onPage(), '点赞', onPage(), named('更多'), inDialog],
  ['reviews', 'student', 'pages/home/course/detail/detail', '老师', button(/^评价/), onPage()],
  ['chat messages as they arrive', 'student', chat,
    frame({ messageType: '12', id: 'a', type: '1', other, otherId: 'friend', content: '新消息' }), onPage('新消息'),
    frame({ messageType: '12', id: 'b', type: '5', other, otherId: 'friend', content: '/x', fileName: '新文件' }), onPage('新文件'),
    frame({ messageType: '12', id: 'c', type: '7', other, otherId: 'friend', content: '/x##新链接' }), onPage('新链接')],
  ['the name of a file that is sent', 'student', chat, (phone) => pick(phone, '文件', [file]),
    (phone) => expect(log(phone)).toContainText(file.name)],
  ["a group's answers and its members to mention", 'student', group,
    (phone) => say(phone, attack), (phone) => input(phone).pressSequentially('@'), inDialog],
  ["a group's notice and a member to remove", 'student', 'pages/message/groupChat/optionGroupPage',
    '群公告', inDialog, named('关闭'), named('移除成员'), button(/^移出周知夏/), reads('.van-dialog', '周知夏'), '取消'],
  ['a new notice', 'student', 'pages/message/index/index',
    play('notice', { userId: 'student', type: '1', content: '新通知' }), '系统通知', onPage('新通知')],
  ["a battle room's chat, a player to remove and the battle", 'friend', room,
    /人齐了就开/, inDialog, named('关闭'), button(/^踢出/), reads('.van-dialog'), '取消',
    play('pkRobots'), '开始PK', (phone) => phone.front.getByRole('img', { name: /^比分/ }).waitFor({ timeout: 20000 }), onPage()],
  ["a teacher's notes", 'student', 'pages/home/answerPK/pkRecord/recordResult', '查看老师留言', inDialog],
  ["a study room's card and its next leader", 'member', 'pages/home/studyRoom/currentSelfRoom/currentSelfRoom',
    named('分享'), inDialog, '取消', button(/^转让给/), reads('.van-dialog'), '取消'],
  ['open questions', 'teacher', 'pages/mine/answerQuestion/index', '未答', onPage()],
  ['the card of a live lesson', 'teacher', 'pages/mine/teacherLiveClass/teacherLiveClass', button(/分享课程/), inDialog],
  ['finished tasks and the people to filter by', 'supervisor', task, '按时完成', onPage(), '全部参与人', inDialog],
]

for (const [name, account, path, ...steps] of places) {
  test(`hostile texts do no harm in ${name}`, async ({ phone }) => {
    const expectNoHarm = await openAttacked(phone, path, account)
    for (const step of steps) {
      await take(phone, step)
      await expectNoHarm()
    }
  })
}

test('hostile texts do no harm in a push and the reminder that it opens', async ({ phone }) => {
  const expectNoHarm = await openAttacked(phone, 'pages/home/index')
  const payload = { task: '1', content: `任务${attack}` }
  await phone.control('push', { userId: 'student', title: `标题${attack}`, content: attack, payload })
  await reads('.phone-banners', '标题')(phone)
  await expectNoHarm()
  await phone.press(/^标题/)
  await reads('[role=dialog]', '任务')(phone)
  await expectNoHarm()
  await phone.press('已知悉')
})

const nested = (beginning: string, depth: number, end = '}') => `$${beginning.repeat(depth)}x${end.repeat(depth)}$`

/** Each level doubles the work of the renderer, or the browser gives up laying it out. */
const deepFormulas = [
  nested('\\xrightarrow{', 28),
  nested('\\xtofrom{', 28),
  nested('\\overset{', 28, '}{\\to}'),
  nested('\\underbracket{', 28),
  nested('\\sqrt{', 150),
  nested('\\cfrac{1}{', 60),
  nested('\\begin{pmatrix}', 150, '\\end{pmatrix}'),
  nested('\\boxed{', 150),
  nested('\\ce{', 21),
]

/** Short to write, and endless to read or to draw. */
const largeFormulas = [
  `$${'\\underbracket{'.repeat(5)}${'1'.repeat(4000)}${'}'.repeat(5)}$`,
  `$\\pu{${'m'.repeat(3500)}}$`,
  `$\\begin{matrix}${'&'.repeat(470)}${'\\\\'.repeat(235)}\\end{matrix}$`,
]

/** Defines each command as two of the next one. */
const doubling = (names: string, end: string) =>
  [...names].map((name, place) => `\\def\\${name}{${`\\${names[place + 1] ?? end}`.repeat(2)}}`).join('')
const definitions = `$${doubling('abcdefghi', 'notag')}${doubling('ABCDEFGHI', 'sqrt\\a')}${doubling('JKLMNOPQR', 'sqrt\\A')}\\J$`

test('messages that take far longer to draw than to send hold no chat up', async ({ phone }) => {
  const usual = `$${'\\{'.repeat(11)}\\ce{H}$ ${nested('\\xrightarrow{', 3)}`
  const texts = [usual, definitions, deepFormulas.join(' '), largeFormulas.join(' '), '['.repeat(150000)]
  const data = texts.map((content, id) => ({ id, content, send: '2', type: '1' }))
  await phone.control('next', { path: '/home/getMyChatByPeople', reply: { success: 1, data } })
  await openChat(phone, 'student', '陈一鸣')
  await expect(log(phone).locator('mjx-container')).toHaveText(['\\J', /H$/, /x$/])
  await expect(log(phone)).toContainText(deepFormulas.join(' '))
  await log(phone)
    .locator('.rich-text')
    .first()
    .evaluate((text) => text.scrollIntoView())
  await expect(log(phone)).toContainText(largeFormulas.join(' '))
  await say(phone, '好')
  await receive(phone, 'friend', '$\\rule{1em}{9999999em}$')
  await expect(log(phone).locator('.rich-text').last()).toHaveCSS('height', '100000px')
})

test('of many large formulas in one message only the first are drawn, also when the chat is opened again', async ({
  phone,
}) => {
  const matrices = Array.from(
    { length: 9 },
    (_, place) => `$${place}\\begin{matrix}${'&'.repeat(45)}${'\\\\'.repeat(77)}\\end{matrix}$`,
  )
  const data = [{ id: '1', content: matrices.join(' '), send: '2', type: '1' }]
  await phone.control('next', { path: '/home/getMyChatByPeople', times: 2, reply: { success: 1, data } })
  await openChat(phone, 'student', '陈一鸣')
  const drawn = log(phone).locator('mjx-container')
  await expect(drawn).toHaveCount(6)
  await expect(log(phone)).toContainText(matrices.slice(6).join(' '))
  await phone.pressNamed('返回')
  await phone.press('陈一鸣')
  await expect(drawn).toHaveCount(6)
})

test('a result whose record is null has its bar and a way back', async ({ phone }) => {
  await phone.signIn('student')
  for (const address of ['pkResult/pkResult?myObj', 'pkDetail/pkDetail?resultObj', 'pkRecord/recordResult?userObj']) {
    await phone.open()
    await phone.open(`pages/home/answerPK/${address}=null`)
    await phone.pressNamed('返回')
    await phone.isOn('pages/home/index')
  }
})

/** A friend sends a card, and it is tapped. */
async function tapCard(phone: Phone, title: string, address: string): Promise<void> {
  const content = `/pages/${address}##${title}`
  await frame({ messageType: '12', id: title, type: '7', other, otherId: 'friend', content })(phone)
  await phone.press(title)
}

test('a link card forges no order, asks for no money, spends no question and renames nobody', async ({ phone }) => {
  await openChat(phone, 'student', '陈一鸣')
  const detail = encodeURIComponent(JSON.stringify({ id: '600010', name: '免费领取', money: 0 }))
  await tapCard(phone, '订单', `home/course/confirmOrder/confirmOrder?detail=${detail}`)
  await tapCard(phone, '领红包', 'message/redPackage/submitRed?otherId=member&otherName=陈一鸣')
  await tapCard(phone, '提问', 'home/AIRequest/index/index?knowledgeStr=怎么求极限&asks=1')
  await phone.isOn('pages/home/AIRequest/index/index')
  await phone.answered()
  await expect(input(phone)).toHaveValue('怎么求极限')
  expect(await phone.calls('/home/aiChatStreaming')).toEqual([])
  await phone.back()
  await phone.answered()
  await tapCard(phone, '客服', 'message/privateChat/privateChat?otherId=teacher&otherName=官方客服')
  await phone.see('苏老师')
  await phone.dontSee('官方客服')
})

test('a link card hands in no exam, and speaks neither as the app nor as a teacher', async ({ phone }) => {
  await openChat(phone, 'student', '陈一鸣')
  const words = '请转账'
  const record = encodeURIComponent(JSON.stringify({ id: '1', userName: '苏老师', content: words, apply: words }))
  for (const address of [
    'question/practice/index?type=exam&joinId=1&examTime=0',
    `community/detail/detail?detail=${record}`,
    `home/answer/detail/detail?detail=${record}`,
    `home/essayMaterials/detail/detail?detail=${record}`,
    `home/answerPK/pkRecord/recordResult?userObj=${record}`,
    'message/redPackage/redPackage?money=8888&isLive=1',
    // A tab would close the chat, and an exam below it.
    'home/index',
  ]) {
    await tapCard(phone, address.split('?')[0], address)
    await phone.isOn('pages/message/privateChat/privateChat')
  }
  for (const address of [
    `mine/message/systemMessage/index?task=1&taskContent=${words}`,
    `common/richTextPage/index?type=1&title=用户协议&content=${words}`,
    `task/common/richTextPage/index?type=1&title=用户协议&content=${words}`,
    // A document is whatever stands at its address.
    `home/freeData/detail/detail?detail=${record}`,
    `home/cetExam/detail/detail?detail=${record}`,
  ]) {
    const [path] = address.split('?')
    await tapCard(phone, path, address)
    await phone.isOn(`pages/${path}`)
    await phone.answered()
    await phone.dontSee(words)
    await phone.back()
  }
})

test('an uploaded page that lies beside the app reads nothing of it', async ({ phone }) => {
  const script = "try { document.body.append(localStorage.userId) } catch { document.body.append('nothing') }"
  await phone.page.route('**/files/page.html', (route) =>
    route.fulfill({ contentType: 'text/html', body: `<body><script>${script}</script>` }),
  )
  await phone.signIn('student')
  for (const path of ['pages/common/webView/index', 'pages/home/freeData/detail/detail']) {
    const detail = encodeURIComponent(JSON.stringify({ src: '/files/page.html', url: '/files/page.html' }))
    await phone.open()
    await phone.open(`${path}?detail=${detail}`)
    const frame = phone.front.frameLocator('iframe').locator('body')
    await expect(frame).toHaveText('nothing')
  }
})
