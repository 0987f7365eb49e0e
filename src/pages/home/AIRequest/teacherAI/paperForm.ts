/*
 * Turns the form for an exam paper into a request and back, as plain data without calls or shared
 * state. requestOf sends the prompt from promptOf along with the single fields, and withStored
 * rebuilds the form from those fields, not from the prompt, so a new field has to be added to
 * both. Neither promptOf nor requestOf checks the form; faultOf has to be asked beforehand.
 */
import type { TeacherChatRequest } from '@/common/api/ai'

export const questionTypes = ['单选题', '多选题', '判断题', '填空题', '简答题', '计算题', '论述题']

/**
 * A function rather than a constant, so that each form has its own arrays of rows.
 */
export const emptyForm = () => ({
  exam: '',
  subject: '',
  questType: '',
  questNum: '',
  point: '',
  source: '',
  isShowAnswer: true,
  isShowAnalysis: true,
  isShowSeparate: true,
  isShowPoint: true,
  isShowDetail: true,
  isShowWater: true,
  format: [{ value: '' }],
  difficulty: '',
  personalization: [{ key: '', value: '' }],
})

export type PaperForm = ReturnType<typeof emptyForm>

/** The chosen types with one more or one less, in the order of the list. */
export function toggleQuestionType(questType: string, tapped: string): string {
  const chosen = questType.split('/')
  // The !== keeps a type that is either chosen or tapped, but not both: with '单选题/论述题' and a tap
  // on 单选题, that one gives true !== true and goes, while 论述题 gives true !== false and stays. An
  // empty questType splits into [''], which matches no type.
  return questionTypes.filter((type) => chosen.includes(type) !== (type === tapped)).join('/')
}

/** What the teacher is told of the first field that is amiss. */
export function faultOf({ exam, subject, questType, questNum }: PaperForm): string | undefined {
  // The checks run in this order and only look for empty strings, so a space passes.
  if (!exam) return '请输入目标考试'
  if (!subject) return '请输入考试科目'
  if (!questType) return '请输入题型'
  if (!questNum) return '请输入题数'
  // The first digit must be 1 to 9, which rejects '0', '05', signs, decimals and spaces; there is
  // no upper limit.
  return /^[1-9]\d*$/.test(questNum) ? undefined : '题数必须为大于0的正整数'
}

export function promptOf(form: PaperForm): string {
  const yes = (isOn: boolean) => (isOn ? '是' : '否')
  const formats = form.format.map(({ value }) => value).filter(Boolean)
  // A wish counts only with both its key and its value filled in.
  const wishes = form.personalization.filter(({ key, value }) => key && value)
  // Optional parts give '' or 0 when unused and are filtered out below. The other lines have a
  // label and so stay even without a value, as 难易程度 does.
  const lines = [
    '请根据以下要素出一套试卷：',
    `目标考试：${form.exam}`,
    `考试科目：${form.subject}`,
    form.point && `知识点/篇章：${form.point}`,
    `题型：${form.questType}`,
    `题数：${form.questNum}`,
    form.source && `题目来源：${form.source}`,
    `是否含答案：${yes(form.isShowAnswer)}`,
    `是否含解析：${yes(form.isShowAnalysis)}`,
    `是否标注知识点：${yes(form.isShowPoint)}`,
    `难易程度：${form.difficulty}`,
    `是否详细解析（逐一选项分析）：${yes(form.isShowDetail)}`,
    `是否添加水印：${yes(form.isShowWater)}`,
    formats.length && `格式要求：${formats.join(',')}`,
    wishes.map(({ key, value }) => `${key} : ${value}`).join(','),
  ]
  const order = `先展示所有题目，所有题目结束后单独列出答案${form.isShowAnalysis ? '（答案需包含解析）' : ''}`
  // The closing instruction needs both the answers and their separate listing. Without it the
  // prompt still ends with a line break.
  return `${lines.filter(Boolean).join('\n')}\n${form.isShowAnswer && form.isShowSeparate ? order : ''}`
}

export function requestOf(form: PaperForm): TeacherChatRequest {
  const flag = (isOn: boolean) => (isOn ? '1' : '2')
  // Rows are copied one by one, so later edits in the form don't change a request already made.
  return {
    question: promptOf(form),
    exam: form.exam,
    subject: form.subject,
    point: form.point,
    questType: form.questType,
    questNum: form.questNum,
    isAnswer: flag(form.isShowAnswer),
    isAnalysis: flag(form.isShowAnalysis),
    isPoint: flag(form.isShowPoint),
    isWater: flag(form.isShowWater),
    isSeparate: flag(form.isShowSeparate),
    format: form.format.map((row) => ({ ...row })),
    difficulty: form.difficulty,
    personalization: form.personalization.map((row) => ({ ...row })),
    isDetail: flag(form.isShowDetail),
    source: form.source,
  }
}

/** The form as a stored request has it. Texts and rows that the request lacks stay. */
export function withStored(form: PaperForm, stored: Partial<TeacherChatRequest>, isMember: boolean): PaperForm {
  // An empty list counts as missing, so the form keeps its own rows to fill in.
  const rows = <Row>(kept: Row[] | undefined, own: Row[]) => (Array.isArray(kept) && kept.length ? kept : own)
  // With ?? a stored empty text replaces the form's, but with || an empty questType does not. A
  // flag missing from the request turns off, as undefined is not '1'; only the watermark is forced
  // on for non-members. A questNum stored as the number 10 becomes '10', which the form expects.
  return {
    exam: stored.exam ?? form.exam,
    subject: stored.subject ?? form.subject,
    questType: stored.questType || form.questType,
    questNum: String(stored.questNum ?? form.questNum),
    point: stored.point ?? form.point,
    source: stored.source ?? form.source,
    isShowAnswer: stored.isAnswer === '1',
    isShowAnalysis: stored.isAnalysis === '1',
    isShowSeparate: stored.isSeparate === '1',
    isShowPoint: stored.isPoint === '1',
    isShowDetail: stored.isDetail === '1',
    isShowWater: !isMember || stored.isWater === '1',
    format: rows(stored.format, form.format),
    difficulty: stored.difficulty ?? form.difficulty,
    personalization: rows(stored.personalization, form.personalization),
  }
}
