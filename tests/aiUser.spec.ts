/*
 * Drives the chat with the AI user, a contact among the messages who answers in streams. The tests
 * open the conversation, set the next stream or failure through phone.control, and compare the
 * list with the calls that reached the service. They follow the allowance, the modes and the
 * voice, failures, and how the list scrolls while an answer grows. The scrolling tests measure
 * inside the page, as the positions change from frame to frame.
 */
import { copied, hold, log, openChat, photo, pick, say } from './chatting'
import { expect, test, type Phone } from './journey'

test.use({ permissions: ['clipboard-write'] })

const dots = (phone: Phone) => log(phone).getByLabel('等待回答')
const questions = async (phone: Phone) => (await phone.calls('/home/aiChatStreaming')).map(({ args }) => args.question)

test('the AI user answers in streams, in its modes and with a voice, up to the limit', async ({ phone }) => {
  // Four questions are allowed: the limit of a sequence, the two of the guided mode and the photo
  // use them up. The fifth, 还能问吗, is therefore refused.
  await phone.control('aiAllowance', { userId: 'student', left: 4 })
  await openChat(phone, 'student', 'AI 学伴小智')
  await say(phone, '求极限 a&b #1')
  await expect(phone.find(/时可以代入数值检验。$/)).toBeInViewport()
  await expect(log(phone).locator('.answer-text').last().locator('mjx-container')).toHaveCount(7)
  await phone.press('解题思路')
  await phone.press('复制')
  expect(await copied(phone)).toMatch(/^## 解题思路\n\n这是 \$\\frac/)

  await phone.pressNamed('更多')
  await phone.press('引导解题')
  await say(phone, '这道题')
  await phone.see(/分别等于多少？$/)
  await say(phone, '都是零')
  await phone.answered()
  // The introduction of the guided mode stands before its first question alone. The photo further
  // down isn't counted here, as it goes by a call of its own.
  expect(await questions(phone)).toEqual([
    '求极限 a&b #1',
    expect.stringMatching(/^现在咱们就用Tavrin.*：这道题$/),
    '都是零',
  ])

  await pick(phone, '图片答疑', [photo('题.svg')])
  await expect.poll(async () => (await phone.calls('/home/aiImageScanStreaming')).length).toBe(1)
  await phone.answered()
  await say(phone, '还能问吗')
  await phone.see('今日提问次数已到达上限~')
  // Asking for a picture still works after the limit, here even with a space in front of the
  // words.
  await say(phone, ' 画一只猫')
  await expect(log(phone).locator('article').last().getByAltText('图片')).toBeVisible()

  await phone.pressNamed('更多')
  for (const text of ['人设切换', '温柔模式', '确定', '语音回复', '豆豆', '确定']) await phone.press(text)
  await say(phone, '鼓励我')
  await expect(log(phone).getByLabel('未听')).toBeVisible()
  // With a voice chosen the question goes by aiChat instead of the stream, and the manner that was
  // picked is put in front of it as words.
  expect((await phone.calls('/home/aiChat'))[0].args).toMatchObject({
    question: '切换温柔模式：鼓励我',
    voice: 'doudou',
  })
  await phone.back()
  await expect.poll(async () => (await phone.calls('/home/stopAiChat')).length).toBe(1)
})

test('an answer that fails says so and leaves no dots', async ({ phone }) => {
  await openChat(phone, 'student', 'AI 学伴小智')
  // The count asked for before an answer fails after half a second, so there is time for the dots
  // to appear and they have to be taken away again.
  await phone.control('next', { path: '/home/getAiChatCount', delay: 500, drop: true })
  await say(phone, '一')
  await phone.see('网络异常，请稍后再试')
  await expect(dots(phone)).toHaveCount(0)

  await phone.control('aiStream', { fail: 'before' })
  await say(phone, '二')
  await phone.see('请求失败，请重试')
  await expect(dots(phone)).toHaveCount(0)
  await phone.dontSee('请求失败，请重试')

  await phone.control('aiStream', { fail: 'midway', text: '前半句话后半句话' })
  await say(phone, '三')
  await phone.see('请求失败，请重试')
  await phone.see('前半句话')
  await hold(phone, phone.find('三'), () => phone.see('复制'))
  await phone.dontSee('撤回')
})

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)' })

  test('a first question stays in sight, and a long answer keeps to the foot of the list', async ({ phone }) => {
    await phone.signIn('member')
    await phone.open('pages/message/privateChat/privateChat?otherId=xiaozhi&isAiChat=1')
    await phone.answered()
    await phone.control('aiStream', { text: '好' })
    await say(phone, '在吗')
    await phone.see('好')
    await phone.see('在吗')

    await phone.control('aiStream', { text: `${'一行又一行。\n'.repeat(80)}最后一行`, pause: 15 })
    await say(phone, '讲讲')
    await phone.see(/^一行/)
    // Watches the distance between the last entry and the foot of the list until the final line is
    // there. Each step takes the smaller of this frame's gap and the one before: gaps of 0, 40, 0
    // count as 0, while 0, 40, 35 count as 35.
    const widestGap = await log(phone).evaluate(async (box) => {
      let widest = 0
      let before = 0
      while (!box.textContent!.includes('最后一行')) {
        await new Promise(requestAnimationFrame)
        const last = [...box.querySelectorAll('article')].pop()!
        const gap = box.getBoundingClientRect().bottom - last.getBoundingClientRect().bottom
        // The list follows a change before the frame is painted: only a gap that outlasts a frame was seen.
        widest = Math.max(widest, Math.min(gap, before))
        before = gap
      }
      return widest
    })
    expect(widestGap).toBeLessThan(15)
  })

  test('an answer grows on through a reload, and stands once afterwards', async ({ phone }) => {
    await openChat(phone, 'student', 'AI 学伴小智')
    await phone.control('aiStream', { pause: 60 })
    await say(phone, '写一段代码')
    await phone.see('二分查找')
    // The first round leaves while the answer is growing and waits for its end after the return;
    // the second leaves a finished one. Each time the question and the answer must stand there
    // once, whether they come from the stream or from the history.
    for (let visit = 0; visit < 2; visit++) {
      await phone.pressNamed('聊天信息')
      await phone.see('查找聊天记录')
      await phone.back()
      await expect(phone.find('已经有序')).toBeInViewport()
      await phone.answered()
      for (const text of ['写一段代码', '二分查找']) await expect(log(phone).getByText(text)).toHaveCount(1)
    }
    await expect(phone.front.locator('.language-python .hljs-comment')).toHaveText('# 取中点')
  })
})

test('a growing answer is followed after a tap on it, and lets a reader go who scrolls up', async ({ phone }) => {
  const text = `${'一行又一行。\n'.repeat(150)}最后一行`
  // What lies below the visible part: a height of 3000, scrolled by 2400 in a box of 600, gives 0,
  // the very end.
  const fromEnd = () => log(phone).evaluate((box) => box.scrollHeight - box.scrollTop - box.clientHeight)
  const height = () => log(phone).evaluate((box) => box.scrollHeight)
  await openChat(phone, 'student', 'AI 学伴小智')
  await phone.control('aiStream', { text, pause: 40 })
  await say(phone, '讲讲')
  await expect.poll(height).toBeGreaterThan(1000)

  // The finger rests on words that are drawn anew under it.
  const finger = await phone.page.context().newCDPSession(phone.page)
  // Sent as raw touch events because the finger has to stay down for a while. The browser keeps
  // sending a touch to the element it began on, even after that is taken out of the page, so the
  // end of this one is easily missed.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: 50, y: 600 }] })
  // The distance grows while the finger rests: the list isn't pulled away under it.
  await expect.poll(fromEnd).toBeGreaterThan(30)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  const before = await height()
  await expect.poll(height).toBeGreaterThan(before + 100)
  await expect.poll(fromEnd).toBeLessThan(2)

  await phone.swipe({ x: 340, y: 200 }, 0, 300)
  await phone.see(/最后一行$/)
  // The answer has ended and the reader is still where the swipe led, away from the foot.
  expect(await fromEnd()).toBeGreaterThan(300)
})
