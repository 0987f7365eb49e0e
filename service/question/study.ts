import type { LastPractice } from '@/common/api/question'
import { flag } from '../reply'
import { questionById, subjectOf, type Question } from './bank'
import { toHtml } from './notation'

interface Practised {
  questId: string
  isRight: boolean
  /** The day, "2026-03-05". */
  date: string
}

/** A question of a handed-in exam, with an id of its own. */
export interface AnsweredRow {
  id: string
  questId: string
  answerStatus: string
  answer: string
  /** Undefined for answers in words, which nobody judges. */
  isRight: boolean | undefined
}

export interface TakenExam {
  id: string
  /** Empty for an AI exam. */
  joinId: string
  examName: string
  createTime: string
  /** Seconds. */
  time: number
  rows: AnsweredRow[]
  /** "1": its answers may be looked at. */
  isShow: string
  /** The diagnostic report is there. */
  hasReport: boolean
}

/** What the question bank keeps of one user. */
export interface Study {
  /**
   * Saved answers by question. The wrong-question book has a sheet of its own: who opens it wants to answer anew, not
   * to see the wrong answer.
   */
  sheets: Record<'chapters' | 'book', Map<string, string>>
  /** Where the user is answering: the calls for single questions don't tell. */
  sheet: 'chapters' | 'book'
  /** By chapter, counted from 1. */
  positions: Map<string, number>
  /** By exam category. */
  lastPractice: Map<string, LastPractice>
  /** The kind of each question in the wrong-question book: "1" or "2". */
  wrong: Map<string, string>
  /** The wrong-question book's directories, one a subject. They stay when they are empty. */
  directories: Map<string, { name?: string; lastQuestId: string }>
  resources: Set<string>
  practised: Practised[]
  exams: TakenExam[]
  /** How often each joint exam was taken, whatever records were deleted. */
  attempts: Map<string, number>
}

export function newStudy(): Study {
  return {
    sheets: { chapters: new Map(), book: new Map() },
    sheet: 'chapters',
    positions: new Map(),
    lastPractice: new Map(),
    wrong: new Map(),
    directories: new Map(),
    resources: new Set(),
    practised: [],
    exams: [],
    attempts: new Map(),
  }
}

export function fileWrong(study: Study, questId: string, kind: string): void {
  study.wrong.set(questId, kind)
  const subjectId = subjectOf(questId)
  if (!study.directories.has(subjectId)) study.directories.set(subjectId, { lastQuestId: '' })
}

/** The questions of such ids that are about one of the subjects. */
export const questionsAmong = (ids: Iterable<string>, subjectIds: string[]): Question[] =>
  [...ids].filter((id) => subjectIds.includes(subjectOf(id))).flatMap((id) => questionById(id) ?? [])

/** A question as this user sees it. */
export const shown = (question: Question, { wrong, resources }: Study) => ({
  ...inHtml(question),
  isError: flag(wrong.has(question.id)),
  isErrorType: wrong.get(question.id) ?? '',
  isResource: flag(resources.has(question.id)),
})

const written = new WeakMap<Question, Question>()

/** With its formulas as HTML, except in an answer that is compared with what the user types. */
function inHtml(question: Question): Question {
  if (!written.has(question)) {
    const isText = question.questType === '4' ? /^(name|analysis)$/ : /^(name|analysis|option.|answer)$/
    const fields = Object.entries(question).map(([field, text]) => [field, isText.test(field) ? toHtml(text) : text])
    written.set(question, Object.fromEntries(fields))
  }
  return written.get(question)!
}
