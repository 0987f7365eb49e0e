import { nextTick, onScopeDispose, ref, shallowRef } from 'vue'
import type { QuestionRecord } from '@/common/api/question'
import type { WaitingAnswers } from '@/features/exam/answerOutbox'
import { toExamItem, type ExamItem } from '@/features/exam/examItem'
import { examStore } from '@/features/exam/examStore'
import { isMemberHere } from '@/features/exam/membership'
import { resumeIndex } from '@/features/exam/papers'
import type { SavedAnswers } from './savedAnswers'

/** Ends a load whose questions nobody wants any more. */
class Outdated extends Error {}

export type QuestionList = ReturnType<typeof useQuestionList>

/** The questions on the page, and the one load that counts: the newest. */
export function useQuestionList(saved: SavedAnswers, restore: (item: ExamItem, answerStatus?: string) => ExamItem) {
  const exam = examStore()
  /** As the exam is to begin with; absent while it loads. */
  const examData = shallowRef<ExamItem[]>()
  const hasFailed = ref(false)

  let loads = 0
  let lastLoad = async () => {}
  onScopeDispose(() => loads++)

  /** Waits for a step of a load. A load that another has followed, or whose page was left, goes no further. */
  function ask<Reply>(question: Promise<Reply>): Promise<Reply> {
    const mine = loads
    return question.finally(() => {
      if (mine !== loads) throw new Outdated()
    })
  }

  async function run(load: () => Promise<void>): Promise<void> {
    loads++
    lastLoad = load
    examData.value = undefined
    hasFailed.value = false
    saved.forget()
    try {
      await load()
    } catch (error) {
      if (error instanceof Outdated) return
      hasFailed.value = true
      throw error
    }
  }

  /** What is for members only comes locked. The user may become one while it lies open. */
  function openLocks(): void {
    if (isMemberHere()) for (const item of exam.examData) item.isVipQuestion = false
  }

  /** `waiting` are answers that the service may not have known when it was asked for the questions. */
  async function begin(items: ExamItem[], index: number, waiting: WaitingAnswers = []): Promise<void> {
    examData.value = items
    if (!items.length) return
    await ask(nextTick())
    openLocks()
    saved.applyWaiting(waiting)
    exam.bus.emit('sv-exam-start', index)
    void saved.loadSingle(exam.current!)
  }

  /** `from` names the chapter, exam or directory; `position` is the place of the last answer, counted from 1. */
  function show(records: QuestionRecord[], from?: string, position?: number, waiting?: WaitingAnswers): Promise<void> {
    const items = records.map((record) => restore(toExamItem(record, { from }), record.answerStatus))
    return begin(items, resumeIndex(position, records.length), waiting)
  }

  const retry = () => run(lastLoad)
  return { examData, hasFailed, ask, run, begin, show, openLocks, loadSheet: saved.loadSheet, retry }
}
