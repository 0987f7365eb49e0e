import { quietly } from '@/common/api/call'
import { questionApi } from '@/common/api/question'
import { createOutbox } from '@/common/outbox'
import { store } from '@/common/store'
import type { ExamItem } from './examItem'

interface Answer {
  record: Parameters<typeof questionApi.answerQuest>[0]
  /** The chapter or directory that it was given in. */
  listId: string
}

export type WaitingAnswers = Answer['record'][]

const answersOf = createOutbox('answers', ({ record }: Answer) => questionApi.answerQuest(record, quietly))
const ownAnswers = () => answersOf(store.get('userId'))

/** Tells the service of an answer, later if need be, also when the page has been left by then. */
export function recordAnswer(item: ExamItem, index: number, listId: string): void {
  const { exam_id: questId, knowledge, subjectId, correct } = item
  const record = {
    questId,
    answerStatus: JSON.stringify(item),
    currentTimuIndex: index + 1,
    isRight: correct === true ? '1' : '0',
    knowledge,
    subjectId,
  }
  ownAnswers().add({ record, listId })
}

/** The answers of a chapter or directory that the service has yet to hear of, oldest first. */
export const waitingAnswers = (listId: string): WaitingAnswers =>
  ownAnswers()
    .entries()
    .flatMap((answer) => (answer.listId === listId ? answer.record : []))

/** Has the service clear a chapter or directory, and drops those of its answers that still wait. */
export const beginAnew = (listId: string, clear: () => Promise<unknown>): Promise<unknown> =>
  ownAnswers().clear(clear, (answer) => answer.listId === listId)
