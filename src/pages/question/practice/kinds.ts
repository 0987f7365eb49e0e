import { questionApi } from '@/common/api/question'
import { recordAnswer } from '@/features/exam/answerOutbox'
import type { ExamType } from '@/features/exam/examConfig'
import { applySavedAnswer, type ExamItem } from '@/features/exam/examItem'
import type { PracticeQuery } from '@/features/exam/practiceQuery'
import { useChapters, usePractisedChapters } from './sources/chapters'
import { useDirectory } from './sources/directory'
import { useExam } from './sources/exam'
import { usePaper, useSingleQuestion } from './sources/paper'
import type { UseSource } from './sources/source'
import { joiningInExam, joiningInPractice, removal, type BookRules } from './wrongBook'

/** A kind of paper: its questions, what it records and what it shows. */
interface PaperKind {
  useSource: UseSource
  /** Gives a fresh item the answer that the service has sent with it. */
  restore(item: ExamItem, answerStatus?: string): ExamItem
  /** Asks for the saved answer of one question, while the whole sheet is on its way. */
  getSaved?: typeof questionApi.getQuestById

  mode: ExamType
  /** Tells the service of a confirmed answer. */
  record?(item: ExamItem, index: number, query: PracticeQuery): void
  bookRules?: BookRules
  /** The id under which a correction names the question. */
  reportedId: 'exam_id' | 'questId'

  title(given?: string): string
  emptyText: string
  swipeBack?: boolean
}

const usual = { restore: (item) => item, reportedId: 'exam_id', emptyText: '暂无题目~' } satisfies Partial<PaperKind>
const ofBank = { ...usual, getSaved: questionApi.getQuestById, title: () => '刷题模式' }
const ofExam = {
  ...usual,
  useSource: usePaper,
  getSaved: questionApi.getAiQuestById,
  title: (given?: string) => given || '考试详情',
}

const kinds: Record<NonNullable<PracticeQuery['type']>, PaperKind> = {
  practice: {
    ...ofBank,
    useSource: usePractisedChapters,
    restore: applySavedAnswer,
    mode: 'practice',
    record: (item, index) => recordAnswer(item, index, item.from_lib),
    bookRules: { wrong: joiningInPractice, right: removal },
  },
  recite: { ...ofBank, useSource: useChapters, mode: 'recite' },
  wrongBook: {
    ...ofBank,
    useSource: useDirectory,
    restore: applySavedAnswer,
    mode: 'practice',
    record(item, index, { errorId = '' }) {
      recordAnswer(item, index, `directory ${errorId}`)
      void questionApi.addErrorQuestLast({ errorId, questId: item.exam_id })
    },
    bookRules: { right: removal },
    title: (given) => given || '错题集',
  },
  singleQuestion: {
    ...usual,
    useSource: useSingleQuestion,
    mode: 'recite',
    title: () => '查看原题',
    emptyText: '原题已删除~',
    swipeBack: true,
  },
  exam: { ...ofExam, useSource: useExam, mode: 'exam', bookRules: { wrong: joiningInExam, right: removal } },
  viewExam: {
    ...ofExam,
    restore: (item, answerStatus) => ({ ...applySavedAnswer(item, answerStatus), submit: true }),
    mode: 'viewExam',
    reportedId: 'questId',
  },
}

/** A link may name any type: one that is unknown is practice. */
export const kindOf = ({ type }: PracticeQuery): PaperKind =>
  Object.entries(kinds).find(([name]) => name === type)?.[1] ?? kinds.practice
