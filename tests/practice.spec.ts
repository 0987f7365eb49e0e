/*
 * Answers questions in practice and in exams, and checks what is shown as well as what the service
 * has received. Questions come from the service's chapters or from `useQuestions`, whose replies
 * have to be queued before the page asks for them. Tests then tap, swipe and jump, and compare the
 * recorded requests, often by polling, because answers are sent behind the screen. Slow, broken
 * and refused requests are played with `phone.control`, `phone.hold` and routes, to show that no
 * answer is lost, sent twice or sent for somebody else.
 */
import type { HandInItem, QuestionRecord } from '../src/common/api/question'
import { expect, test, type Account, type Phone } from './journey'
import { signInByTaps } from './steps'

const practice = 'pages/question/practice/index?type=practice'

/**
 * Without `fields` this is a single choice among three options with B as the right one. The id is
 * part of the name, so a test can tell which question is in front. `fields` is spread last and
 * wins over the defaults.
 */
const question = (id: string, fields: Partial<QuestionRecord>): QuestionRecord => ({
  id,
  questType: '1',
  questName: '单选题',
  name: `第${id}题`,
  answer: 'B',
  optionA: '成本最低',
  optionB: '利润最大',
  optionC: '产量最高',
  subjectId: '1',
  knowledge: '厂商均衡',
  isError: '0',
  isResource: '0',
  ...fields,
})

/** What the service answers instead of the chapter's own questions. */
const useQuestions = (phone: Phone, data: QuestionRecord[], times = 1) =>
  phone.control('next', { path: '/home/getQuestList', times, reply: { code: 0, success: 1, obj: 1, data } })

/** Draws the question aside by the given px; to the next one unless told otherwise. */
const swipe = (phone: Phone, across = -280, down = 0) => phone.swipe({ x: 187 - across / 2, y: 420 }, across, down)

/**
 * Taps the options in the order given and confirms once, so several options make one answer.
 */
async function answer(phone: Phone, ...options: string[]): Promise<void> {
  for (const option of options) await phone.press(option)
  await phone.press('确认答题')
}

async function jump(phone: Phone, position: number): Promise<void> {
  await phone.press('答题卡')
  await phone.press(String(position))
  // The overlay of the answer sheet would catch the next tap, so its end is awaited.
  await expect(phone.page.locator('.van-overlay:visible')).toHaveCount(0)
}

test('a student resumes where the last answer was given, also on a slow line', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(practice)
  await phone.press('重新做题')
  await phone.press('确定')
  // The chapter was loaded on opening and again after 重新做题. Jumping before the second load would
  // act on questions that are about to be replaced.
  await expect.poll(() => phone.calls('/home/getQuestList')).toHaveLength(2)
  await jump(phone, 7)
  await phone.press(/^A\./)
  await phone.press('确认答题')
  await phone.see('解析')
  await phone.pressNamed('返回')
  await phone.isOn('pages/home/index')
  // The place has to be saved before the page is opened again, or there is nothing to resume from.
  await expect.poll(() => phone.calls('/home/addUserLastQuest')).toHaveLength(2)

  // The question's own answer and the answer sheet come by separate requests. With the sheet held
  // and the question delayed, question 7 must still show its analysis, while the sheet says that
  // it is loading.
  const showAnswers = await phone.hold('/home/getQuestSheetList')
  await phone.control('next', { path: '/home/getQuestById', delay: 700 })
  await phone.open(practice)
  await phone.see('7')
  await phone.see('解析')
  await phone.press('答题卡')
  await phone.see('数据加载中...')
  showAnswers()
  await phone.see('已答(1)')
})

test('an answer given since the load is newer than a late saved one', async ({ phone }) => {
  // `saved('C')` is a submitted wrong answer, as the right one is B.
  const saved = (selected: string) => JSON.stringify({ selected: [selected], correct: selected === 'B', submit: true })
  const rows = ['1', '2'].map((id) => ({ id, answerStatus: saved('C') }))
  await phone.signIn('student')
  await useQuestions(phone, [question('1', {}), question('2', {})])
  // These replies carry no saved answer, so what appears later can come from the sheet alone.
  await phone.control('next', { path: '/home/getQuestById', times: 2, reply: { code: 0, success: 1 } })
  const showSaved = await phone.hold('/home/getQuestSheetList')
  await phone.control('next', { path: '/home/getQuestSheetList', reply: { code: 0, success: 1, data: rows } })
  await phone.open(practice)
  await answer(phone, '利润最大')
  await phone.see('正确答案是B，你的答案是B')
  // The sheet arrives after question 1 was answered and says C for both. Question 1 has to keep
  // its B, while the untouched question 2 takes the C.
  showSaved()
  await swipe(phone)
  await phone.see('第2题')
  await phone.see('正确答案是B，你的答案是C')
  await swipe(phone, 280)
  await phone.see('正确答案是B，你的答案是B')
})

test('answers given on another phone are there on the way back, and disturb none that is being given', async ({
  phone,
}) => {
  const answerStatus = JSON.stringify({ selected: ['C'], correct: false, submit: true })
  const data = ['1', '2', '3'].map((id) => ({ id, answerStatus }))
  await phone.signIn('student')
  await useQuestions(
    phone,
    ['1', '2', '3'].map((id) => question(id, {})),
  )
  await phone.open(practice)
  await answer(phone, '利润最大')
  await swipe(phone)
  await phone.see('第2题')
  // An option is picked but not confirmed. This is the answer being given that the sheet must not
  // disturb.
  await phone.press('成本最低')
  await swipe(phone)
  await phone.see('第3题')
  await phone.answered()
  await phone.leave()
  // On return the sheet says C for all three. Question 3 was untouched and takes it, question 2
  // keeps the picked A, and question 1 keeps the confirmed B.
  await phone.control('next', { path: '/home/getQuestSheetList', reply: { code: 0, success: 1, data } })
  await phone.comeBack()
  await phone.see('正确答案是B，你的答案是C')
  await jump(phone, 2)
  await phone.press('确认答题')
  await phone.see('正确答案是B，你的答案是A')
  await jump(phone, 1)
  await phone.see('正确答案是B，你的答案是B')
})

test('every type of question is answered, judged and recorded once', async ({ phone }) => {
  await phone.signIn('student')
  await useQuestions(phone, [
    question('1', {}),
    question('2', { questType: '2', answer: 'AC' }),
    question('3', { questType: '3', answer: 'A' }),
    question('4', { questType: '4', answer: '边际成本' }),
    question('5', { questType: '5', answer: '见教材' }),
    question('6', { questType: '6', name: '当 a<b 时求解', answer: '42' }),
    question('7', { questType: '7', answer: '言之有理即可', analysis: '' }),
  ])
  await phone.open(practice)
  await answer(phone, '成本最低')
  await phone.see('正确答案是B，你的答案是A')
  await expect(phone.front.getByRole('status')).toHaveText('回答错误')
  const options = phone.front.getByRole('button', { name: /^[A-D] \./ })
  // The options tell by words, not by colour alone, which was chosen and which is right. The third
  // has neither mark.
  await expect(options).toHaveText([/最低已选$/, /最大正确答案$/, /最高$/])
  await swipe(phone)
  // C is tapped before A, yet the answer reads AC, so the order of taps does not matter.
  await answer(phone, '产量最高', '成本最低')
  await phone.see('正确答案是AC，你的答案是AC')
  await swipe(phone)
  // A question of type 3 does not show the third option, although its data has one.
  await phone.dontSee('产量最高')
  await answer(phone, '成本最低')
  for (const [position, text] of [
    [4, '边际成本'],
    [5, '略'],
    [6, '41'],
    [7, '论述'],
  ] as const) {
    await swipe(phone)
    await phone.see(String(position))
    // `<b` looks like the start of a tag, but the text has to come out as it was written.
    if (position === 6) await phone.see('当 a<b 时求解')
    await phone.type('请输入您的答案', text)
    await phone.press('确认答题')
    await phone.see('解析')
  }
  await phone.see('暂无解析')
  await phone.press('答题卡')
  // Questions 2, 3 and 4 are right and 1 is wrong. The other three are answered without being
  // judged: 3 + 1 + 3 = 7.
  for (const text of ['正确(3)', '错误(1)', '已答(7)', '未答']) await phone.see(text)

  await expect.poll(() => phone.calls('/home/answerQuest')).toHaveLength(7)
  const calls = await phone.calls('/home/answerQuest')
  // Question, position and verdict of each call. Answers that are not judged are sent with 0 like
  // wrong ones; `correct: 'none'` in the stored status tells them apart.
  expect(calls.map(({ args }) => `${args.questId} ${args.currentTimuIndex} ${args.isRight}`)).toEqual([
    '1 1 0',
    '2 2 1',
    '3 3 1',
    '4 4 1',
    '5 5 0',
    '6 6 0',
    '7 7 0',
  ])
  expect(JSON.parse(calls[1].args.answerStatus as string)).toMatchObject({
    selected: ['A', 'C'],
    correct: true,
    submit: true,
  })
  expect(JSON.parse(calls[6].args.answerStatus as string)).toMatchObject({ selected: '论述', correct: 'none' })
})

test('questions are shown and judged as those meant them who typed or pasted them', async ({ phone }) => {
  // Builds the address of a subject's chapter. The choice is JSON within the query, so it is
  // encoded.
  const pastPapers = (subject: string, chapter: string) => {
    const choice = { subject, subjectOptions: [], selectedChapter: chapter }
    return `${practice}&subjectObj=${encodeURIComponent(JSON.stringify(choice))}`
  }
  await phone.signIn('student', { subjectType: '102' })
  await phone.open(pastPapers('5', '5003'))
  await phone.see(/诞生于\s+年/)
  // A blank to be filled in holds only spaces, so its width shows that they were not collapsed.
  expect((await phone.front.locator('u').boundingBox())!.width).toBeGreaterThan(30)
  await answer(phone, '1946')
  await phone.see('正确答案是B，你的答案是B')
  await swipe(phone)
  // The option is the text of a tag. It has to be readable and must not turn into a line break.
  await answer(phone, '<br>')
  await swipe(phone)
  // In Python the indentation carries meaning, so it must survive. `useInnerText` compares the
  // text with the line breaks as rendered.
  const program = /:\n {4}if i % 2:\n {8}total \+= i\nprint/
  await expect(phone.find(/^下面的 Python 程序/)).toHaveText(program, { useInnerText: true })
  await answer(phone, '4')
  await phone.see('只累加奇数：1 + 3 = 4。')

  await phone.open(pastPapers('11', '11002'))
  await phone.see('38.9 ℃')
  await expect(phone.find(/^半小时后/)).toHaveText(/^半小时后 复测体温$/, { useInnerText: true })
  await answer(phone, '中等热')
  await swipe(phone)
  const stem = phone.front.locator('.rich-text', { hasText: '急性左心衰竭' })
  await expect(stem).toHaveText(/^患者.+体位是$/, { useInnerText: true })
  await answer(phone, '端坐位，两腿下垂')
  await phone.see('正确答案是E，你的答案是E')
  await swipe(phone)
  // Options up to G would match, but the last one drawn is D.
  await expect(phone.front.getByRole('button', { name: /^[A-G] \./ }).last()).toHaveText(/^D\s*\.\s*取出/)
  await answer(phone, '操作前洗手、戴口罩', '一份无菌物品只供一位患者使用', '取出的无菌物品未用时不放回')
  await phone.see('正确答案是ACD，你的答案是ACD')
  // Six answers were given over the two papers, and each must be judged right.
  await expect.poll(() => phone.calls('/home/answerQuest')).toHaveLength(6)
  const verdicts = (await phone.calls('/home/answerQuest')).map(({ args }) => args.isRight)
  expect(verdicts).toEqual(['1', '1', '1', '1', '1', '1'])
})

test('typed answers count as people write them', async ({ phone }) => {
  await phone.signIn('student')
  // Pairs of the stored answer and what a user types. They differ in tags, case, apostrophes,
  // separators, title marks and the minus sign. The last pair has to stay wrong: if punctuation
  // were just dropped, both sides would be empty and match.
  const typed = [
    ['<p>went</p>', 'Went'],
    ["didn't", 'didn’t '],
    ['李白；杜甫', '李白 杜甫'],
    ['红楼梦', '《红楼梦》。'],
    ['−1', '-1'],
    [',', ';'],
  ]
  await useQuestions(
    phone,
    typed.map(([answer], index) => question(`${index + 1}`, { questType: '4', answer })),
  )
  await phone.open(practice)
  for (const [index, [, text]] of typed.entries()) {
    if (index) await swipe(phone)
    await phone.see(`第${index + 1}题`)
    // Keeps the phone's keyboard from changing the first letter of what is typed.
    await expect(phone.front.getByRole('textbox')).toHaveAttribute('autocapitalize', 'off')
    await phone.type('请输入您的答案', text)
    await phone.press('确认答题')
    await expect(phone.front.getByRole('status')).toHaveText(text === ';' ? '回答错误' : '回答正确')
  }
  await expect.poll(() => phone.sent('answerQuest')).toHaveLength(typed.length)
  const calls = await phone.sent('answerQuest')
  expect(calls.map(({ isRight }) => isRight).join('')).toBe('111110')
  // Only the sixth answer was judged wrong, so it alone goes to the wrong-question book.
  expect(await phone.sent('addErrorQuest')).toMatchObject([{ questId: '6', type: '1' }])
})

test('a flick leads on however long the thumb has rested before', async ({ phone }) => {
  await phone.signIn('student')
  await useQuestions(phone, [question('1', {}), question('2', {})])
  await phone.open(practice)
  await phone.see('第1题')
  await phone.atRest()
  // Touches are sent through the browser's debugging protocol, because it lets each carry its own
  // time.
  const finger = await phone.page.context().newCDPSession(phone.page)
  const now = Date.now() / 1000
  // The thumb rests for almost two seconds. Over the whole gesture it moves 100 px in 2.06 s,
  // about 49 px/s, but the last 40 px take 0.02 s, which is 2000 px/s. The flick is recognised
  // only if the speed is taken from its end.
  for (const [type, x, seconds] of [
    ['touchStart', 300, 0],
    ['touchMove', 280, 0.1],
    ['touchMove', 240, 2.02],
    ['touchMove', 200, 2.04],
    ['touchEnd', 200, 2.06],
  ] as const) {
    // The end of a touch must be sent without points, as no finger is left.
    const touchPoints = type === 'touchEnd' ? [] : [{ x, y: 420 }]
    await finger.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: now + seconds })
  }
  await phone.dontSee('第1题')
})

test('a wide table is scrolled within its question', async ({ phone }) => {
  await phone.signIn('student')
  // Nine cells are wider than the screen, so the table has something to scroll.
  const name = `<table><tr>${'<td>体温38.9℃</td>'.repeat(9)}</tr></table>`
  await useQuestions(phone, [question('1', { name }), question('2', {})])
  await phone.open(practice)
  const table = phone.front.getByRole('table')
  const { y } = (await table.boundingBox())!
  // The finger starts on the table, so the movement must scroll it and not turn to question 2.
  await phone.swipe({ x: 300, y: y + 20 }, -200)
  await expect.poll(() => table.evaluate(({ scrollLeft }) => scrollLeft)).toBeGreaterThan(100)
  await phone.dontSee('第2题')
})

test('an answer that a dead line keeps back goes out later, and its toast holds up no finger', async ({ phone }) => {
  await phone.signIn('student')
  await useQuestions(phone, [question('1', {}), question('2', {})])
  await phone.open(practice)
  await phone.control('next', { path: '/home/answerQuest', drop: true })
  await answer(phone, '利润最大')
  // The toast's place is measured so that the next swipe can start on it.
  const toast = await phone.find('网络异常，请稍后再试').boundingBox()
  // A busy phone delivers a flick as a single movement.
  await phone.swipe({ x: 250, y: toast!.y + 5 }, -200, 0, 1)
  await phone.see('第2题')
  await answer(phone, '成本最低')
  await phone.pressNamed('返回')
  const sent = async () => (await phone.calls('/home/answerQuest')).map(({ args }) => args.questId)
  // Question 1 appears twice, as the lost try and its repetition, and both come before 2. The long
  // timeout leaves room for the pause before the app tries again.
  await expect.poll(sent, { timeout: 15000 }).toEqual(['1', '1', '2'])
})

test('what was practised without a line goes out after the next start, once and in order, and by nobody else', async ({
  phone,
}) => {
  // Three sign-ins and three starts of the practice take longer than a usual test.
  test.slow()
  const sent = async () => (await phone.calls('/home/answerQuest')).map(({ args, userId }) => userId + args.questId)
  const signInAs = async (account: Account) => {
    await signInByTaps(phone, account)
    await phone.isOn('pages/home/index')
  }
  await phone.signIn('student')
  // Queued three times: for the student, for the friend and for the student's return.
  await useQuestions(
    phone,
    ['1', '2', '3', '4'].map((id) => question(id, {})),
    3,
  )
  await phone.open(practice)
  // Aborted in the browser, so these tries never reach the service and don't appear among its
  // calls.
  await phone.page.route('**/answerQuest', (route) => route.abort())
  for (let answered = 0; answered < 3; answered++) {
    await answer(phone, '利润最大')
    await swipe(phone)
  }

  // The phone ends the app.
  await phone.page.goto('about:blank')
  // The sign-in ends too, so that another user can take over the phone while three answers are
  // waiting.
  await phone.control('expire', { userId: 'student' })
  await phone.open('pages/mine/index')
  await phone.press('再看看')
  await phone.press('未登录')
  await signInAs('friend')
  await phone.page.unrouteAll()
  await phone.open(practice)
  await answer(phone, '利润最大')
  // Only the friend's own answer has gone out. The student's three stay behind even though the
  // line works again.
  await expect.poll(sent).toEqual(['friend1'])

  await phone.open('pages/mine/setting/index')
  await phone.press('退出登录')
  await phone.press('确定')
  // Held so that the page opens while the answers are still on their way. It must show question 3
  // as answered from what the phone has kept.
  const release = await phone.hold('/home/answerQuest')
  await signInAs('student')
  await phone.open(practice)
  await phone.see('第3题')
  await phone.see('解析')
  release()
  await expect.poll(sent).toEqual(['friend1', 'student1', 'student2', 'student3'])
})

test('an answer that the service fails on holds back no other, and beginning anew drops those that wait', async ({
  phone,
}) => {
  const path = '**/answerQuest'
  await phone.signIn('student')
  await useQuestions(
    phone,
    ['1', '2', '3'].map((id) => question(id, {})),
    2,
  )
  await phone.open(practice)
  // Question 1 gets a page of HTML where JSON is expected, which stands for a failing service. The
  // `&` in the pattern keeps longer ids that begin with 1 from matching.
  await phone.page.route(path, (route) =>
    route.request().postData()!.includes('questId=1&')
      ? route.fulfill({ body: '<h1>系统维护中</h1>' })
      : route.continue(),
  )
  await answer(phone, '利润最大')
  await phone.see('网络异常，请稍后再试')
  await swipe(phone)
  await answer(phone, '利润最大')
  const sent = async () => (await phone.sent('answerQuest')).map(({ questId }) => questId)
  // The answer to question 2 arrives although the one before it is still failing.
  await expect.poll(sent, { timeout: 15000 }).toEqual(['2'])

  // The newest route is asked first, so from here on every answer is blocked and the one to
  // question 3 has to wait as well.
  await phone.page.route(path, (route) => route.abort())
  await swipe(phone)
  await answer(phone, '利润最大')
  await phone.press('重新做题')
  await phone.press('确定')
  await phone.see('第1题')
  // If an answer from before the new beginning were still waiting, it could go out now. The list
  // below shows just the two answers to question 2.
  await phone.page.unrouteAll()
  await swipe(phone)
  await answer(phone, '利润最大')
  await expect.poll(sent).toEqual(['2', '2'])
})

test('wrong answers given without a line reach the wrong-question book after the next start, as they were sorted last', async ({
  phone,
}) => {
  const { page } = phone
  await phone.signIn('staff', { subjectType: '101', compulsory: '0' })
  await useQuestions(
    phone,
    ['1001001', '1001002', '1001003'].map((id) => question(id, {})),
  )
  await phone.open(practice)
  await phone.see('第1001001题')
  await phone.answered()
  // Cuts off the whole browser, unlike a route, which blocks a single path.
  await page.context().setOffline(true)
  await answer(phone, '成本最低')
  await swipe(phone)
  await answer(phone, '成本最低')
  // The wrong answer has filed question 2 already. The taps take it out, put it back and mark it
  // 易混淆, which makes the types 0, 1 and 2.
  for (const text of ['错题库', '错题库', '易混淆']) await phone.press(text)
  await swipe(phone)
  await answer(phone, '成本最低')
  // Takes question 3 out again after its wrong answer has filed it.
  await phone.press('错题库')

  // The phone ends the app.
  await page.goto('about:blank')
  await page.context().setOffline(false)
  await phone.open()
  const filed = async () => (await phone.sent('addErrorQuest')).map(({ questId, type }) => `${questId} ${type}`)
  // Each step is repeated in its order, for the last one decides. Question 3 ends with 0 and is
  // out, so the book holds two.
  await expect
    .poll(filed)
    .toEqual(['1001001 1', '1001002 1', '1001002 0', '1001002 1', '1001002 2', '1001003 1', '1001003 0'])
  await phone.open('pages/question/wrongBook/index')
  await phone.see('2 题')
})

test("a guest's answer that the service refuses is done with", async ({ phone }) => {
  const reply = { code: 403, msg: '登录状态已过期，请重新登录~' }
  // One refusal for each of the two answers.
  await phone.control('next', { path: '/home/answerQuest', times: 2, reply })
  await useQuestions(phone, [question('1', {}), question('2', {})], 2)
  await phone.open()
  // The home tab chooses what a guest learns.
  await phone.answered()
  await phone.open(practice)
  await answer(phone, '利润最大')
  await phone.press('再看看')
  await phone.isOn('pages/home/index')
  await phone.answered()
  await phone.open(practice)
  await phone.see('第1题')
  await swipe(phone)
  await answer(phone, '利润最大')
  await phone.see('再看看')
  // Question 1 is sent once. Its refusal settles it, so it does not go out again beside question
  // 2.
  expect((await phone.sent('answerQuest')).map(({ questId }) => questId)).toEqual(['1', '2'])
})

test('a guest who looks at another app amid practice is not asked to sign in', async ({ phone }) => {
  const reply = { code: 403, msg: '登录状态已过期，请重新登录~' }
  // Both requests are made without a tap by the user. Their refusal must not open the question
  // about signing in.
  for (const name of ['addTrack', 'addUserLastQuest']) await phone.control('next', { path: `/home/${name}`, reply })
  const now = Date.now()
  // With the clock fixed, the time spent is exactly the 60 seconds added below, which gives the
  // app something to record on leaving.
  await phone.page.clock.setFixedTime(now)
  await phone.open()
  await phone.answered()
  await phone.open(practice)
  await phone.see(/^A\./)
  await phone.page.clock.setFixedTime(now + 60000)
  await phone.leave()
  await phone.comeBack()
  await expect.poll(() => phone.sent('addTrack')).toHaveLength(1)
  await phone.answered()
  await phone.dontSee('再看看')
})

test('the marks of a question show what the service has accepted, and a slow chapter can be left', async ({
  phone,
}) => {
  await phone.signIn('student')
  await useQuestions(phone, [question('1', {}), question('2', {})])
  await phone.open()
  await phone.open('pages/question/practice/index?type=unknown')
  // Both marks are refused, and only after half a second, so the second is tapped before the first
  // is answered.
  await phone.control('next', { path: '/home/addErrorQuest', times: 2, delay: 500, reply: { code: 1, msg: '繁忙' } })
  await phone.press('错题库')
  await phone.press('易混淆')
  await phone.answered()
  // The refusals have undone both marks, so this tap files the question anew and 易混淆 is offered
  // again.
  await phone.press('错题库')
  await phone.see('易混淆')

  await phone.control('next', { path: '/home/questResource', delay: 3000, reply: {} })
  await phone.press('加入资源栏')
  await swipe(phone)
  await phone.press('加入资源栏')
  // The mark of question 1 is still without a reply. That of question 2 has to go out without
  // waiting for it.
  await expect.poll(async () => (await phone.calls('/home/questResource')).length).toBe(2)

  // The chapter would take 30 seconds. Going back has to work while it loads.
  await phone.control('next', { path: '/home/getQuestList', delay: 30000 })
  await phone.press('重新做题')
  await phone.press('确定')
  await phone.see('加载中...')
  await phone.pressNamed('返回')
  await phone.isOn('pages/home/index')
})

test('a chapter that is cleared under a pushed page begins anew when that page is left', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(practice)
  await phone.answered()
  // Awaited from before the taps, so that the pushed page opens when the clearing is surely under
  // way.
  const clearing = phone.page.waitForRequest('**/delAnswerQuest*')
  const release = await phone.hold('/home/delAnswerQuest')
  await phone.press('重新做题')
  await phone.press('确定')
  await clearing
  await phone.control('push', {
    userId: 'student',
    title: '闹钟',
    payload: { clockId: '1', sound: '/zembrit/bell.mp3' },
    tap: true,
  })
  await phone.see('起床背单词')
  release()
  await phone.answered()
  await phone.see('起床背单词')
  // The clearing is done, but the practice lies below another page and must not load or come to
  // the front yet.
  expect(await phone.calls('/home/getQuestList')).toHaveLength(1)

  await phone.pressNamed('返回')
  // The second load follows on return, so the questions don't stay as they were before the
  // clearing.
  await expect.poll(() => phone.calls('/home/getQuestList')).toHaveLength(2)
  await phone.see('/ 300')
})

test('after ten chapters an answer is still recorded once', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(practice)
  await phone.see('/ 300')
  // One question for each of the ten rounds, so that every chapter looks the same.
  await useQuestions(phone, [question('1', {})], 10)
  for (let round = 0; round < 10; round++) {
    await phone.press(/^第.章/)
    // Alternates between the second and the first chapter, so two rounds in a row don't choose the
    // same one.
    await phone.press(round % 2 ? /^第一章/ : /^第二章/)
    await phone.press('确定')
    await phone.dontSee('选择章节')
    await phone.see('第1题')
  }
  await answer(phone, '利润最大')
  await phone.see('解析')
  await phone.answered()
  // A listener left behind by an earlier chapter would show as an extra call.
  expect(await phone.calls('/home/answerQuest')).toHaveLength(1)
})

test('wrong answers join the wrong-question book as the student wishes, and right ones leave it', async ({ phone }) => {
  await phone.signIn('student')
  // Question 2 is in the wrong-question book from the start. Question 3 is of a type that isn't
  // judged, so it is not filed by its answer.
  await useQuestions(phone, [question('1', {}), question('2', { isError: '1' }), question('3', { questType: '5' })])
  await phone.open(practice)
  await answer(phone, '成本最低')
  await expect.poll(() => phone.calls('/home/addErrorQuest')).toHaveLength(1)

  await swipe(phone)
  await answer(phone, '利润最大')
  await phone.see('是否需要自动移除错题集~')
  await phone.press('确定')
  await expect.poll(() => phone.calls('/home/addErrorQuest')).toHaveLength(2)
  await expect(phone.page.locator('.van-overlay:visible')).toHaveCount(0)

  await swipe(phone)
  await phone.type('请输入您的答案', '略')
  await phone.pressNamed('返回')
  // The text is typed but not confirmed, so leaving would lose it and has to be asked about.
  await phone.see('确定返回吗？')
  await phone.press('取消')
  await phone.press('确认答题')
  await phone.press('错题库')
  await phone.press('易混淆')
  await expect.poll(() => phone.calls('/home/addErrorQuest')).toHaveLength(4)
  // Refuses the removal of question 3. The mark has to stay, so the next tap on it asks for the
  // removal again.
  await phone.control('next', { path: '/home/addErrorQuest', reply: { code: 1, msg: '稍后再试~' } })
  await phone.press('错题库')
  await phone.see('稍后再试~')
  await phone.press('错题库')
  await expect.poll(() => phone.calls('/home/addErrorQuest')).toHaveLength(6)

  const calls = await phone.calls('/home/addErrorQuest')
  // Type 1 files a question, 0 takes it out and 2 marks it 易混淆. Question 3 ends with 0 twice,
  // since the refused try is counted too.
  expect(calls.map(({ args }) => `${args.questId} ${args.type}`)).toEqual(['1 1', '2 0', '3 1', '3 2', '3 0', '3 0'])
})

test('a refused correction stays filled in until it is accepted', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(practice)
  await phone.press('纠错')
  await phone.press('提交')
  await phone.see('请输入真实姓名~')
  await phone.type('请输入真实姓名', '林晓曼')
  await phone.type('请输入支付宝账号', '13800000001')
  await phone.type('请输入纠错描述或上传图片', '选项 B 与 C 相同')
  // The chooser is awaited before the tap that opens it, or its event could be missed.
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.pressNamed('添加图片')
  await (await chooser).setFiles('public/static/images/logo.png')
  await expect(phone.page.getByRole('figure')).toHaveCount(1)

  await phone.control('next', { path: '/home/addErrorRecovery', reply: { code: 1, msg: '今日纠错次数已用完~' } })
  await phone.press('提交')
  await phone.see('今日纠错次数已用完~')
  // After the refusal the form still holds what was typed, so it can be handed in again unchanged.
  await expect(phone.page.getByPlaceholder('请输入真实姓名')).toHaveValue('林晓曼')
  await phone.press('提交')
  await phone.see('申请纠错已提交，请等待审核~')
  await phone.dontSee('填写纠错单')
  // The form was handed in twice, but the picture is uploaded once.
  await expect
    .poll(async () => (await phone.calls('/home/addErrorRecoveryImg')).flatMap(({ files }) => files))
    .toHaveLength(1)

  await phone.press('纠错')
  // The accepted form must not come back when a new one is opened.
  await expect(phone.page.getByPlaceholder('请输入真实姓名')).toHaveValue('')
  await expect(phone.page.getByRole('figure')).toHaveCount(0)
})

test('who listens turns to the next question by a button, and reads on in what has come', async ({ phone }) => {
  await phone.signIn('student')
  await useQuestions(phone, [question('1', {}), question('2', {})])
  await phone.open(practice)
  const next = phone.front.getByRole('button', { name: '下一个' })
  const focus = phone.page.locator(':focus')
  // The click is dispatched to the button directly, as a screen reader may do, without a touch at
  // a place on the screen.
  await next.dispatchEvent('click')
  await expect(focus).toContainText('第2题')
  // The second question is the last, so there is no button that leads on.
  await expect(next).toHaveCount(0)
  await phone.press('答题卡')
  await expect(focus).toHaveAccessibleName('答题卡')
  await expect(focus.getByRole('button', { name: '2，未答' })).toHaveAttribute('aria-current')
  await phone.back()
  // Closing the sheet returns the focus to the button that opened it, so a listener does not lose
  // the place.
  await expect(focus).toHaveText('答题卡')
})

test('300 questions are swiped through in quick succession, with three of them drawn at most', async ({ phone }) => {
  test.setTimeout(90000)
  await phone.signIn('friend')
  await phone.open(practice)
  await phone.see('/ 300')
  // 30 swipes lead from 1 to 31, and from 270 to 300, which is the end.
  for (const first of [1, 270]) {
    await jump(phone, first)
    for (let swipes = 0; swipes < 30; swipes++) await swipe(phone)
    await phone.see(String(first + 30))
    // Each drawn question shows its total, so counting that text counts the questions drawn.
    expect(await phone.page.getByText('/ 300').count()).toBeLessThanOrEqual(3)
  }
  // Past the last question there is nowhere to go, and the page has to stay.
  await swipe(phone)
  await phone.see('300')
  // A movement of 20 px across and 200 px up is meant for scrolling and must not turn back to 299.
  await swipe(phone, 20, -200)
  await phone.see('300')
})

test('the last of 300 questions is in its place on a screen that is no whole number of px wide', async ({ phone }) => {
  await phone.signIn('friend')
  await phone.open(practice)
  // Widens the page by 0.4 px. An error of that size per question would add up to about 120 px
  // over the 299 questions before the last.
  await phone.page.addStyleTag({ content: '.page-scroll { margin-right: -0.4px }' })
  await jump(phone, 300)
  await expect(phone.find('/ 300')).toBeInViewport({ ratio: 1 })
})

test('the dark look stays, and leaves the question where it is', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(practice)
  await jump(phone, 3)
  await phone.pressNamed('深色')
  await phone.see('3')
  await expect(phone.page.locator('html')).toHaveClass(/theme-dark/)
  // Wait until the choice is saved, so that the reload does not overtake it.
  await phone.answered()
  await phone.page.reload()
  await phone.answered()
  await phone.pressNamed('浅色')
  await expect(phone.page.locator('html')).toHaveClass(/theme-light/)
  // The last setting sent to the service is the light look, after the dark one before it.
  await expect.poll(async () => (await phone.sent('editUser')).at(-1)).toEqual({ isNight: '0' })
})

test('in the dark look a question that was written in black on white can be read', async ({ phone }) => {
  // Three ways in which old texts set colours: a background in capitals, a style on a span and the
  // attribute of a font tag.
  const name =
    '<p style="BACKGROUND: white">题干<span style="color: black">黑字</span><font color="#000000">旧式</font></p>'
  await phone.signIn('student')
  await useQuestions(phone, [question('1', { name })])
  await phone.open(practice)
  await phone.pressNamed('深色')
  // Light text on a transparent ground: the colours of the question itself have to give way in the
  // dark look.
  for (const words of ['黑字', '旧式']) await expect(phone.find(words)).toHaveCSS('color', 'rgb(245, 245, 245)')
  await expect(phone.page.locator('p', { hasText: '题干' })).toHaveCSS('background-color', 'rgba(0, 0, 0, 0)')
})

const now = new Date()
/**
 * The year and month as one number. `getMonth` counts from 0, so March 2024 gives 202400 + 2 + 1 =
 * 202403.
 */
const month = now.getFullYear() * 100 + now.getMonth() + 1
/**
 * The id contains the current month, so the exam does not go out of date. An `examTime` of 1
 * starts the countdown at one minute.
 */
const jointExam = `pages/question/practice/index?type=exam&joinId=101${month}1&title=大联考&examTime=1`

test('an exam whose time passed in the background is asked for, takes no more answers, and again when it is refused', async ({
  phone,
}) => {
  // Installed before the exam opens, so its countdown runs on the clock that is moved below.
  await phone.page.clock.install()
  await phone.signIn('student')
  await phone.open()
  await phone.open(jointExam)
  await phone.see('大联考')
  await phone.see(/^00:0[01]:\d\d$/)
  await phone.press(/^A\./)
  await phone.press('确认答题')
  await phone.dontSee('解析')
  // A confirmed answer can still be changed during an exam, so B replaces A here.
  await phone.press(/^B\./)
  await swipe(phone)
  // Picked but not confirmed. It counts as answered on the sheet and goes out with the paper.
  await phone.press(/^A\./)
  await phone.press('答题卡')
  await phone.see('已答(2)')
  await phone.pressNamed('关闭')
  await phone.dontSee('已答(2)')

  await phone.control('next', { path: '/home/addExamRecord', reply: { code: 1, msg: '系统繁忙~' } })
  // Moves an hour ahead in one jump, as if the app had slept, so the countdown can't pass through
  // each second.
  await phone.page.clock.fastForward(3600000)
  await phone.see('考试时间结束，请交卷')
  await phone.press('确定')
  await phone.see('系统繁忙~')
  await phone.see('考试时间结束，请交卷')
  await phone.press('取消')
  await phone.dontSee('解析')
  // The time is up, so this tap must change nothing: the second paper still holds B for question
  // 1.
  await phone.press(/^C\./)
  await phone.dontSee('确认答题')
  await phone.press('提交试卷')
  const release = await phone.hold('/home/addExamRecord')
  await phone.press('确定')
  await phone.see('交卷中')
  // Going back while the paper is on its way must neither leave the page nor open the question
  // about leaving.
  await phone.back()
  release()
  await phone.isOn('pages/question/simulatedExam/qxExamList/dataAnalysis')
  await phone.dontSee('确定返回吗？')

  const papers = (await phone.calls('/home/addExamRecord')).map(({ args }) => args.questList as HandInItem[])
  expect(papers.map(([first, second]) => `${first.answer}${second.answer}`)).toEqual(['BA', 'BA'])
  // The third question was not answered. It goes out without `answer`, but is marked as submitted.
  expect(papers[1][2]).not.toHaveProperty('answer')
  expect(JSON.parse(papers[1][2].answerStatus)).toMatchObject({ submit: true })

  await phone.press('查看答题详情')
  await phone.see(/你的答案是B$/)
  await phone.press('答题卡')
  await phone.see(/^未答/)
})

test('an exam stays open where its questions were answered before', async ({ phone }) => {
  const answerStatus = JSON.stringify({ selected: ['C'], correct: false, submit: true })
  const data = ['1', '2', '3'].map((id) => question(id, {}))
  const rows = data.map(({ id }) => ({ id, answerStatus }))
  await phone.signIn('student')
  await phone.control('next', { path: '/home/getAiQuestList', reply: { data } })
  await phone.control('next', { path: '/home/getAiQuestById', reply: { obj: rows[0] } })
  // The sheet says that all three questions were submitted with C. In practice that would close
  // them; in an exam they have to stay open.
  await phone.control('next', { path: '/home/getAiQuestSheetList', reply: { data: rows } })
  await phone.open('pages/question/practice/index?type=exam&examType=ai&subjectIds=1&source=1&title=测验')
  await phone.press('答题卡')
  await phone.see('已答(3)')
  await phone.see('错误')
  await phone.pressNamed('关闭')
  await answer(phone, '利润最大')
  // Starting the app again must neither lose the new answer nor let the saved ones close the exam.
  await phone.restart()
  await swipe(phone)
  await phone.see('第2题')
  await phone.dontSee('解析')
  await phone.press('提交试卷')
  await phone.press('确定')
  await phone.isOn('pages/question/simulatedExam/rank/rank')
  const [{ questList }] = await phone.sent('addAiExamRecord')
  // Question 1 has the new B, while the other two keep their earlier C.
  expect((questList as HandInItem[]).map(({ answer }) => answer)).toEqual(['B', 'C', 'C'])
})

test('a page that opens over an exam during its hand-in stays, and the result waits below it', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open()
  await phone.open(jointExam)
  await phone.press('提交试卷')
  // Holds the hand-in open, so that the pushed chat can cover the exam in between.
  const release = await phone.hold('/home/addExamRecord')
  await phone.press('确定')
  await phone.see('交卷中')
  await phone.control('push', {
    userId: 'student',
    title: '陈一鸣',
    content: '在吗？',
    payload: { otherId: 'friend', type: '1' },
    tap: true,
  })
  await phone.isOn('pages/message/privateChat/privateChat')
  release()
  await phone.answered()
  await phone.isOn('pages/message/privateChat/privateChat')
  // The result has taken the place of the exam below the chat, so one step back reaches it.
  await phone.back()
  await phone.isOn('pages/question/simulatedExam/qxExamList/dataAnalysis')
})

test('the last practice is found by ids that come as numbers', async ({ phone }) => {
  // Numbers the names from 1 and gives the ids as numbers, not strings. The last practice is thus
  // 数学 and 数列, each with the id 2.
  const named = (...names: string[]) => ({ data: names.map((name, index) => ({ id: index + 1, name })) })
  await phone.signIn('student')
  await phone.control('next', { path: '/home/getSubjectByType', reply: named('语文', '数学') })
  await phone.control('next', { path: '/home/getPointBySubject', reply: named('函数', '数列') })
  await phone.control('next', { path: '/home/getUserLastQuest', reply: { obj: { subjectId: 2, pointId: 2 } } })
  await phone.open(practice)
  await phone.see('数学')
  await phone.press('数列')
  await phone.press('确定')
  // One load on opening the page and one after choosing 数列 by hand. Both ask for the point 2, not
  // for the first of the list.
  await expect
    .poll(async () => (await phone.calls('/home/getQuestList')).map(({ args }) => args.pointId))
    .toEqual(['2', '2'])
})

test('a slip that is corrected before the hand-in leaves the wrong-question book again', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('student')
  // Passes on the real user with the automatic removal switched on, so a right answer takes the
  // question out without asking.
  await page.route('**/home/getUser', async (route) => {
    const { obj } = await (await route.fetch()).json()
    await route.fulfill({ json: { obj: { ...obj, isRemoveErrorDir: '1' } } })
  })
  await phone.control('next', { path: '/home/getJoinExamQuestList', reply: { data: [question('1', {})] } })
  await phone.open(jointExam)
  await answer(phone, '成本最低')
  await answer(phone, '利润最大')
  await phone.answered()
  // The slip files the question with 1, and its correction takes it out with 0, both before the
  // hand-in.
  expect((await phone.calls('/home/addErrorQuest')).map(({ args }) => args.type)).toEqual(['1', '0'])
})

test('answers of an exam that were never confirmed change the wrong-question book with its hand-in', async ({
  phone,
}) => {
  await phone.signIn('student')
  // Wrong answers of an exam are to be filed, but right ones are not to be removed.
  await phone.page.route('**/home/getUser', async (route) => {
    const { obj } = await (await route.fetch()).json()
    await route.fulfill({ json: { obj: { ...obj, isJoinErrorDirExam: '1', isRemoveErrorDir: '0' } } })
  })
  const data = ['1', '2', '3', '4'].map((id) => question(id, { isError: id === '3' ? '1' : '0' }))
  await phone.control('next', { path: '/home/getJoinExamQuestList', reply: { data } })
  await phone.open(jointExam)
  // Loses the first attempt to file question 1, so that it has to be repeated.
  await phone.control('next', { path: '/home/addErrorQuest', drop: true })
  await answer(phone, '成本最低')
  // Question 2 is wrong and question 3 is right; neither is confirmed. Question 4 is not opened at
  // all.
  for (const option of ['产量最高', '利润最大']) {
    await swipe(phone)
    await phone.press(option)
  }
  await phone.press('提交试卷')
  await phone.press('确定')
  await phone.isOn('pages/question/simulatedExam/qxExamList/dataAnalysis')
  await expect
    .poll(() => phone.sent('addErrorQuest'))
    .toEqual(['1', '1', '2'].map((questId) => ({ questId, type: '1' })))
})

test('leaving an exam asks first, and the practice below it is as it was', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(practice)
  // The answer sheet is left open beneath the exam, to see that it is still there afterwards.
  await phone.press('答题卡')
  await phone.open(jointExam)
  await phone.see('提交试卷')
  await phone.pressNamed('返回')
  await phone.see('确定返回吗？')
  await phone.press('取消')
  await phone.dontSee('确定返回吗？')
  // The phone's own back has to ask just like the button on the page.
  await phone.back()
  await phone.see('确定返回吗？')
  await phone.back() // closes the question alone
  await phone.dontSee('确定返回吗？')
  await phone.back()
  await phone.press('确定')
  await phone.press('4') // on the answer sheet, which is still open
  await phone.see('开卷')
  await phone.see('4')
  await phone.see('/ 300')
})
