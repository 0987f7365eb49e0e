import type { UserRecord } from '@/common/api/account'
import type { RankRow } from '@/common/api/question'
import { nameOf } from '../people/names'
import { avatar } from '../pictures/addresses'
import { diceFor } from '../random'
import { isObjective, questionById, rightLetters, type Question } from './bank'
import type { TakenExam } from './study'

/** Undefined for answers in words and those that are pictures: nobody judges them. */
export function isRight(question: Question | undefined, answer: string): boolean | undefined {
  if (!question) return undefined
  const isTyped = question.questType === '4' && question.isImg !== '1' && question.answerIsImg !== '1'
  if (isObjective(question)) return answer === rightLetters(question)
  return isTyped ? answer === question.answer : undefined
}

export const percent = (part: number, whole: number) => (whole ? Math.round((part / whole) * 100) : 0)

const duration = (seconds: number) => `${Math.floor(seconds / 60)}分${seconds % 60}秒`

/** What an exam has come to. Only choices and judgements count. */
export function resultOf(exam: TakenExam, user: UserRecord) {
  const objective = exam.rows.filter(({ questId }) => isObjective(questionById(questId)!))
  const right = objective.filter((row) => row.isRight).length
  const accuracy = percent(right, objective.length)
  const takers = takersOf(exam, user, accuracy)
  const rank = takers.findIndex(({ id }) => id === user.id) + 1
  return {
    right,
    sum: objective.length,
    accuracy,
    score: accuracy,
    examTime: duration(exam.time),
    rank,
    /** Percent of the others. */
    surpass: percent(takers.length - rank, takers.length - 1),
  }
}

const othersInJointExam = 44

/** All who took the exam, the best first. Nobody else takes an AI exam. */
export function takersOf(exam: TakenExam, user: UserRecord, score = resultOf(exam, user).score): RankRow[] {
  const dice = diceFor(exam.joinId)
  const others = Array.from({ length: exam.joinId ? othersInJointExam : 0 }, (_, index) => ({
    id: `${exam.joinId}${index}`,
    userName: nameOf(dice.int(0, 4419)),
    head: avatar(`${exam.joinId}${index}`),
    memberImg: '',
    score: Math.min(100, dice.int(20, 56) + dice.int(20, 48)),
    seconds: dice.int(1500, 3500),
  }))
  const own = {
    id: user.id,
    userName: user.name,
    head: user.head,
    memberImg: user.memberImg ?? '',
    score,
    seconds: exam.time,
  }
  return [...others, own]
    .sort((a, b) => b.score - a.score || a.seconds - b.seconds)
    .map(({ seconds, score, ...taker }) => ({ ...taker, score: `${score}`, examTime: duration(seconds) }))
}
