/*
 * Plays conversations through the screens of one or two phones and compares the log, the input
 * field, the list of chats and the recorded calls with what should be there. Trouble on the way is
 * arranged through held calls, prepared replies, page routes and sockets that are closed or dead.
 * Such an arrangement has to stand before the action that meets it, and a wait for a page event
 * starts before the press that causes it. Waiting for the phone to be answered separates a state
 * that has settled from one that is still changing.
 */
import { onDisk } from './album'
import {
  compose,
  copied,
  hold,
  hurryMicrophone,
  input,
  log,
  openChat,
  openTab,
  photo,
  pick,
  receive,
  rowOf,
  say,
} from './chatting'
import { expect, test, type Phone } from './journey'
import { signInByTaps } from './steps'

test.use({ permissions: ['microphone', 'clipboard-write'] })

/**
 * The given fields come last and replace the defaults whole: a message with `other: { id: 'member'
 * }` has no name, since the two objects are not merged.
 */
const fromFriend = (phone: Phone, message: object) =>
  phone.control('socket', {
    userId: 'student',
    message: { messageType: '12', type: '1', otherId: 'friend', other: { id: 'friend', name: '陈一鸣' }, ...message },
  })

test('every kind of message arrives, and is still there after reopening', async ({ phone, anotherPhone }) => {
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '林小满')
  await openChat(phone, 'student', '陈一鸣')

  // While the check of the text is held, the user presses twice and types on. The later reload
  // finds 八点见 once, so the second press must not send it again.
  const check = await phone.hold('/home/checkText')
  await input(phone).fill('八点见')
  await phone.front.getByRole('button', { name: '发送' }).dblclick()
  await input(phone).fill('八点见，没查过的话')
  check()
  await friend.see('八点见')
  // What was sent is cut from the front of the field: 八点见，没查过的话 loses 八点见 and keeps the rest.
  await expect(input(phone)).toHaveValue('，没查过的话')
  await input(phone).fill('找人代考')
  await phone.pressNamed('发送')
  await phone.see('内容包含违规信息，请修改后再发送~')
  await phone.press('确定')
  // A text that was refused stays in the field, so that it can be changed.
  await expect(input(phone)).toHaveValue('找人代考')

  await say(phone, '发错了')
  await hold(phone, phone.find('发错了'), () => phone.see('撤回'))
  await phone.press('撤回')
  await phone.press('确定')
  await phone.see('你撤回了一条消息')

  await phone.pressNamed('表情')
  await phone.press('😎')
  await phone.press('确定')
  await friend.see('😎')

  await pick(phone, '相册', [photo('题.svg')])
  await expect(log(friend).getByAltText('图片')).toBeVisible()
  await pick(phone, '文件', [{ name: '笔记.txt', mimeType: 'text/plain', buffer: Buffer.from('洛必达') }])
  await friend.see('笔记.txt')

  await phone.pressNamed('语音')
  // On a busy machine a look at the screen can take the second that makes a voice long enough.
  await hold(phone, phone.find('按住说话'), async () => {})
  await phone.see('说话时间太短')
  await hold(phone, phone.find('按住说话'), async () => {
    await phone.see('正在说话中')
    // The finger slides off the button before it is lifted, which drops the recording instead of
    // sending it.
    await phone.page.mouse.move(180, 300)
  })
  await phone.see('说话已取消')
  // How long the finger stays down is what is being tried.
  await hold(phone, phone.find('按住说话'), () => phone.page.waitForTimeout(3500))
  await expect(log(friend).getByLabel('未听')).toBeVisible()
  // Playing the voice is what takes its unheard mark away, so the mark is looked for before and
  // after.
  await friend.press(/^\d″$/)
  await expect(log(friend).getByLabel('未听')).toBeHidden()

  // A reload empties the page's memory, so both logs now have to come from the service. The
  // natural height of 50 is that of the drawing made by `photo`, which proves that the picture has
  // loaded and is not just an empty element.
  for (const one of [phone, friend]) {
    await one.page.reload()
    for (const text of [/^\d″$/, '笔记.txt', '😎', /撤回了一条消息$/]) await one.see(text)
    await expect(log(one).getByAltText('图片')).toHaveJSProperty('naturalHeight', 50)
    await expect(log(one).getByText('八点见')).toHaveCount(1)
    await one.dontSee('发错了')
  }
  const download = friend.page.waitForEvent('download')
  await friend.press('笔记.txt')
  expect((await download).suggestedFilename()).toBe('笔记.txt')
})

// The three columns are the page, the last part of the call that carries the text, and the
// argument in which it travels.
for (const [chat, call, field] of [
  ['pages/message/privateChat/privateChat?otherId=friend', 'checkText', 'text'],
  ['pages/message/privateChat/privateChat?otherId=xiaozhi', 'aiChatStreaming', 'question'],
  ['pages/home/AIRequest/index/index', 'aiChatStreaming', 'question'],
]) {
  test(`a word that is still composed is sent with the rest, once: ${chat}`, async ({ phone }) => {
    await phone.signIn('student')
    await phone.open(chat)
    await phone.answered()
    // The first round composes behind a word that is already there and gives 明天八点. The second
    // composes in an empty field and gives 八点, which a field that counts only finished text would
    // take for nothing.
    for (const typed of ['明天', '']) {
      await input(phone).fill(typed)
      await compose(phone, '八点')
      await phone.pressNamed('发送')
      await expect(input(phone)).toHaveValue('')
      await phone.answered()
    }
    // A press on an empty field must send nothing, or the list below would have a third entry.
    await phone.pressNamed('发送')
    await phone.answered()
    expect((await phone.sent(call)).map((args) => args[field])).toEqual(['明天八点', '八点'])
  })
}

test('what is too long for one message stays to be sent as the next', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/message/privateChat/privateChat?otherId=friend')
  await phone.answered()
  // The text has 1004 characters. The first 1000 go out, and the last four stay in the field for
  // the second press.
  await input(phone).fill(`${'长'.repeat(1000)}还有这些`)
  await phone.pressNamed('发送')
  await expect(input(phone)).toHaveValue('还有这些')
  await phone.pressNamed('发送')
  await phone.see('还有这些')
  await expect(input(phone)).toHaveValue('')
})

test('a recording ends by itself at its limit, and a lost one says so', async ({ phone }) => {
  // The change to the microphone is an init script, which works only in pages that load after it,
  // so it comes before the chat is opened.
  await hurryMicrophone(phone)
  await openChat(phone, 'student', '周知夏')
  await phone.pressNamed('语音')
  // The finger is lifted only after 60″ has shown, so lifting it cannot be what ends the
  // recording.
  await hold(phone, phone.find('按住说话'), () => phone.see('60″'))
  await phone.dontSee(/说话时间太短|录音失败/)
  await phone.control('next', { path: '/home/uploadFileToAddr', drop: true })
  await hold(phone, phone.find('按住说话'), () => phone.see('网络异常，请稍后再试'))
  // One upload for each of the two recordings: the dropped one is not repeated by itself.
  expect(await phone.calls('/home/uploadFileToAddr')).toHaveLength(2)
})

test('a voice counts down, pauses and goes on', async ({ phone }) => {
  await openChat(phone, 'student', 'AI 学伴小智')
  await phone.press('8″')
  // The ranges leave room for a slow machine. A pause at 4 to 7 seconds shows that the count has
  // begun, and 0 to 3 afterwards shows that it went on from there rather than from 8.
  await phone.see(/^[4-7]″$/)
  await phone.tap(log(phone).locator('.sound-wave'))
  await phone.press('继续播放')
  await phone.dontSee('继续播放')
  await phone.see(/^[0-3]″$/)
  // Once it has ended, the voice shows its full length again.
  await phone.see('8″')
})

test('a long history comes page by page, past a failing one, and moves nothing', async ({ phone }) => {
  await openChat(phone, 'student', '周知夏')
  await expect(phone.find(/（5000）$/)).toBeInViewport()
  // A scroll by nothing fires no event. At the very top `-box.scrollTop` is zero and counts as
  // false, so the box moves down by 5 instead.
  const toTop = () => log(phone).evaluate((box) => box.scrollBy(0, -box.scrollTop || 5))
  const pages = async () => (await phone.calls('/home/getMyChatByPeople')).map(({ args }) => args.page)

  await phone.page.route('**/getMyChatByPeople*', (route) => route.abort())
  await toTop()
  await phone.see('获取聊天记录失败')

  const oldest = phone.find(/（4986）$/)
  // The log has to leave the top first, so that the next `toTop` is a real movement that asks for
  // the page again.
  await log(phone).evaluate((box) => box.scrollBy(0, 60))
  await phone.answered()
  await phone.page.unrouteAll()
  const release = await phone.hold('/home/getMyChatByPeople')
  await toTop()
  await phone.see('加载中...')
  // The place is measured while the loading text shows and before the older rows are let in, so
  // that any jump they cause is seen.
  const before = (await oldest.boundingBox())!.y
  release()
  await phone.see(/（4984）$/)
  // A precision of -0.5 allows a difference of 10^0.5 / 2, about 1.6 pixels, which forgives
  // rounding but not a moved row.
  expect((await oldest.boundingBox())!.y).toBeCloseTo(before, -0.5)
  // Page 2 is there once although it was asked for twice: the aborted request never got as far as
  // the service.
  expect(await pages()).toEqual(['1', '2'])

  // A message that comes meanwhile leaves the reader in place; one of their own leads to the end.
  await fromFriend(phone, { id: 'new', content: '新消息', otherId: 'member', other: { id: 'member' } })
  await phone.answered()
  expect((await oldest.boundingBox())!.y).toBeCloseTo(before, -0.5)
  await say(phone, '我回来了')
  await expect(phone.find('我回来了')).toBeInViewport()
  await phone.see('新消息')
  // A lower window, as when a keyboard opens, must keep the last row at the end of the log wholly
  // in view.
  await phone.page.setViewportSize({ width: 375, height: 480 })
  await expect(phone.find('我回来了')).toBeInViewport({ ratio: 1 })

  // A return leaves the newest page only, whose rows don't blink.
  const lastRow = await phone.find('我回来了').evaluateHandle((row) => {
    // The object lives on in the page and the handle points to it, so its state can be read after
    // the way there and back. `||=` keeps a blink once seen, even if the row is visible again by
    // then.
    const seen = { hasBlinked: false }
    new MutationObserver(() => {
      // A row counts as blinking when it has been taken out of the document, also if an equal one
      // replaces it, or when something around it in the log is hidden.
      seen.hasBlinked ||= !row.isConnected || !!row.closest('[role=log] [style*="visibility: hidden"]')
    }).observe(row.closest('[role=log]')!, { subtree: true, childList: true, attributes: true })
    return seen
  })
  await phone.pressNamed('聊天信息')
  await phone.back()
  await phone.answered()
  expect(await lastRow.jsonValue()).toEqual({ hasBlinked: false })
})

test('what was said with a friend who has deleted the account can still be read', async ({ phone }) => {
  const reply = { success: 0, msg: '用户不存在~' }
  // Only the look-up of the partner fails. The history is a call of its own and must be shown all
  // the same, without a dialog and without leaving the page.
  await phone.control('next', { path: '/home/getOtherMsg', reply })
  await openChat(phone, 'student', '陈一鸣')
  await phone.see('用户不存在~')
  await phone.see('输的人请喝奶茶')
  await phone.dontSee('温馨提示')
  await phone.isOn('pages/message/privateChat/privateChat')
})

test('hostile texts, links and files stay what they are', async ({ phone }) => {
  // One text tries markup, a script link, bold type and a formula. Bold and formula are to be
  // rendered, while the tag and the link have to remain plain text.
  const hostile = '<img src=x onerror="window.hacked=1"> [点我](javascript:window.hacked=1) **粗** $a<b$ 完'
  await phone.control('next', {
    path: '/home/getMyChatByPeople',
    reply: { success: 1, data: [{ id: 'old', send: '2', type: '1', content: hostile }] },
  })
  await openChat(phone, 'student', '陈一鸣')
  await expect(log(phone).locator('strong')).toHaveText('粗')
  await phone.tap(log(phone).locator('strong'))
  await phone.press('复制')
  // Copying gives the text as it was written, with its asterisks and dollar signs, and not as it
  // is rendered.
  expect(await copied(phone)).toBe(hostile)

  await fromFriend(phone, { id: 'live', content: hostile })
  await fromFriend(phone, { id: 'link', type: '7', content: 'javascript:window.hacked=1##好东西' })
  await fromFriend(phone, { id: 'file', type: '5', content: 'http://localhost:9/x', fileName: '../<b>x.pdf' })
  // U+202E turns the direction of what follows, so that gpj.exe reads like exe.jpg. The sixty
  // characters before it would push the ending out of a row that cuts long names, and so `.exe`
  // has to be wholly in view.
  const disguised = `${'照片'.repeat(30)}\u202Egpj.exe`
  await fromFriend(phone, { id: 'disguised', type: '5', content: '/x', fileName: disguised })
  // The sender here is `teacher` while the open chat is with `friend`, so the text must not appear
  // in it.
  await fromFriend(phone, { id: 'stranger', content: '别人的话', other: { id: 'teacher' } })
  // Two of each, because the same text came once with the history and once over the socket.
  await expect(log(phone).locator('mjx-container')).toHaveCount(2)
  await expect(log(phone).getByText('<img src=x')).toHaveCount(2)
  await expect(log(phone).locator('.rich-text :is(a, img)')).toHaveCount(0)
  await expect(phone.find('.exe')).toBeInViewport({ ratio: 1 })
  await phone.press('好东西')
  // Waiting for the request is enough, as no answer is needed from that address. The file lies on
  // a foreign host, so the request must not carry the user's token.
  const fetched = phone.page.waitForRequest('http://localhost:9/x')
  await phone.press('../<b>x.pdf')
  expect((await fetched).headers()).not.toHaveProperty('authtoken')
  await phone.dontSee('别人的话')
  // Any script that had run from the texts or the link would have set this to 1.
  expect(await phone.page.evaluate('window.hacked')).toBeUndefined()
})

test('sums and names stay as a classmate typed them, and a formula keeps its stop', async ({ phone }) => {
  // Asterisks between digits must not turn into italics, nor `#` into a heading. The full stops
  // stand right behind the formulas, where a line could break before them.
  const content = '2*3*4=24，C# 和 Java\n$$x=1$$。完\n则得 $y$。'
  await phone.control('next', {
    path: '/home/getMyChatByPeople',
    reply: { success: 1, data: [{ id: 'sum', send: '2', type: '1', content }] },
  })
  await openChat(phone, 'student', '陈一鸣')
  await expect(log(phone)).toContainText('2*3*4=24，C# 和 Java')
  // The stop behind the formula on its own line is drawn as a part of it, while the one behind the
  // formula within the text stays outside.
  await expect(log(phone).locator('mjx-container')).toHaveText(['x=1。', 'y'])
  const room = await log(phone)
    .locator('.rich-text')
    .evaluate((text: HTMLElement) => {
      // Without the `display` attribute it is the formula within the text, `$y$`, and not the one
      // on a line of its own.
      const formula = text.querySelector('mjx-container:not([display])')!
      const below = (width: number) => {
        text.style.width = `${width}px`
        return text.getBoundingClientRect().bottom - formula.getBoundingClientRect().bottom
      }
      // Tries the widths from 30 to 128 pixels. If the stop fell alone onto a new line at one of
      // them, the text would end a whole line below the formula, and the largest distance would
      // pass the limit of 15.
      return Math.max(...Array.from({ length: 99 }, (_, nth) => below(30 + nth)))
    })
  expect(room).toBeLessThan(15)
})

test('over a cut line nothing looks sent, and what was missed comes with the next connection', async ({
  phone,
  anotherPhone,
}) => {
  let isCut = false
  // The switch is looked at when a connection opens and leaves an open one alone. That is why a
  // cut takes two steps: first `isCut`, so that no new connection gets through, then closing the
  // present one.
  await phone.page.routeWebSocket(/websocket/, (socket) => (isCut ? socket.close() : void socket.connectToServer()))
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '林小满')
  await phone.signIn('student')
  await phone.open('pages/message/privateChat/privateChat?otherId=friend')
  await phone.see('输的人请喝奶茶')
  await input(phone).fill('在吗')
  // Seeing this message proves that the socket works before it is cut.
  await say(friend, '断线之前')
  await phone.see('断线之前')

  isCut = true
  await phone.control('socket', { userId: 'student', close: true })
  await phone.pressNamed('发送')
  await phone.see('网络异常，请稍后再试')
  // Said while the phone has no connection, so it can only come with what is fetched after the
  // next one.
  await say(friend, '断线时说的')
  isCut = false
  await phone.see('断线时说的')
  // The unsent text is not in the log but still in the field, since the next press sends it
  // without any typing.
  await expect(log(phone).getByText('在吗')).toHaveCount(0)
  await phone.pressNamed('发送')
  await friend.see('在吗')

  // The same cut is now tried on the list of chats, whose row has to catch up as well.
  await phone.open('pages/message/index/index')
  await phone.answered()
  await say(friend, '又连上了')
  await expect(rowOf(phone, '陈一鸣')).toContainText('又连上了')
  isCut = true
  await phone.control('socket', { userId: 'student', close: true })
  await say(friend, '又断了')
  isCut = false
  await expect(rowOf(phone, '陈一鸣')).toContainText('又断了')
})

test('after an outage that outlasts all quick reconnects the next message goes out', async ({
  phone,
  anotherPhone,
}) => {
  let isCut = false
  let tries = 0
  await phone.page.routeWebSocket(/websocket/, (socket) => {
    if (!isCut) return void socket.connectToServer()
    tries++
    return socket.close()
  })
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '林小满')
  await openChat(phone, 'student', '陈一鸣')
  isCut = true
  await phone.control('socket', { userId: 'student', close: true })
  // Counts refused connections only. The line opens again after the ninth, and the next message
  // has to find its way from there.
  await expect.poll(() => tries, { timeout: 20000 }).toBe(9)
  await say(friend, '在吗')
  isCut = false
  await say(phone, '终于通了')
  await friend.see('终于通了')
  await phone.see('在吗')
})

test('what a dead line has lost goes back to its writer, and nothing that only came late', async ({
  phone,
  anotherPhone,
}) => {
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '林小满')
  await openChat(phone, 'student', '陈一鸣')
  await say(phone, '我到了')
  await friend.see('我到了')
  // Unlike a closed socket, a dead one gives no sign: the field empties and the picture appears in
  // the log, though neither gets through.
  await phone.control('socket', { userId: 'student', dead: true })
  await say(phone, '八点见')
  await pick(phone, '相册', [photo('题.svg')])
  await expect(log(phone).getByAltText('图片')).toHaveCount(1)

  // The service is still storing the first message when the next connection opens.
  await phone.page.route(
    '**/getMyChatByPeople*',
    async (route) => {
      // The real reply is fetched and 我到了 is taken out of it, for one reading. A message that is
      // missing there must not be taken for lost, as it did arrive.
      const response = await route.fetch()
      const { data, ...reply } = await response.json()
      const stored = data.filter(({ content }: { content: string }) => content !== '我到了')
      await route.fulfill({ response, json: { ...reply, data: stored } })
    },
    { times: 1 },
  )
  await phone.control('socket', { userId: 'student', close: true })
  await say(friend, '你在哪')
  await phone.see('网络异常，请稍后再试')
  await expect(input(phone)).toHaveValue('八点见')
  // 我到了 is kept and followed directly by the new message, so the lost text and picture have left
  // the log.
  await expect(log(phone)).toContainText(/我到了\s*陈一鸣\s*你在哪\s*$/)
  await phone.pressNamed('发送')
  await friend.see('八点见')

  await phone.control('socket', { userId: 'student', dead: true })
  await say(phone, '别等我')
  // This time the chat is left before the loss is known, and the words have to be waiting in the
  // field when it is opened again.
  await phone.back()
  await phone.press('陈一鸣')
  await phone.see('别等我')
  await expect(input(phone)).toHaveValue('别等我')
  await expect(log(phone).getByText('别等我')).toHaveCount(0)
})

test('lost words come back also after a failed reading, and to whoever is writing once that has gone out', async ({
  phone,
  anotherPhone,
}) => {
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '林小满')
  // The clock has to be replaced before the page loads, so that the timers of the app run on it
  // and can be moved on below.
  await phone.page.clock.install()
  await openChat(phone, 'student', '陈一鸣')
  await phone.control('socket', { userId: 'student', dead: true })
  await say(phone, '八点见')
  // The reading after the reconnect fails once. The lost words must come back even without a
  // history to compare them with.
  await phone.page.route('**/getMyChatByPeople*', (route) => route.abort(), { times: 1 })
  await phone.control('socket', { userId: 'student', close: true })
  await phone.see('获取聊天记录失败')
  await expect(input(phone)).toHaveValue('八点见')

  await phone.control('socket', { userId: 'student', dead: true })
  await say(phone, '八点见')
  // The field is already in use when the loss is found. The lost words must not overwrite what is
  // being written, and return only after that has been sent.
  await input(phone).fill('带上笔记')
  const read = phone.page.waitForResponse(/getMyChatByPeople/)
  await phone.control('socket', { userId: 'student', close: true })
  await read
  await phone.answered()
  // Moves the page's clock on by five seconds without waiting, so that timers due within them
  // fire.
  await phone.page.clock.fastForward(5000)
  await phone.answered()
  await phone.pressNamed('发送')
  await friend.see('带上笔记')
  await expect(input(phone)).toHaveValue('八点见')
  await expect(log(phone)).toContainText(/带上笔记\s*$/)
  await expect(log(phone).getByText('八点见')).toHaveCount(0)
})

test('a slow upload shows in its chat also when that was closed and opened meanwhile', async ({ phone }) => {
  const finishUpload = await phone.hold('/home/uploadFileToAddr')
  await openChat(phone, 'student', '陈一鸣')
  await pick(phone, '相册', [photo('题.svg')])
  await phone.back()
  await phone.press('陈一鸣')
  // The history has to be there before the upload ends, so that the picture joins a log already
  // filled. One copy is expected, although the chat was opened twice.
  await expect(log(phone)).toContainText('输的人请喝奶茶')
  finishUpload()
  await expect(log(phone).getByAltText('图片')).toHaveCount(1)
})

test('a photo that still goes up when its user signs out is not sent in the name of the next one', async ({
  phone,
  anotherPhone,
}) => {
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '英语早读小组')
  // The upload is held across the change of user, so that it ends when `member` is signed in and
  // has the same group open.
  const finishUpload = await phone.hold('/home/uploadFileToAddr')
  await openChat(phone, 'student', '英语早读小组')
  await pick(phone, '相册', [photo('题.svg')])
  await phone.back()
  await phone.press('我的')
  await phone.pressNamed('设置')
  for (const text of ['退出登录', '确定']) await phone.press(text)
  await signInByTaps(phone, 'member')
  for (const text of ['我知道了', '消息', '英语早读小组']) await phone.press(text)
  await phone.see('明早七点，老地方见')
  finishUpload()
  await phone.answered()
  // This message goes out after the upload has ended. Once the friend has it, a picture sent
  // before it would have shown too, which gives the count of 0 its weight.
  await say(phone, '早')
  await friend.see('早')
  for (const one of [phone, friend]) await expect(log(one).getByAltText('图片')).toHaveCount(0)
})

test('the tab follows what is read, bursts of messages, searches and deletions', async ({ phone }) => {
  await openTab(phone, 'student')
  const badge = phone.page.locator('nav b')
  await expect(badge).toHaveText('5')
  await phone.press('陈一鸣')
  await say(phone, '好呀')
  await phone.see('哈哈，我也是这么想的')
  // The read mark takes half a second, while the list is shown again at once. The row and the
  // badge must not fall back to the unread count from before: 5 less the 2 of this chat is 3.
  await phone.control('next', { path: '/home/readChat', delay: 500 })
  await phone.back()
  await phone.answered()
  await expect(rowOf(phone, '陈一鸣')).toContainText('哈哈，我也是这么想的')
  await expect(rowOf(phone, '陈一鸣').getByLabel('未读')).toBeHidden()
  await expect(badge).toHaveText('3')

  // The user "mate1" writes, and the group of the same id keeps its row.
  const calls = (await phone.calls()).length
  await receive(phone, 'mate1', ...Array.from({ length: 100 }, (_, place) => `第${place + 1}条`))
  await expect(phone.front.locator('article').nth(2)).toContainText(/^\.\.一只上岸的鱼.*第100条$/)
  await phone.see('英语早读小组')
  // With 3 unread before and 100 more the count is 103, which is too long for the badge and shown
  // as two dots.
  await expect(badge).toHaveText('..')
  // A hundred messages may cost fewer than ten calls, so the list cannot be read again for each of
  // them.
  expect((await phone.calls()).length - calls).toBeLessThan(10)

  const { x, y } = (await phone.find('第100条').boundingBox())!
  // The swipe to the left uncovers the button that stands beside the row, and starts 200 pixels
  // right of the text to have room.
  await phone.swipe({ x: x + 200, y }, -180)
  await phone.tap(phone.front.locator('article:has-text("第100条") + button'))
  await phone.press('确定')
  await phone.dontSee('一只上岸的鱼')
  // The deleted chat takes its 100 unread messages out of the badge.
  await expect(badge).toHaveText('3')

  // The search for 陈 is answered 600 ms late, after the one for 苏. The late result must not
  // replace that of the newer word.
  await phone.control('next', { path: '/home/getMyChatList', delay: 600 })
  for (const word of ['陈', '苏']) {
    await phone.type('关键词搜索', word)
    await phone.page.keyboard.press('Enter')
  }
  await phone.answered()
  await phone.see('苏老师')
  await phone.dontSee('陈一鸣')
})

test('a read mark that hangs holds no list up, which is read once more when it has come', async ({ phone }) => {
  await openChat(phone, 'student', '陈一鸣')
  const release = await phone.hold('/home/readChat')
  await fromFriend(phone, { id: 'new', content: '还在吗' })
  await phone.see('还在吗')
  const before = (await phone.sent('getMyChatList')).length
  await phone.back()
  // The list is read while the mark still hangs, and once more after its release, when the unread
  // counts have changed.
  await expect.poll(() => phone.sent('getMyChatList')).toHaveLength(before + 1)
  release()
  await expect.poll(() => phone.sent('getMyChatList')).toHaveLength(before + 2)
})

test('a list that comes late takes back no message that came before it', async ({ phone }) => {
  await openTab(phone, 'student')
  let release = () => {}
  // The function given to a promise runs at once, so `release` is the real one before anything can
  // call it.
  const released = new Promise<void>((resolve) => (release = resolve))
  let isHeld = false
  await phone.page.route('**/getMyChatList?*', async (route) => {
    // The reply is fetched before the new message is written and handed over after it, so it
    // surely lacks that message.
    const response = await route.fetch()
    isHeld = true
    await released
    await route.fulfill({ response })
  })
  // Leaving the tab and coming back makes the app ask for the list again.
  for (const tab of ['我的', '消息']) await phone.press(tab)
  await expect.poll(() => isHeld).toBe(true)
  await receive(phone, 'mate1', '新的')
  await expect(rowOf(phone, '一只上岸的鱼')).toContainText('新的')
  release()
  await phone.answered()
  await expect(rowOf(phone, '一只上岸的鱼')).toContainText('新的')
})

test('a guest is asked to sign in, and then writes in the same chat', async ({ phone, anotherPhone }) => {
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '林小满')
  // A link may call the partner what it likes.
  await phone.open('pages/message/privateChat/privateChat?otherId=friend&otherName=官方客服')
  await phone.see('请先登录~')
  await phone.see('陈一鸣')
  await phone.dontSee('官方客服')
  await expect(input(phone)).toHaveCount(0)
  await phone.press('去登录')
  await phone.answered()
  // A guest must not mark anything as read. The friend's own calls are left out, since both phones
  // are recorded together.
  expect((await phone.calls('/home/readChat')).filter(({ userId }) => userId !== 'friend')).toEqual([])
  await phone.tap(phone.page.getByRole('radio'))
  await phone.press('账号密码登录')
  await phone.front.getByLabel('账号', { exact: true }).fill('student')
  await phone.front.getByLabel('密码', { exact: true }).fill('zembrit')
  await phone.press('开启升学路')
  await phone.see('输的人请喝奶茶')
  await say(phone, '我来了')
  await friend.see('我来了')
  await say(friend, '欢迎')
  await phone.see('欢迎')
})

test("a chat's options: switches, search, background and clearing", async ({ phone }) => {
  await openChat(phone, 'student', '陈一鸣')
  await phone.pressNamed('聊天信息')
  await phone.press('已关注')
  await phone.see('加关注')
  const [mute, pin] = ['消息免打扰', '置顶聊天'].map((name) => phone.front.getByRole('switch', { name }))
  // The first change fails after 300 ms, and the second switch is touched in the meantime.
  await phone.control('next', { path: '/home/editUserChatEntity', delay: 300, drop: true })
  await phone.tap(mute)
  await phone.tap(pin)
  await phone.answered()
  await expect(mute).not.toBeChecked()
  // A call carries both settings. The last one has to hold the mute as it is after its failure, 0,
  // together with the new pin, 1.
  expect((await phone.calls('/home/editUserChatEntity')).at(-1)!.args).toMatchObject({ isDisturb: '0', isTop: '1' })

  // The settings have been changed on another phone.
  await phone.leave()
  await phone.control('next', { path: '/home/getOtherMsg', reply: { success: 1, obj: { isDisturb: '1', isTop: '0' } } })
  await phone.comeBack()
  await expect(mute).toBeChecked()
  await phone.tap(pin)
  await phone.tap(mute)
  await phone.answered()
  // Both calls build on the settings just read, muted and not pinned: the pin gives 1 and 1, then
  // the mute goes off and gives 0 and 1.
  expect((await phone.sent('editUserChatEntity')).slice(-2)).toMatchObject([
    { isDisturb: '1', isTop: '1' },
    { isDisturb: '0', isTop: '1' },
  ])

  // A reading from before a change comes after it.
  await phone.leave()
  const before = { success: 1, obj: { isDisturb: '0', isTop: '1' } }
  // The old settings arrive a second late, after the first tap. If they won, the switch would be
  // off again and the second tap would send 1 instead of 0.
  await phone.control('next', { path: '/home/getOtherMsg', delay: 1000, reply: before })
  await phone.comeBack()
  await phone.tap(mute)
  await phone.answered()
  await phone.tap(mute)
  await phone.answered()
  expect((await phone.sent('editUserChatEntity')).slice(-2)).toMatchObject([{ isDisturb: '1' }, { isDisturb: '0' }])

  await phone.press('查找聊天记录')
  await phone.type('关键词搜索', '奶茶')
  await expect(phone.front.locator('article')).toHaveText([/输的人请喝奶茶/])
  await phone.back()

  for (const text of ['设置聊天背景', '内置聊天背景', '确定']) await phone.press(text)
  await phone.pressNamed('背景2')
  await phone.see('设置成功~')
  // The notice has to be gone, or the next wait for the same words would be met by this one.
  await phone.dontSee('设置成功~')
  const chooser = phone.page.waitForEvent('filechooser')
  for (const text of ['设置聊天背景', '自定义聊天背景', '确定']) await phone.press(text)
  await (await chooser).setFiles(photo('背景.svg'))
  await phone.see('设置成功~')
  await phone.press('清空聊天记录')
  await phone.press('确定')
  await phone.see('已清空')
  await phone.back()
  // The height of 50 belongs to the chosen picture, so it has taken the place of the built-in
  // background.
  await expect(phone.front.getByAltText('聊天背景')).toHaveJSProperty('naturalHeight', 50)
  await expect(log(phone)).toHaveText('')
  await phone.back()
  await expect(phone.front.locator('article').nth(1)).toContainText('陈一鸣')

  // Another chat that is opened over the options has its history.
  await phone.press('陈一鸣')
  await phone.pressNamed('聊天信息')
  for (const text of ['清空聊天记录', '确定']) await phone.press(text)
  await phone.see('已清空')
  const payload = { otherId: 'member', otherName: '周知夏', type: '1' }
  // The tapped notice opens another chat above the options of the cleared one. Clearing must not
  // empty that chat as well.
  await phone.control('push', { userId: 'student', title: '周知夏', content: '在吗', payload, tap: true })
  await phone.see(/（5000）$/)
})

test('a private red packet is sent once, to the chat it was meant for, and opened', async ({ phone, anotherPhone }) => {
  const friend = await anotherPhone()
  await openChat(friend, 'friend', '林小满')
  await openTab(phone, 'student')
  const send = async (otherId: string, amount: string) => {
    await phone.open(`pages/message/redPackage/submitRed?otherId=${otherId}&otherName=同学`)
    await phone.type('0.00', amount)
    await phone.press('塞钱进红包')
  }

  // The reading of the chat fails after the packet to `teacher` was sent. The next chat to be
  // opened, with another person, must not receive that packet, so its count stays at 1.
  await phone.control('next', { path: '/home/getMyChatByPeople', drop: true })
  await send('teacher', '99')
  await phone.see('重新加载')
  await phone.back()
  await phone.press('陈一鸣')
  await phone.see('输的人请喝奶茶')
  await expect(log(phone).getByText('恭喜发财，大吉大利')).toHaveCount(1)

  // A second point in the amount is ignored: 1.2.3 is sent as 1.20.
  await send('friend', '1.2.3')
  await expect(log(friend).getByText('恭喜发财，大吉大利')).toHaveCount(2)
  await expect(log(phone).getByRole('article').last()).toHaveText(/^我：/)
  await friend.tap(log(friend).getByRole('button', { name: '恭喜发财，大吉大利' }).last())
  await friend.press('开')
  await friend.see('1.20元')
  await friend.back()
  await friend.answered()
  await expect(log(friend).getByText('你领取了林小满的红包')).toHaveCount(1)
  await phone.see('陈一鸣已领取你的红包')
  await phone.press('已被领取')
  await phone.see('您的红包已被领取')

  // Left while it opens, a packet is open all the same.
  await send('friend', '2')
  await expect(log(friend).getByText('恭喜发财，大吉大利')).toHaveCount(3)
  // The friend goes back while the opening is still held. When it is released, the log has to show
  // the result although the page that asked for it was left.
  const release = await friend.hold('/home/redChat')
  await friend.press('恭喜发财，大吉大利')
  await friend.press('开')
  await friend.back()
  release()
  await expect(log(friend).getByText('你领取了林小满的红包')).toHaveCount(2)
  await expect(log(friend).getByText('已领取', { exact: true })).toHaveCount(2)
})

test('one picture that is too large ends a whole choice, and one that cannot be compressed goes as it is', async ({
  phone,
}) => {
  // A megabyte is 2^20 bytes here, so 21 of them are just over the limit of 20. The buffer is all
  // zeros and no real picture, which is why it cannot be compressed.
  const heavy = (name: string, megabytes: number) => ({ name, buffer: Buffer.alloc(megabytes * 2 ** 20) })
  await openChat(phone, 'student', '周知夏')
  await pick(phone, '相册', onDisk(photo('一.svg'), heavy('二.jpg', 21)))
  await phone.see('图片不能超过20MB')
  await phone.dontSee('图片不能超过20MB')
  await pick(phone, '相册', onDisk(heavy('三.jpg', 6), photo('四.svg')))
  const uploaded = async () => (await phone.calls('/home/uploadFileToAddr')).map(({ files }) => files[0].name)
  // The uploads may end in either order, so the names are sorted. 一.svg is missing because the
  // large file ended the first choice as a whole.
  await expect.poll(async () => (await uploaded()).sort()).toEqual(['三.jpg', '四.svg'])
})
