import { minutesAgo } from '../time'
import { questionsOf } from './levels'

/** A level as somebody has played it. */
export interface Run {
  id: string
  userId: string
  barrierId: string
  num: number
  status: string
  right: number
  error: number
  createTime: string
  /** As the app has sent it. Runs from before the start have none: `answersOf` makes theirs up. */
  answerStatus?: string
}

/** The record of a run whose right answers came first, then its wrong ones. */
export function answersOf({ barrierId, num, right, error }: Run): string {
  const { radioList, arrangeList } = questionsOf(barrierId, num)
  const items = [...radioList, ...arrangeList].map((question, id) => {
    const doingStatus = id < right ? '1' : id < right + error ? '2' : '0'
    const common = { id, rightIndex: question.right, doingStatus, questId: question.questId }
    if ('optionList' in question) {
      const currentChooseIndex = { 0: -1, 1: question.right, 2: (Number(question.right) + 1) % 4 }[doingStatus]
      return { ...common, type: '1', options: question.optionList, english: question.name, currentChooseIndex }
    }
    const currentInput = { 0: '', 1: question.right, 2: question.right.slice(0, -1) }[doingStatus]
    return { ...common, type: '2', english: question.right, chinese: question.name, shuffledLetters: [], currentInput }
  })
  return JSON.stringify(items)
}

/** Somebody has passed the given number of levels of the first challenge and failed the next. */
const climb = (userId: string, passed: number): Run[] =>
  Array.from({ length: passed + 1 }, (_, place) => ({
    id: `${userId}-${place + 1}`,
    userId,
    barrierId: '501',
    num: place + 1,
    ...(place < passed
      ? { status: '1', right: 8 - (place % 3), error: place % 3 }
      : { status: '2', right: 3, error: 3 }),
    createTime: minutesAgo((passed - place) * 1370 + 95),
  }))

/** The oldest run comes first. */
export const challengeSeeds = () => ({
  runs: [...climb('student', 11), ...climb('friend', 46), ...climb('member', 90)],
})
