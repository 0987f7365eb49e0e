/*
 * Pins the rules of the paper form: which fault is told first, which lines the prompt has, how
 * types are toggled, and that a request can be turned back into its form. The form() helper fills
 * the four fields that faultOf demands, so a case names only what it changes.
 */
import { expect, test } from 'vitest'
import { emptyForm, faultOf, promptOf, requestOf, toggleQuestionType, withStored, type PaperForm } from './paperForm'

const form = (more: Partial<PaperForm> = {}) => ({
  ...emptyForm(),
  exam: '专升本',
  subject: '语文',
  questType: '单选题',
  questNum: '10',
  ...more,
})

// The first case lacks two fields and expects the message for the exam, which fixes the order of
// the checks. The last shows that a blank exam counts as filled and that 500 questions are not too
// many.
test.each<[Partial<PaperForm>, string | undefined]>([
  [{ exam: '', subject: '' }, '请输入目标考试'],
  [{ questType: '' }, '请输入题型'],
  ...['0', '05', '-3', '2.5', ' 5'].map((questNum): [object, string] => [{ questNum }, '题数必须为大于0的正整数']),
  [{ exam: ' ', questNum: '500' }, undefined],
])('%j: %s', (more, fault) => expect(faultOf(form(more))).toBe(fault))

// [^] also matches line breaks, which a dot does not. In the first pattern 题型 follows 语文 directly,
// so an empty point must leave no line behind.
test.each<[Partial<PaperForm>, RegExp]>([
  [{}, /语文\n题型：单选题\n题数：10\n是否含答案：是\n[^]*难易程度：\n[^]*水印：是\n先展示.*（答案需包含解析）$/],
  [{ isShowAnswer: false }, /是否添加水印：是\n$/],
  [{ isShowAnalysis: false }, /是否含解析：否\n[^]*单独列出答案$/],
  [{ format: [{ value: 'A' }, { value: '' }, { value: 'B' }] }, /\n格式要求：A,B\n先/],
  [
    {
      personalization: [
        { key: '答案', value: 'A' },
        { key: '半', value: '' },
      ],
    },
    /水印：是\n答案 : A\n先/,
  ],
])('the prompt of %j', (more, prompt) => expect(promptOf(form(more))).toMatch(prompt))

test('types stand in the order of the list, and an unknown one goes with the next tap', () => {
  // 听力题 is not in questionTypes, so it drops out although another type was tapped.
  expect(toggleQuestionType('论述题/听力题', '单选题')).toBe('单选题/论述题')
  expect(toggleQuestionType('单选题/论述题', '单选题')).toBe('论述题')
})

test('a stored request is the form again, with the watermark for those who are no members', () => {
  const sent = form({ isShowWater: false, isShowPoint: false, difficulty: '难', format: [{ value: 'A4' }] })
  expect(withStored(emptyForm(), requestOf(sent), true)).toEqual(sent)
  // The stored '2' asks for no watermark, yet a non-member gets one, while fields missing from the
  // request keep the form's values.
  expect(withStored(sent, { isWater: '2' }, false)).toMatchObject({
    isShowWater: true,
    exam: '专升本',
    format: sent.format,
  })
})
