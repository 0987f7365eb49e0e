/*
 * Drives the AI pages in a browser as a signed-in student or teacher: the chat, exam papers,
 * college plans, the school bot, the college list and the framed bot. A test usually sets how the
 * service will behave through phone.control or a Playwright route, opens a page, acts by the texts
 * on it, and then compares the screen and what phone.sent reports of the requests. Whatever must
 * bear on a page's first requests is set before the page is opened. Generated text arrives bit by
 * bit, so much of the waiting is polling, and several tests step in on purpose while an answer
 * still grows.
 */
import { readFile } from 'node:fs/promises'
import type { Route } from '@playwright/test'
import { onDisk } from './album'
import { copied, hold, input, log, photo, pick, say } from './chatting'
import { expect, test, type Account, type Phone } from './journey'
import { signInByTaps } from './steps'

// Lets the page write to the clipboard, on which the tests that press a copy action and then read
// copied() depend.
test.use({ permissions: ['clipboard-write'] })

const chat = 'pages/home/AIRequest/index/index'
const papers = 'pages/home/AIRequest/teacherAI/teacherAI'
const application = 'pages/home/applicationForm/AIApplication'
const iPhone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)'
/** Texts are typed out at the pace of reading. */
const typing = { timeout: 40_000 }

const dots = (phone: Phone) => phone.front.getByLabel('等待回答')
/**
 * Retries for up to 40 seconds instead of the default time, since the words looked for may stand
 * at the end of a text that is still being typed out.
 */
const seeTyped = (phone: Phone, text: string | RegExp) => expect(phone.find(text)).toBeVisible(typing)
/** Also just after it has gone: a busy machine may not look while it shows. */
const seeToast = (phone: Phone, text: string) => expect(phone.page.locator('.van-toast')).toHaveText(text, typing)

/**
 * Signs in before the address is opened, so that the page starts with the account and its
 * settings. By the time this returns the first loading is over: a test that wants other first
 * replies has to call phone.control or add a route beforehand, as the one with an allowance of two
 * does.
 */
async function open(phone: Phone, account: Account, address: string): Promise<void> {
  await phone.signIn(account, { province: '41', business: '1', subjectType: '101' })
  await phone.open(address)
  await phone.front.waitFor()
  await phone.answered()
}

// The same visit is made under an Android and an iPhone user agent; nothing but that string is
// changed here.
for (const userAgent of ['Mozilla/5.0 (Linux; Android 14)', iPhone]) {
  test.describe(userAgent, () => {
    test.use({ userAgent })

    test('an answer with reasoning, formulas and code is copied, and is there at the next visit', async ({ phone }) => {
      await open(phone, 'student', chat)
      await phone.see('快来和我聊天叭~')
      await phone.pressNamed('更多')
      await phone.press('深度思考')
      // The parts are chosen to be easily spoiled: a bare < can be taken for the start of a tag, a
      // tilde for struck-out text, and a formula for Markdown. The last character, 完, marks the
      // end, so a pattern that closes with it matches a finished answer.
      await phone.control('aiStream', { text: '若 $a<b$，500~550分\n\n```python\nprint(1 < 2)\n```\n\n$$x^2$$\n\n完' })
      // The characters &, # and + have a meaning in addresses and form bodies, so they arrive
      // whole only if the question is encoded. The 2000 repeated characters make it long as well;
      // the comparison with the sent request below is exact.
      const question = `a&b #1+${'题'.repeat(2000)}`
      await say(phone, question)
      await phone.see(/^先判断这个问题/)
      await phone.press('复制')
      // The copy keeps the formulas as their source but drops the fence and the language name
      // around the code.
      expect(await copied(phone)).toMatch(/^若 \$a<b\$，500~550分\n+print\(1 < 2\)\n+\$\$x\^2\$\$\n+完$/)
      await expect(log(phone).locator('mjx-container')).toHaveCount(2)
      await expect(phone.find(/完$/)).toBeInViewport()
      expect(await phone.sent('aiChatStreaming')).toEqual([{ conversationId: '', question, isThink: 'true' }])
      expect(await phone.sent('getAiOtherQuest')).toEqual([])

      await phone.pressNamed('返回')
      await expect.poll(async () => (await phone.sent('stopAiChat')).length).toBe(2)
      await phone.press('知识问答')
      await phone.see('已深度思考')
      await phone.dontSee(/^先判断这个问题/)
      // At the next visit the reasoning is folded away under its heading, and a tap on that brings
      // it back.
      await phone.press('已深度思考')
      await phone.see(/^先判断这个问题/)
    })
  })
}

test('a streamed formula never shows as code or blank, unless its renderer can’t be had', async ({ phone }) => {
  const text = '$$\\lim_{x \\to 0} \\frac{\\sin x}{x} = 1$$\n\n设 $x_1$，则 $\\sqrt{x_1}$。\n\n完'
  // With the renderer's requests aborted, the formulas have to appear as their source. That is the
  // one case in which dollar signs may be seen.
  await phone.page.route('**/mathjax/**', (route) => route.abort())
  await open(phone, 'student', chat)
  await phone.control('aiStream', { text })
  await say(phone, '一')
  await phone.see('设 $x_1$，则 $\\sqrt{x_1}$。')
  await phone.see(/^\$\$.*\$\$$/)
  await phone.see('你可以这样问')

  await phone.page.unroute('**/mathjax/**')
  await phone.control('aiStream', { text, pause: 30 })
  // Not awaited here: the watch has to run in the page before the question is asked, or the first
  // frames of the answer would go unseen. Its result is collected after the question is sent.
  const codes = phone.page.evaluate(async () => {
    const seen = new Set<string>()
    const answers = document.getElementsByClassName('answer-text')
    // Index 1 is the second answer, as the first question's answer stays in the list. Until it
    // exists the optional chaining gives undefined, which doesn't match, so the loop simply waits
    // on.
    while (!/完$/.test((answers[1] as HTMLElement)?.innerText)) {
      // Gathers what a reader should not see: a piece of text from a dollar sign or backslash to
      // the end of its line, or an answer that consists of nothing but a zero-width space. The set
      // keeps one copy of each, however many frames show it.
      for (const code of (answers[1] as HTMLElement)?.innerText.match(/[$\\].*|^\u200b$/g) ?? []) seen.add(code)
      // One look for each frame, so that source which flashes up briefly is noticed too.
      await new Promise(requestAnimationFrame)
    }
    return [...seen]
  })
  await say(phone, '二')
  expect(await codes).toEqual([])
  // The text holds three formulas. Three in the whole list means that the second answer is drawn
  // and the first, which came without the renderer, still shows its source.
  await expect(log(phone).locator('mjx-container')).toHaveCount(3)
})

test('formulas of an earlier answer keep their room while they wait, and the last, which are in sight, come first', async ({
  phone,
}) => {
  // The numerators run from 0 to 8, so the text of a drawn formula tells which of the nine it is.
  const content = Array.from({ length: 9 }, (_, place) => `$$\\frac{${place}}{x}$$`).join('\n\n')
  const data = [{ id: '1', content, sendType: '2', type: '1' }]
  await phone.control('next', { path: '/home/getAiChatList', reply: { success: 1, data } })
  // Holds the renderer back until release(), which leaves time to measure the answer while its
  // formulas are still waiting.
  const release = await phone.hold(/mathjax/)
  await phone.signIn('student')
  await phone.open(chat)
  const answer = log(phone).locator('.answer-text')
  const height = async () => (await answer.boundingBox())!.height
  await answer.waitFor()
  const waiting = await height()
  // The promise is wrapped in an object because evaluateHandle waits for a promise that is
  // returned bare, and this one can't resolve before release(). The observer has to be in place
  // before then, or the first drawn formula could be missed.
  const first = await answer.evaluateHandle((text) => ({
    drawn: new Promise((resolve) =>
      new MutationObserver(() => {
        const formula = text.querySelector('mjx-container')
        if (formula) resolve(formula.textContent)
      }).observe(text, { childList: true, subtree: true }),
    ),
  }))
  release()
  // The last formula has the numerator 8, so a text that starts with 8 shows that drawing began at
  // the end of the answer.
  expect(await first.evaluate(({ drawn }) => drawn)).toMatch(/^8/)
  await expect(answer.locator('mjx-container')).toHaveCount(9)
  // The height may change by less than a fifth: an answer of 1000 pixels that ends at 1150 gives
  // 0.15 and passes, one that ends at 1250 gives 0.25 and fails.
  expect(Math.abs((await height()) / waiting - 1)).toBeLessThan(0.2)
})

test('a screen reader says a streamed answer once, when it has ended', async ({ phone }) => {
  await open(phone, 'student', chat)
  // The asterisks turn the first word into an emphasis element, which can be looked up by its
  // role. The 400 characters after it, with a pause of 300, keep the answer growing during the
  // checks.
  await phone.control('aiStream', { text: `*慢*${'些'.repeat(400)}`, pause: 300 })
  await say(phone, '一')
  await phone.see('慢')
  // A search by role passes over what is hidden from assistive technology. The word can therefore
  // be on the screen while this finds nothing, and that difference is what the test relies on.
  const heard = log(phone).getByRole('emphasis')
  expect(await heard.count()).toBe(0)
  // The next question ends it.
  await phone.control('aiStream', { text: '好了' })
  await say(phone, '二')
  await expect(heard).toHaveText('慢')
})

test('a long history comes late, in front of a new question, and every row of it once', async ({ phone }) => {
  await phone.control('aiHistory', { userId: 'student', count: 18 })
  // Delays the first page of the history, so that the question below is asked while the list is
  // still without it.
  await phone.control('next', { path: '/home/getAiChatList', delay: 2500 })
  await phone.signIn('student')
  await phone.open(chat)
  await say(phone, '怎么复习')
  await phone.see('你可以这样问')
  await phone.answered()
  await phone.press('怎么选适合自己的院校？')
  await expect(phone.find('志愿要不要服从调剂？')).toBeInViewport()

  // Gathers the questions over many looks, as not all of them need to be in the page at the same
  // moment. The goal is 20: the 18 of the history, the one typed and the suggested one that was
  // pressed.
  const seen = new Set<string>()
  // Each failed attempt ends after scrolling 400 pixels further up, and toPass begins the next one
  // 60 milliseconds later. The expectation on the size is thus what keeps the scrolling going
  // until all 20 have been met.
  await expect(async () => {
    const questions = await log(phone).locator('.bg-primary.text-white').allTextContents()
    expect(questions).toEqual([...new Set(questions)])
    for (const question of questions) seen.add(question)
    await log(phone).evaluate((box) => box.scrollBy(0, -400))
    expect(seen.size).toBe(20)
  }).toPass({ intervals: [60], timeout: 25_000 })
  // Scrolling up asks for each page of the history once and in order, although the top is
  // approached in many small steps.
  expect((await phone.sent('getAiChatList')).map(({ page }) => page)).toEqual(['1', '2', '3'])
  await phone.pressNamed('回到最新')
  await expect(phone.find('你可以这样问')).toBeInViewport()
})

test('guided solving goes step by step up to the limit', async ({ phone }) => {
  await phone.control('aiAllowance', { userId: 'student', left: 2 })
  await open(phone, 'student', chat)
  await phone.press('引导解题')
  await say(phone, '这道题')
  await phone.see(/分别等于多少？$/)
  await say(phone, '都是零')
  await phone.see(/哪个等价无穷小？$/)
  // The text now names the user's own bubble. A tap on it opens a menu, and a tap on that menu
  // copies the words.
  await phone.press('都是零')
  await phone.tap(phone.front.getByRole('menu'))
  expect(await copied(phone)).toBe('都是零')
  await say(phone, '然后呢')
  await phone.press('今日提问次数已到达上限~')
  await phone.isOn('pages/mine/vipBenefits/index')
  // Two of the three questions reach the service, as the allowance is 2. The introduction of the
  // guided mode goes in front of the first one and is not repeated with the reply to it.
  expect((await phone.sent('aiChatStreaming')).map(({ question }) => question)).toEqual([
    expect.stringMatching(/^现在咱们就用Tavrin.*：这道题$/),
    '都是零',
  ])
})

test('a line that is cut before and during an answer leaves no dots', async ({ phone }) => {
  await open(phone, 'student', chat)
  await phone.control('aiStream', { fail: 'before' })
  await say(phone, '一')
  await phone.see('请求失败，请重试')
  await expect(dots(phone)).toHaveCount(0)
  // The message of the first failure has to go before the second is provoked, or the next look
  // would be satisfied by the old one.
  await phone.dontSee('请求失败，请重试')

  await phone.control('aiStream', { fail: 'midway', text: '前半句话后半句话' })
  await say(phone, '二')
  await phone.see('请求失败，请重试')
  await phone.press('复制')
  // The stream was cut after four of its eight characters; what had arrived stays and can be
  // copied.
  expect(await copied(phone)).toBe('前半句话')

  // The next question closes an answer that still grows.
  await phone.control('aiStream', { text: '慢'.repeat(400), pause: 300 })
  await say(phone, '三')
  await phone.see(/^慢+$/)
  await phone.control('aiStream', { text: '好了' })
  await say(phone, '四')
  await phone.see('你可以这样问')
  // Three answers offer the copy action: the one cut midway, the one closed by the next question
  // and the last. The request that failed at the start left nothing to copy.
  await expect(log(phone).getByText('复制')).toHaveCount(3)
})

test('photos are answered and corrected, and a voice speaks the joke of the day', async ({ phone }) => {
  await open(phone, 'student', chat)
  // 20 MiB of equal bytes, which make no real picture: what counts is that a file of this size
  // gets through and is answered. It goes by its path, as the bytes would be slow to hand over.
  await pick(phone, '图片答疑', onDisk({ name: '题.jpg', buffer: Buffer.alloc(20 * 2 ** 20, 7) }))
  await seeTyped(phone, /时可以代入数值检验。$/)
  await pick(phone, '批改', [photo('作业.svg')])
  // The corrected picture stands in the list as an inline PNG, although an SVG was picked. Its
  // natural width is known only after decoding, so the check also shows that the image loads.
  await expect(log(phone).locator('img[src^="data:image/png"]')).toHaveJSProperty('naturalWidth', 480)

  for (const text of ['语音回复', '豆豆', '确定', '每日一笑']) await phone.press(text)
  await phone.see('@豆豆')
  await expect(log(phone).getByLabel('未听')).toBeVisible()
  await hold(phone, phone.find('8″'), () => phone.see('转为文字'))
  await phone.press('转为文字')
  await phone.see(/同理可得/)
  await phone.press('8″')
  // The pattern leaves out 8 and 7, so the second tap waits until the sound has visibly run down.
  // That tap then stops it instead of starting it once more.
  await phone.press(/^[1-6]″$/)
  await phone.see('继续播放')
  expect(await phone.sent('getAiToday')).toEqual([{ type: '2', resultType: '3', voice: 'doudou', teacherName: '豆豆' }])
})

test('while an answer grows the list takes taps and the box keeps what is typed', async ({ phone }) => {
  await open(phone, 'student', chat)
  // 2000 links make an answer that is redrawn many times and is still growing when the last check
  // is made.
  await phone.control('aiStream', { text: '[讲义](https://localhost/)\n\n'.repeat(2000), pause: 5 })
  await say(phone, '一')
  await expect.poll(() => log(phone).evaluate((box) => box.scrollTop)).toBeGreaterThan(0)
  // Typed key by key, since a redraw that took the focus or reset the box would lose letters in
  // between. Setting the value in one go wouldn't show that.
  await input(phone).pressSequentially('下一个问题')
  await expect(input(phone)).toHaveValue('下一个问题')
  expect(
    await log(phone)
      .getByText('讲义')
      .first()
      .evaluate((link) => getComputedStyle(link).pointerEvents),
  ).toBe('auto')
  // The copy action comes with the end of an answer. Its absence proves that the checks above were
  // made while this one was still growing.
  await expect(log(phone).getByText('复制')).toHaveCount(0)
})

test('translating sends its prefix unseen, a double tap asks once, and an empty photo is not sent', async ({
  phone,
}) => {
  await open(phone, 'student', chat)
  await phone.pressNamed('更多')
  await phone.press('翻译')
  await say(phone, '熟能生巧')
  await phone.see('你可以这样问')
  await phone.see('熟能生巧')
  await phone.find('不可数名词有哪些常见的？').dblclick()
  await phone.answered()
  // The list has two entries: the typed words, with the prefix in front, and the suggestion, once
  // in spite of its double tap. The mode holds for the suggestion as well.
  expect((await phone.sent('aiChatStreaming')).map(({ question }) => question)).toEqual([
    expect.stringMatching(/^你现在是中英文互译专家.*翻译: 熟能生巧$/),
    expect.stringMatching(/翻译: 不可数名词有哪些常见的？$/),
  ])

  await pick(phone, '图片答疑', [{ name: '空.jpg', mimeType: 'image/jpeg', buffer: Buffer.alloc(0) }])
  await phone.see('请求失败，请重试')
  await expect(dots(phone)).toHaveCount(0)
  expect(await phone.sent('aiImageScanStreaming')).toEqual([])
  await phone.pressNamed('返回')
  await expect.poll(() => phone.sent('stopAiChat')).toHaveLength(1)
})

test('the exam analysis opens the chat with its question', async ({ phone }) => {
  await open(phone, 'student', 'pages/question/simulatedExam/index/index')
  await phone.press(/月末冲刺/)
  await phone.press('知识点巩固')
  await phone.see(/掌握得不好，请讲解这个知识点/)
  await phone.see('你可以这样问')
  // The question was sent by the page itself and isn't left in the box. It goes out once, and
  // without a request for the chat count.
  await expect(input(phone)).toHaveValue('')
  expect(await phone.sent('aiChatStreaming')).toHaveLength(1)
  expect(await phone.sent('getAiChatCount')).toEqual([])
})

/**
 * Fills in the form of a paper up to the choice of how to send it. The first tap on the next step
 * is made with the form empty, to see it refused; the types are then picked with 计算题 first,
 * although the request lists 判断题 first.
 */
async function describePaper(phone: Phone): Promise<void> {
  await phone.press('下一步')
  await phone.see('请输入目标考试')
  await phone.type('如：福建专升本(必填)', '专升本')
  await phone.type('如：语文(必填)', '高数')
  for (const text of ['请选择题型(必填)', '计算题', '判断题']) await phone.press(text)
  await phone.front.getByLabel('题数').fill('2')
  await phone.press('下一步')
}

test('a paper is generated in the background, found at the next visit and exported', async ({ phone }) => {
  test.slow()
  await phone.control('papers', { seconds: 0 })
  await open(phone, 'teacher', papers)
  await describePaper(phone)
  await phone.press('添加水印')
  await phone.see('开通会员，畅享此特色功能')
  for (const text of ['取消', '点击发送', '后台生成']) await phone.press(text)
  await phone.see(/^请根据以下要素/)
  await phone.pressNamed('返回')
  // An array in toMatchObject must also have the same length, so this says that one paper was
  // asked for, besides checking its two fields.
  await expect.poll(() => phone.sent('teacherChatMsg')).toMatchObject([{ questType: '判断题/计算题', isWater: '1' }])

  // Changes the hash in the running page and so reaches the papers without loading the document
  // anew. The form is then found filled with the values of the last paper.
  await phone.page.evaluate((path) => (location.hash = `/${path}`), papers)
  await expect(phone.page.getByPlaceholder('如：语文(必填)')).toHaveValue('高数')
  await phone.press(/^您好，我是Zembrit教研/)
  // The name has a dot of its own, so the ending must be added to it: Unit 3.2 becomes Unit
  // 3.2.docx, and .2 is not taken for an ending. The third value is how such a file begins: a docx
  // is a ZIP archive, which starts with PK.
  for (const [action, name, start] of [
    ['预览word文件', 'Unit 3.2.docx', 'PK'],
    ['预览pdf文件', 'Unit 3.2.pdf', '%PDF'],
  ]) {
    await phone.press(action)
    await phone.type('请输入', 'Unit 3.2')
    // The wait is set up before the tap, as a download that began earlier would be missed.
    const saving = phone.page.waitForEvent('download')
    await phone.press('确定')
    const file = await saving
    expect(file.suggestedFilename()).toBe(name)
    // Latin-1 gives one character for each byte, so the start of a binary file can be compared as
    // text.
    expect((await readFile(await file.path(), 'latin1')).slice(0, start.length)).toBe(start)
  }
})

test('a paper over which the line broke is found once it is finished, and stands there once', async ({ phone }) => {
  test.slow()
  await phone.control('papers', { seconds: 6 })
  await open(phone, 'teacher', papers)
  await describePaper(phone)
  // Lets the request reach the service but cuts the page off from the reply. With false the line
  // breaks at once, while the paper is still being made; with true it breaks after the reply is
  // complete. It holds for one request, so later ones pass.
  const breakOff = async (isFinished: boolean) =>
    phone.page.route(
      '**/teacherChatMsg',
      async (route) => {
        const reply = route.fetch()
        if (isFinished) await reply
        await route.abort()
      },
      { times: 1 },
    )
  await breakOff(false)
  for (const text of ['点击发送', '后台生成']) await phone.press(text)
  await seeToast(phone, '请求失败，请重试')
  const paper = phone.find('专升本《高数》模拟试卷')
  // Pretends again and again that the user leaves the page and returns, until the paper has been
  // found. The short wait of 500 milliseconds ends a vain attempt soon and leads to the next
  // return.
  await expect(async () => {
    await phone.page.evaluate(() => {
      for (const value of ['hidden', 'visible']) {
        // The property is defined on the document itself and covers the browser's own. It has to
        // be configurable, or the second round of the loop could not define it again.
        Object.defineProperty(document, 'visibilityState', { value, configurable: true })
        document.dispatchEvent(new Event('visibilitychange'))
      }
    })
    await phone.answered()
    await expect(paper).toBeVisible({ timeout: 500 })
  }).toPass({ timeout: 30_000 })
  // Two entries: the request and its paper. A paper that was added again at a later return would
  // make three.
  await expect(log(phone).locator('article')).toHaveCount(2)

  await phone.control('papers', { seconds: 0 })
  await breakOff(true)
  for (const text of [/^您好，我是Zembrit教研/, '点击发送', '后台生成']) await phone.press(text)
  await expect(log(phone).getByText('专升本《高数》模拟试卷')).toHaveCount(2, typing)
  // Two requests with their two papers. The second paper was complete before its line broke, so it
  // is found without a message of failure.
  await expect(log(phone).locator('article')).toHaveCount(4)
  await phone.dontSee('请求失败，请重试')
})

test('a streamed paper that breaks off keeps its actions, and the allowance ends the sending', async ({ phone }) => {
  test.slow()
  // Leaves one sending: the paper that breaks off uses it up, and the next attempt is answered
  // with the notice that the limit is reached.
  await phone.control('papers', { userId: 'teacher', left: 1 })
  await phone.control('aiStream', { fail: 'midway' })
  await open(phone, 'teacher', papers)
  await describePaper(phone)
  for (const text of ['点击发送', '实时生成']) await phone.press(text)
  await seeToast(phone, '请求失败，请重试')
  await expect(phone.find('预览pdf文件')).toBeInViewport()
  for (const text of [/^您好，我是Zembrit教研/, '点击发送', '实时生成']) await phone.press(text)
  await seeTyped(phone, '今日提问次数已到达上限~')
  await phone.press(/^您好，我是Zembrit教研/)
  await expect(phone.find('点击发送')).toBeDisabled()
})

test('pulling down brings older papers once, moves nothing and leaves the form alone', async ({ phone }) => {
  for (const exam of ['甲', '乙', '丙', '丁']) {
    await phone.control('aiStream', { pause: 0 })
    const request = { question: `${exam}卷`, exam, subject: '高数', questType: '计算题', questNum: '6' }
    const headers = { 'userId': 'teacher', 'content-type': 'application/json' }
    // Makes the papers straight at the service, without the page. Reading each reply to its end
    // lets one paper finish before the next begins, which fixes their order and makes 丁 the
    // newest.
    await (
      await fetch(`${phone.url}/app/home/teacherChat`, { method: 'POST', headers, body: JSON.stringify(request) })
    ).text()
  }
  await open(phone, 'teacher', papers)
  const exam = phone.page.getByPlaceholder('如：福建专升本(必填)')
  await expect(exam).toHaveValue('丁')
  await exam.fill('戊')
  await phone.press(/^您好，我是Zembrit教研/)
  await phone.front.locator('.page-scroll').evaluate((box) => box.scrollTo(0, 0))
  // A quarter of the position, rounded, so that a pixel more or less rarely counts: 400 and 401
  // both give 100, while 408 gives 102.
  const top = async () => Math.round((await phone.find('乙《高数》模拟试卷').boundingBox())!.y / 4)
  const before = await top()

  await phone.control('next', { path: '/home/getTeacherChatList', drop: true })
  await phone.swipe({ x: 200, y: 250 }, 0, 250)
  await phone.see('网络异常，请稍后再试')
  await expect.poll(top).toBe(before)
  await phone.swipe({ x: 200, y: 250 }, 0, 250)
  await expect(log(phone).locator('article')).toHaveCount(8)
  await expect.poll(top).toBe(before)
  await expect(exam).toHaveValue('戊')
  // The pull whose line broke doesn't use up its page: the next pull asks for page 2 again.
  // Skipping to page 3 would leave a gap in the history.
  expect((await phone.sent('getTeacherChatList')).map(({ page }) => page)).toEqual(['1', '2', '2'])
})

async function describeCandidate(phone: Phone): Promise<void> {
  // In a JavaScript replacement string $& stands for the matched text. A name that holds it stays
  // whole only if it is put in literally, which the look for 【林$&】 checks.
  await phone.type('点击输入姓名', '林$&')
  for (const text of ['选择专业类别', '会计学', '确定']) await phone.press(text)
  await phone.type('点击输入分数', '420')
}

test('a plan that is left while it is typed is kept whole, and costs one generation', async ({ phone }) => {
  test.slow()
  await phone.control('plans', { userId: 'student', left: 1 })
  await open(phone, 'student', 'pages/home/applicationForm/applicationForm')
  await phone.press('AI填报')
  await describeCandidate(phone)
  await phone.type('点击输入排名', '9001')
  await phone.press('点击发送')
  await phone.see('排名填写有误')
  await phone.press('知道了')
  await phone.type('点击输入排名', '900')
  await phone.press('点击发送')
  await seeTyped(phone, '稳妥型：优先好专业')
  await phone.see(/考生【林\$&】/)
  await phone.press('稳妥型：优先好专业')
  // The plan's first bubble is lost on its way, and then only the reply to it.
  let lost = 0
  const lose = async (route: Route) => {
    // The counter is read before it is raised. At the first request it is 0, and the request is
    // cut before it leaves; at the second it is 1, so the service gets the bubble and the page
    // doesn't learn of it.
    if (lost++) await route.fetch()
    await route.abort()
  }
  await phone.page.route('**/addStrategyChat', lose, { times: 2 })
  await phone.find('生成我的填报方案').dblclick()
  await seeTyped(phone, /第一志愿/)
  await phone.back()
  await phone.isOn('pages/home/applicationForm/applicationForm')

  await phone.press('AI填报')
  await phone.isOn(application)
  await seeTyped(phone, '以上内容仅供参考，请谨慎选择')
  await expect(log(phone).locator('article')).toHaveText([
    /^我：我是/,
    /^亲，/,
    /^我：我选择【稳妥型.*】，\s请/,
    /放在第一位。$/,
    /^以上/,
  ])
  // Five bubbles make six arrivals, as the one whose reply was lost is sent again. After the
  // reload it still stands there once.
  await expect.poll(() => phone.sent('addStrategyChat'), { timeout: 30_000 }).toHaveLength(6)
  await phone.page.reload()
  await seeTyped(phone, '以上内容仅供参考，请谨慎选择')
  await expect(log(phone).locator('article')).toHaveText([/^亲，/, /^我：我选择/, /放在第一位。$/, /^以上/])
  // Neither the double tap nor the return to the page cost a second generation.
  expect(await phone.sent('deleteUserStrategyNum')).toHaveLength(1)
  await phone.press(/^您好，我是Zembrit志愿/)
  await phone.press('生成我的填报方案')
  await phone.press('去转发')
  await expect.poll(() => phone.sent('addUserStrategyNum')).toHaveLength(1)
})

/** Has a plan made for a strategy of an earlier visit, and leaves while it is typed. */
async function leavePlan(phone: Phone): Promise<void> {
  // Stands for an earlier visit: a stored recommendation with one selected strategy, whose content
  // is the text that the plan later shows. With it a test can press the generating button without
  // filling in the form.
  const sortList = [{ id: 0, name: '稳妥型', label: '稳妥型', content: '放在第一位。', selected: true }]
  const content = JSON.stringify({ id: 'list', sendType: '2', type: '2', message: '推荐', sortList })
  await open(phone, 'student', 'pages/home/applicationForm/applicationForm')
  const headers = { AuthToken: (await phone.kept('secret.authToken'))! }
  const body = new URLSearchParams({ sendType: '2', content })
  // This call comes from the test and not from the page, so the routes that tests set on the page
  // don't touch it. It accounts for one of the requests that they count.
  await fetch(`${phone.url}/app/home/addStrategyChat`, { method: 'POST', headers, body })
  await phone.press('AI填报')
  await phone.press('生成我的填报方案')
  // The generation has been charged once this arrives. Going back right after it leaves the page
  // with the plan under way.
  await expect.poll(() => phone.sent('deleteUserStrategyNum'), typing).toHaveLength(1)
  await phone.back()
}

test('a plan that is stored while its history is on the way stands there once', async ({ phone }) => {
  // Four requests: the recommendation stored by leavePlan and the three bubbles of the plan.
  const isStored = () => expect.poll(() => phone.sent('addStrategyChat')).toHaveLength(4)
  await leavePlan(phone)
  await phone.page.route('**/getStrategyChatList?*', async (route) => {
    // The history is fetched first and handed over after the plan is stored. The page thus gets a
    // reply that can be older than the bubbles it already has, and must neither lose nor double
    // them.
    const response = await route.fetch()
    await isStored()
    await route.fulfill({ response })
  })
  await phone.press('AI填报')
  await phone.isOn(application)
  await isStored()
  await phone.answered()
  await expect(log(phone).locator('article')).toHaveText([/^推荐/, /^我：我选择/, '放在第一位。', /^以上/])
})

test('a bubble that the service fails on holds up no other', async ({ phone }) => {
  await phone.page.route('**/addStrategyChat', (route) =>
    decodeURIComponent(route.request().postData()!).includes('我选择')
      ? route.fulfill({ status: 500 })
      : route.continue(),
  )
  await leavePlan(phone)
  await expect.poll(() => phone.sent('addStrategyChat'), { timeout: 20_000 }).toHaveLength(3)
  await phone.page.reload()
  await phone.press('AI填报')
  await expect(log(phone).locator('article')).toHaveText([/^推荐/, '放在第一位。', /^以上/])
})

test('a plan that the line kept back is stored after the next start', async ({ phone }) => {
  // Cuts all storing by the page. The recommendation in leavePlan still arrives, which leaves the
  // three bubbles of the plan for the next start.
  await phone.page.route('**/addStrategyChat', (route) => route.abort())
  await leavePlan(phone)
  await phone.see('网络异常，请稍后再试')
  // Leaving for a blank page ends the running app, so the bubbles can't be sent from its memory;
  // they have to be taken up by the new start.
  await phone.page.goto('about:blank')
  await phone.page.unrouteAll()
  await phone.open()
  await expect.poll(() => phone.sent('addStrategyChat')).toHaveLength(4)
})

test('a plan whose user has to sign in again is stored all the same', async ({ phone }) => {
  test.slow()
  await open(phone, 'student', application)
  await describeCandidate(phone)
  await phone.type('点击输入排名', '900')
  await phone.press('点击发送')
  await seeTyped(phone, '稳妥型：优先好专业')
  await phone.press('稳妥型：优先好专业')
  await phone.press('生成我的填报方案')
  await expect.poll(() => phone.sent('deleteUserStrategyNum'), typing).toHaveLength(1)
  // The sign-in ends after the generation is charged and before the whole plan is stored, so the
  // rest can be stored only after the user has signed in again.
  await phone.control('expire', { userId: 'student' })
  await seeTyped(phone, '登录状态已过期，请重新登录~')
  await phone.press('确定')
  await signInByTaps(phone, 'student')
  await phone.isOn(application)
  const stored = async () => (await phone.sent('addStrategyChat')).map(({ content }) => content).join()
  await expect.poll(stored, { timeout: 30_000 }).toContain('以上内容仅供参考')
  await phone.page.reload()
  // With an array toContainText accepts further entries in between, but the given ones must come
  // in this order.
  await expect(log(phone).locator('article')).toContainText([
    '我是',
    '亲，',
    '我选择',
    '放在第一位。',
    '以上内容仅供参考',
  ])
})

test('the school bot introduces a college from its beginning, and keeps the talk', async ({ phone }) => {
  await open(phone, 'student', 'pages/home/applicationForm/AISchoole')
  await expect(phone.front.getByRole('menuitem')).toHaveText(['云山大学', '青岚大学', '南湖大学', '东江滨海大学'])
  await phone.press('云山大学')
  await seeTyped(phone, '3.院校环境')
  await phone.answered()
  await expect(phone.find('云山大学介绍：')).toBeInViewport()
  await phone.page.reload()
  await phone.see('云山大学介绍：')
  await expect(phone.front.getByRole('menu')).toHaveCount(0)
})

test('the college list is searched and filtered, and leads to pictures and a video', async ({ phone }) => {
  await open(phone, 'student', 'pages/home/collegeSelection/list/list')
  await phone.type('关键词搜索', '南湖')
  await phone.press('师范类')
  await expect(phone.front.locator('article')).toHaveText([/^南湖师范学院/])
  await phone.press('南湖师范学院')
  await expect(phone.front.locator('video')).toHaveCount(1)
  await phone.press('招生情况')
  await expect(phone.front.getByAltText('招生情况')).toBeVisible()
})

test('the outside bot answers in a frame that may use the microphone', async ({ phone }) => {
  await open(phone, 'student', 'pages/mine/ai/ai')
  // A frame from another origin may use the microphone only if its allow attribute grants it.
  await expect(phone.front.locator('iframe')).toHaveAttribute('allow', 'microphone')
  const bot = phone.front.frameLocator('iframe')
  await bot.getByRole('textbox').fill('你好')
  await bot.getByRole('textbox').press('Enter')
  await expect(bot.getByText(/^好问题/)).toBeVisible()
})
