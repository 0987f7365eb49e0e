import type { ExamType } from './examConfig'
import type { Answer } from './examItem'
import { isAnswered } from './judging'

export type SheetMark = 'right' | 'wrong' | 'answered' | 'none'

/** How a question stands on the answer sheet. Only practice and review tell right from wrong. */
export function sheetMark(item: Answer, type: ExamType): SheetMark {
  if (item.submit && typeof item.correct === 'boolean' && (type === 'practice' || type === 'viewExam')) {
    return item.correct ? 'right' : 'wrong'
  }
  return isAnswered(item) ? 'answered' : 'none'
}

/** What nobody judges is answered, and neither right nor wrong. */
export function sheetCounts(items: Answer[]): Record<SheetMark, number> {
  const count = (matches: (item: Answer) => unknown) => items.filter(matches).length
  return {
    right: count(({ submit, correct }) => submit && correct === true),
    wrong: count(({ submit, correct }) => submit && correct === false),
    answered: count(isAnswered),
    none: count((item) => !isAnswered(item)),
  }
}
