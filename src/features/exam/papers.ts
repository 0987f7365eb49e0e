import type { HandInItem } from '@/common/api/question'
import type { Answer, ExamItem } from './examItem'
import { answerText, isAnswered, toAnswer } from './judging'

/**
 * The index to begin a list at. The service tells the place of the last answer, counted from 1, and
 * may know none, or one of a longer list.
 */
export function resumeIndex(position: number | string | undefined, length: number): number {
  const index = Number(position) - 1
  return index >= 0 && index < length ? index : 0
}

/**
 * The rows of a paper to hand in. The paper itself stays open: the service may refuse it. Answers that
 * are not confirmed yet count too, since the time may run out over them.
 */
export function handInRows(items: ExamItem[], drafts: Map<string, Answer['selected']>): HandInItem[] {
  return items.map((item) => {
    const draft = drafts.get(item.exam_id)
    const answered = isAnswered({ selected: draft }) ? { ...item, ...toAnswer(item, draft!) } : item
    return {
      answerStatus: JSON.stringify({ ...answered, submit: true }),
      id: item.exam_id,
      answer: answerText(answered.selected) || undefined,
      correct: answered.correct,
    }
  })
}

/** What the clock of an exam shows so many ms after its start; nothing once the time is up. */
export function secondsLeft(minutes: number, elapsed: number): number | undefined {
  // The clock ticks first a second after the start, with the whole time.
  const left = minutes * 60 + 1 - Math.round(elapsed / 1000)
  return left >= 0 ? left : undefined
}
