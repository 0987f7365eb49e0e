import type { WordQuestions } from '../src/common/api/words'
import { encodeParam } from '../src/framework/address'
import { expect, test, type Phone } from './journey'

const target = { province: '41', business: '1', compulsory: '0', subjectType: '101' }
const challenge = 'pages/home/englishBreakthrough'
const words = 'pages/home/pocketWord'

const lastArgs = async (phone: Phone, path: string) => (await phone.calls(path)).at(-1)?.args

/** A level of two words to choose a meaning for and one to spell, asked in the order cat, ice cream, dog. */
const shortLevel: WordQuestions = {
  radioList: [
    { name: 'cat', optionList: ['猫', '鱼'], right: 0, questId: '1' },
    { name: 'dog', optionList: ['鸟', '狗'], right: '1', questId: '2' },
  ],
  arrangeList: [{ name: '冰淇淋', right: 'ice cream', questId: '3' }],
  count: 2,
}
const ask = (phone: Phone, obj: WordQuestions, path = '/home/getBarrierQuest') =>
  phone.control('next', { path, times: 9, reply: { success: 1, obj } })

async function choose(phone: Phone, option: string): Promise<void> {
  await phone.press(option)
  await phone.press('确认答题')
}

async function spell(phone: Phone, word: string): Promise<void> {
  const tiles = phone.front.getByRole('group', { name: '字母' })
  for (const letter of word) {
    if (letter === ' ') await phone.press('空格')
    else await phone.tap(tiles.getByRole('button', { name: letter, exact: true, disabled: false }).first())
  }
}

test('a level is failed, learnt and passed, then replayed', async ({ phone }) => {
  test.slow()
  await phone.signIn('student', { ...target, jgId: '1', jgBusiness: '1', jgProvince: '41' })
  await phone.open(`${challenge}/barrierList/barrierList`)
  await phone.press('词汇城堡')
  await phone.see('已成功挑战11关，还剩余80关！')
  await expect(phone.page.getByRole('img', { name: '当前位置' })).toBeInViewport()
  await expect(phone.page.getByRole('button', { name: '第13关' })).toBeDisabled()

  await ask(phone, shortLevel)
  await phone.press('第 12 关')
  await choose(phone, '鱼')
  await phone.see('正确答案')
  await phone.press('下一题')
  await spell(phone, 'ice')
  await phone.press('确认答题')
  await phone.see('很遗憾，稍后再挑战吧')
  const failed = await lastArgs(phone, '/home/addBarrierRecord')
  expect(failed).toMatchObject({ barrierId: '501', num: '12', status: '2', right: '0', error: '2' })

  await phone.press('重新学习')
  await phone.see('Day 12')
  await phone.see('造句')
  await phone.back()
  await phone.press('重新闯关')
  await choose(phone, '猫')
  await spell(phone, 'ice cream')
  await phone.press('确认答题')
  await phone.control('next', { path: '/home/addBarrierRecord', drop: true })
  await choose(phone, '鸟')
  await phone.see('本关成绩尚未保存')
  await phone.dontSee('下一题')
  await phone.control('next', { path: '/home/addBarrierRecord', delay: 300 })
  await phone.find('重新提交').dblclick()
  await phone.see('恭喜你，顺利过关')
  await phone.see('67%')
  const [, lost, accepted, ...more] = await phone.calls('/home/addBarrierRecord')
  expect([accepted.args, more]).toEqual([lost.args, []])

  await phone.press('闯关记录')
  await phone.press('21-40')
  await phone.see('暂未解锁！')
  await phone.press('第 12 关')
  await phone.see('cat')
  await phone.page.reload()
  await phone.see('cat')
  await phone.swipe({ x: 320, y: 600 }, -250)
  await phone.see('ice cream')
  await phone.swipe({ x: 320, y: 600 }, -250)
  await phone.see('正确答案')

  await phone.back()
  await phone.see('1-20')
  await phone.back()
  await phone.see('下一关')
  await phone.back()
  await phone.see('已成功挑战12关，还剩余79关！')
  await phone.see('第 13 关')
  await phone.pressNamed('返回')
  await phone.isOn(`${challenge}/barrierList/barrierList`)
})

test('a restart plays level 1 once the new state is there, also without the picture of the map', async ({ phone }) => {
  await phone.page.route('**/newbg.png', (route) => route.abort())
  await phone.signIn('member', target)
  await phone.control('next', { path: '/home/getBarrierById', reply: { code: 1, msg: '服务繁忙' } })
  await phone.open(`${challenge}/home/home?passedBarrierID=501`)
  await phone.see('服务繁忙')
  await phone.press('重新闯关')
  await phone.see('暂未配置闯关内容！')
  await phone.press('重新加载')
  await phone.see('第 91 关')
  await expect(phone.page.getByRole('button', { name: '第91关' })).toBeInViewport()

  await phone.control('next', { path: '/home/getBarrierById', delay: 1200 })
  await phone.control('next', { path: '/home/getBarrierQuest', drop: true })
  await phone.press('重新闯关')
  await phone.press('确定')
  await phone.see('已成功挑战0关，还剩余91关！')
  await phone.see('加载失败')
  await phone.press('重新加载')
  await phone.see('单选题')
  expect(await lastArgs(phone, '/home/getBarrierQuest')).toEqual({ id: '501', num: '1' })

  await phone.back()
  await phone.press('取消')
  await phone.pressNamed('返回')
  await phone.press('确定')
  await phone.see('开始闯关')
  await phone.pressNamed('返回')
  await phone.isOn('pages/home/index')
})

test('deleted records leave the map even if no new state comes', async ({ phone }) => {
  await phone.signIn('student', target)
  await phone.open(`${challenge}/home/home?passedBarrierID=501`)
  await phone.see('第 12 关')
  await phone.control('next', { path: '/home/getBarrierById', drop: true })
  await phone.press('重新闯关')
  await phone.press('确定')
  await phone.see('网络异常，请稍后再试')
  await phone.see('已成功挑战0关，还剩余91关！')
  await phone.see('开始闯关')
})

test('a word quiz is spelled, looked through and summed up', async ({ phone }) => {
  await phone.signIn('student', target)
  await phone.open(`${words}/wordBook/wordBook?bookId=601`)
  const arrangeList = [...shortLevel.arrangeList!, { name: '中午', right: 'noon', questId: '4' }]
  await ask(phone, { arrangeList }, '/home/getWordQuest')
  await phone.press('Day 3')
  await phone.press('拼写题')
  await phone.press('确定')
  await phone.see('冰淇淋')
  expect(await lastArgs(phone, '/home/getWordQuest')).toEqual({ id: '601-3', type: '2' })

  await phone.swipe({ x: 320, y: 200 }, -250)
  await spell(phone, 'ice cra')
  await phone.pressNamed('删除')
  await spell(phone, 'eam')
  await phone.press('确认答题')
  await phone.see('中午')
  await phone.swipe({ x: 60, y: 200 }, 250)
  await phone.see('ice cream')
  await phone.swipe({ x: 320, y: 200 }, -250)
  await spell(phone, 'nono')
  await phone.press('确认答题')
  await phone.see('正确率：50%')
  await phone.press('确认')
  await phone.see('noon')
  await phone.dontSee('下一题')
  await expect.poll(() => phone.sent('addTrack')).toMatchObject([{ relationId: '3' }, { relationId: '4' }])

  await phone.back()
  await phone.see('确认退出当前做题吗?')
  await phone.press('确定')
  await phone.press('Day 3')
  await phone.press('默写题')
  await phone.press('确定')
  for (const [meaning, word] of [
    ['冰淇淋', ' ice cream '],
    ['中午', 'noon'],
  ]) {
    await phone.see(meaning)
    await expect(phone.front.getByRole('textbox')).toBeFocused()
    await phone.page.keyboard.type(`${word}\n`)
  }
  await phone.see('正确率：100%')
})

test('a word is collected and remembered, in a book that is shorter than the one before', async ({ phone }) => {
  await phone.signIn('student', target)
  await phone.open(`${words}/list/list`)
  await phone.press('核心词汇 45 天')
  await phone.press('41-45')
  await phone.see('Day 45')
  await phone.back()
  await phone.press('高频词速记')
  await phone.control('next', { path: '/home/getSentences', delay: 800 })
  await phone.tap(phone.front.getByRole('button', { name: '去学习' }).first())

  const shownWord = phone.front.getByRole('heading', { level: 2 })
  await phone.see('1/8')
  const first = await shownWord.innerText()
  await phone.swipe({ x: 60, y: 300 }, 250)
  await phone.see('8/8')
  await phone.answered()
  const last = await shownWord.innerText()
  await expect(phone.find(/^1\. .*[.?]$/)).toContainText(last, { ignoreCase: true })
  await phone.dontSee(new RegExp(`^1\\. .*${first}`))

  await phone.press('收藏')
  await phone.see('已收藏')
  await phone.press('点亮记住')
  await phone.see('已记住')
  await phone.back()
  await phone.see('1/8')
  await phone.press('收藏夹')
  await phone.press(last)
  await phone.see('已记住')
  await phone.press('已收藏')
  await phone.see('已取消收藏~')
  await phone.back()
  await phone.see('暂无更多数据~')
  await phone.dontSee(last)
})

const long = 'pneumonoultramicroscopicsilicovolcanoconiosis'.repeat(2)
const level = {
  radioList: [{ name: long, optionList: [long, long], right: 0, questId: '1' }],
  arrangeList: [],
  count: 1,
}
const word = { id: '1', name: long, phonetic: long, wordPartList: [{ part: 'n.', content: long }] }
const study = encodeParam({ groupId: '1', name: 'Day 1', type: '1' })

for (const [place, address, path, reply] of [
  ['a question', `${challenge}/questionPanel/questionPanel?id=501&level=1`, 'getBarrierQuest', { obj: level }],
  ['a word card', `${words}/detail/detail?detail=${study}`, 'getWordList', { data: [word] }],
  ['a folder', 'pages/home/freeData/folder/folder', 'getInfomationDirList', { data: [{ id: '1', name: long }] }],
] as const) {
  test(`a word that no line can hold wraps within ${place}`, async ({ phone }) => {
    await phone.signIn('student', target)
    await phone.control('next', { path: `/home/${path}`, times: 9, reply: { success: 1, ...reply } })
    await phone.open(address)
    const texts = phone.front.getByText(long)
    await texts.first().waitFor()
    await phone.atRest()
    const ends = await texts.evaluateAll((all) => all.map((text) => text.getBoundingClientRect().right))
    expect(Math.max(...ends)).toBeLessThan(360)
  })
}
