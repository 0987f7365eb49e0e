import type { ChallengeProgress, Outcome } from '@/common/api/challenge'
import { lastLevel } from '@/common/api/challengeMap'
import { whole } from '@/common/numbers'
import { isOpen, tally, type QuizItem } from '../words/quiz'

const levelOf = (level: unknown): number => Math.min(lastLevel, Math.max(0, whole(level)))

/** Where the marker stands, 0 before level 1, and how many levels are passed. */
export function standingOf({ num, status, maxNum, maxStatus }: Partial<ChallengeProgress> = {}) {
  const [last, highest] = [levelOf(num), levelOf(maxNum)]
  const next = highest === lastLevel ? last : last + 1
  return {
    currentLevelNum: last && levelOf({ 1: next, 2: last }[String(status)]),
    successLevelNum: levelOf({ 1: highest, 2: highest - 1 }[String(maxStatus)]),
  }
}

/** How a level has ended; nothing while it goes on. An error limit of 0 is none. */
export function outcomeOf(items: QuizItem[], errorLimit: number): Outcome | undefined {
  if (errorLimit > 0 && tally(items).wrongCount >= errorLimit) return '2'
  return items.some(isOpen) ? undefined : '1'
}

/** The questions of a recorded run, from its text or from the list that an address has made of it; else none. */
export function readRun(answerStatus: unknown): QuizItem[] {
  try {
    const items: QuizItem[] = typeof answerStatus === 'string' ? JSON.parse(answerStatus) : answerStatus
    return items.filter((item) => item?.type === '1' || item?.type === '2')
  } catch {
    return []
  }
}
