/*
 * Plays the service by hand to test how province, track and category depend on one another. Each
 * call is recorded as an open question, and the test decides when it is answered or fails, so
 * replies can come late or in the wrong order. An answer may lead to the next question, which
 * `last` then finds. A question that is to be answered late has to be kept in a variable before
 * another one is asked.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { carryCallsWith, type ApiReply } from '@/common/api/call'
import { useTargetChoice } from './targetChoice'

interface Question {
  path: string
  args: Record<string, string>
  answer(names: string): Promise<void>
  fail(): Promise<void>
}

let questions: Question[] = []
/**
 * A timer runs after the promise callbacks that are already due, so by then a reply has been taken
 * in and the question that follows from it has been asked.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve))
const last = () => questions[questions.length - 1]
const labels = (level: { options: { label: string }[] }) => level.options.map(({ label }) => label).join(' ')

/** Names are ids too; a track that begins with "义务" is compulsory education. */
const rows = (names: string) =>
  names
    .split(' ')
    .filter(Boolean)
    .map((name) => ({ id: name, name, compulsory: name.startsWith('义务') ? 1 : 0 }))

beforeEach(() => {
  questions = []
  // Set anew before each test together with the empty list, so no question is left over from the
  // test before.
  carryCallsWith({
    send: ({ path }, args) =>
      new Promise<ApiReply>((resolve, reject) => {
        questions.push({
          path,
          args: args as Question['args'],
          // Waits after replying; without that, `last` would still find the question just
          // answered.
          answer: async (names) => (resolve({ data: rows(names) }), void (await settled())),
          fail: async () => (reject(new Error('offline')), void (await settled())),
        })
      }),
    upload: () => Promise.reject(),
  })
})

/**
 * What a user taps carries "1" as text, whereas the rows from the service carry the number 1.
 */
const option = (value: string) => ({ value, label: value, ...(value.startsWith('义务') && { compulsory: '1' }) })

describe('on a slow line', () => {
  test('a new province drops the lower choices at the tap, and late replies of the old one', async () => {
    const target = useTargetChoice()
    target.show({ province: '河南', business: '高考', typeId: '物理类' })
    await last().answer('专升本 高考')
    // The first answer was the tracks; as it contains the chosen one, this question is for its
    // categories.
    await last().answer('物理类 历史类')

    target.chooseProvince(option('江苏'))
    // No reply has come since the tap, so the lower levels were emptied by the tap itself.
    expect(target.draft).toMatchObject({ province: '江苏', business: '', compulsory: '', typeId: '' })
    expect(labels(target.businesses) + labels(target.categories)).toBe('')
    const tracksOfJiangsu = last()
    target.chooseProvince(option('浙江'))
    await last().answer('考研')
    // The tracks of the first province arrive after those of the second and must not replace them.
    await tracksOfJiangsu.answer('专升本')
    expect(labels(target.businesses)).toBe('考研')

    target.chooseBusiness(option('考研'))
    const categoriesOfZhejiang = last()
    target.chooseProvince(option('江苏'))
    // The province has changed since this was asked, so its categories belong to nothing that is
    // still chosen.
    await categoriesOfZhejiang.answer('计算机')
    expect(labels(target.categories)).toBe('')
    expect(target.missing()).toBe('请选择学习赛道~')
  })

  test('the default choice gives way to what the user taps meanwhile', async () => {
    const target = useTargetChoice()
    const done = target.chooseFirst()
    await last().answer('河南 江苏')
    const tracksOfHenan = last()
    target.chooseProvince(option('江苏'))
    await tracksOfHenan.answer('专升本')
    // The default choice has to end even though it was overtaken, else this would wait forever.
    // The track stays empty because nobody has answered for the new province.
    await done
    expect(target.draft).toMatchObject({ province: '江苏', business: '' })
  })

  test('a list that did not come can be asked for again', async () => {
    const target = useTargetChoice()
    // The failure also reaches the caller of `show`; left uncaught, it would fail the test run as
    // an unhandled rejection.
    target.show({ province: '河南', business: '高考', typeId: '物理类' }).catch(() => {})
    await last().fail()
    expect(target.businesses).toMatchObject({ hasFailed: true, isLoading: false })
    target.businesses.load()
    await last().answer('高考')
    expect(target.businesses).toMatchObject({ hasFailed: false, options: [{ value: '高考' }] })
    // Loading the tracks again also goes on to the categories, as the first attempt would have
    // done.
    await last().answer('物理类 历史类')
    expect(labels(target.categories)).toBe('物理类 历史类')
  })
})

// Each level is judged by itself. In the last case province and track are no longer offered and
// fall back to the first, yet "护理" is in the list of categories and stays.
test.each([
  ['nothing earlier: the first of each', {}, { province: '河南', business: '专升本', typeId: '英语' }],
  [
    'what is still offered stays',
    { province: '江苏', business: '义务教育', typeId: '护理' },
    { province: '江苏', business: '义务教育', compulsory: '1', typeId: '护理' },
  ],
  [
    'what is gone gives way',
    { province: '海南', business: '考研', typeId: '护理' },
    { province: '河南', business: '专升本', typeId: '护理' },
  ],
])('default choice, %s', async (_, earlier, chosen) => {
  const target = useTargetChoice({ institutionId: '7' })
  // Awaited only after the three answers, since it can't finish before them.
  const done = target.chooseFirst(earlier)
  await last().answer('河南 江苏')
  expect(last()).toMatchObject({ path: '/home/getBusiness', args: { areaId: chosen.province, institutionId: '7' } })
  await last().answer('专升本 义务教育')
  await last().answer('英语 护理')
  await done
  expect(target.draft).toMatchObject(chosen)
})

test('the track decides between grades and categories', async () => {
  const target = useTargetChoice()
  target.show({ province: '河南', business: '义务教育', compulsory: '0' })
  await last().answer('高考 义务教育')
  // The track was shown with compulsory "0", but the list that came says 1, and the question
  // follows the list.
  expect(last()).toMatchObject({ path: '/home/getDict', args: { type: '3', compulsory: '1' } })
  expect([target.categoryLabel, target.missing()]).toEqual(['年级', '请选择年级~'])
  target.chooseBusiness(option('高考'))
  expect([target.categoryLabel, target.missing({ type: '请选择类别~' })]).toEqual(['报考类别', '请选择类别~'])
})

test('where choices can be taken back, the levels below stay', async () => {
  const target = useTargetChoice({ canClear: true })
  target.show({ province: '河南', business: '高考', typeId: '物理类' })
  await last().answer('高考')
  await last().answer('物理类')
  target.chooseBusiness(option('高考'))
  // Tapping the chosen track again takes it back, and the category below it is kept.
  expect(target.draft).toMatchObject({ business: '', typeId: '物理类' })
  expect(labels(target.categories)).toBe('物理类')
  target.chooseCategory(option('物理类'))
  expect(target.draft.typeId).toBe('')
})
