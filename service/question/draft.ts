import type { QuestionType } from '@/common/api/question'
import type { Dice } from '../random'

/** A question as it is written, before it has its place in a chapter. Texts that begin with "/zembrit/" are pictures. */
export interface Draft {
  type: QuestionType
  name: string
  /** The right options, or the one answer. */
  right: string[]
  wrong: string[]
  analysis: string
  /** All options in their order, where `right` holds their letters. */
  options?: string[]
}

/** Questions about the same text or picture, which stay together, or a question alone. */
export interface Group {
  /** A plain text, or a picture. */
  material?: string
  drafts: Draft[]
}

/** Makes questions of one kind with ever other numbers and words. */
export type Family = (dice: Dice) => Draft | Group

/** Written questions as one text, or a family. */
export type Source = string | Family

/** Where mistakes come to the right result or to the same one, numbers near it fill the options. */
export function single(name: string, right: string | number, wrong: (string | number)[], analysis = ''): Draft {
  const value = Number(signed(right).replace('−', '-'))
  const near = Number.isNaN(value) ? [] : [value + 1, value - 1, value + 2].map(signed)
  const others = new Set([...wrong.map(signed), ...near])
  others.delete(signed(right))
  return { type: '1', name, right: [signed(right)], wrong: [...others].slice(0, 3), analysis }
}

/** With the sign that is used in print. */
const signed = (value: string | number) => (typeof value === 'number' ? String(value).replace('-', '−') : value)

export const several = (name: string, right: string[], wrong: string[], analysis = ''): Draft => ({
  type: '2',
  name,
  right,
  wrong,
  analysis,
})

export const judge = (name: string, isTrue: boolean, analysis = ''): Draft => ({
  type: '3',
  name,
  right: [isTrue ? '正确' : '错误'],
  wrong: [isTrue ? '错误' : '正确'],
  analysis,
})

/** As somebody typed it, with all its faults. */
export const typed = (type: QuestionType, name: string, options: string[], letters: string, analysis = ''): Draft => ({
  type,
  name,
  options,
  right: [letters],
  wrong: [],
  analysis,
})

const withAnswer =
  (type: QuestionType) =>
  (name: string, answer: string | number, analysis = ''): Draft => ({
    type,
    name,
    right: [String(answer)],
    wrong: [],
    analysis,
  })

export const blank = withAnswer('4')
export const short = withAnswer('5')
export const sum = withAnswer('6')

const kinds = { 简答: short, 计算: sum, 论述: withAnswer('7') }

/**
 * Reads written questions, with an empty line between them:
 *
 *   The question; an answer in words is announced by "简答：", "计算：" or "论述：".
 *   + a right option
 *   - a wrong option
 *   = the answer, where there are no options: 对 or 错 for a judgement
 *   > the explanation
 *
 * A line without a sign goes on with what stands above it. A text that begins with "@ " is about the material there.
 */
export function readDrafts(text: string): Group[] {
  const blocks = text.trim().split(/\n\s*\n/)
  if (!blocks[0].startsWith('@ ')) return blocks.map((block) => ({ drafts: [readDraft(block)] }))
  return [{ material: blocks[0].slice(2).replace(/\n\s*/g, '\n'), drafts: blocks.slice(1).map(readDraft) }]
}

function readDraft(block: string): Draft {
  const parts = block.trim().split(/\n\s*(?=[+=>-] )/)
  const [name, ...rest] = parts.map((part) => part.replace(/\n\s*/g, '<br>'))
  const after = (sign: string) => rest.filter((part) => part[0] === sign).map((part) => part.slice(2))
  const [right, wrong, [answer], [analysis = '']] = ['+', '-', '=', '>'].map(after)

  if (right.length > 1) return several(name, right, wrong, analysis)
  if (right.length) return single(name, right[0], wrong, analysis)
  if (answer === '对' || answer === '错') return judge(name, answer === '对', analysis)
  const [, kind, question] = /^(简答|计算|论述)：(.*)$/.exec(name) ?? []
  return kind ? kinds[kind as keyof typeof kinds](question, answer, analysis) : blank(name, answer, analysis)
}
