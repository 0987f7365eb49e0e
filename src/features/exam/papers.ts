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

type Drafts = Map<string, Answer['selected']>

/** In an exam what stands on the screen counts, confirmed or not, since the time may run out over it. */
export function asItStands(item: ExamItem, drafts: Drafts): ExamItem {
  const selected = drafts.get(item.exam_id)
  if (selected === undefined) return item
  return {
    ...item,
    ...(isAnswered({ selected }) ? toAnswer(item, selected) : { selected: undefined, correct: undefined }),
  }
}

/** The rows of a paper to hand in. The paper itself stays open: the service may refuse it. */
export function handInRows(items: ExamItem[], drafts: Drafts): HandInItem[] {
  return items.map((item) => {
    const answered = asItStands(item, drafts)
    return {
      answerStatus: JSON.stringify({ ...answered, submit: true }),
      id: item.exam_id,
      answer: answerText(answered.selected) || undefined,
      correct: answered.correct,
    }
  })
}

/** What the clock of an exam shows the given ms after its start; nothing once the time is up. */
export function secondsLeft(minutes: number, elapsed: number): number | undefined {
  // The clock ticks first a second after the start, with the whole time.
  const left = minutes * 60 + 1 - Math.round(elapsed / 1000)
  return left >= 0 ? left : undefined
}
