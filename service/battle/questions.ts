import type { QuestionRecord } from '@/common/api/question'
import { isObjective, questionsOfSubject, type Question } from '../question/bank'
import { newStudy, shown } from '../question/study'
import { diceFor } from '../random'
import { subjectsOf } from '../target/target'
import type { Battle } from './seeds'

/** A battle's card has room for options, and none for a text that several questions share. */
const suitsBattle = (question: Question) => isObjective(question) && !question.materialId && question.isMember !== '1'

/** The questions of one subject, or of all in the category, that can be battled over. */
export const poolOf = (typeId: string, subjectId = ''): Question[] =>
  (subjectId ? [subjectId] : subjectsOf(typeId).map(({ id }) => id)).flatMap(questionsOfSubject).filter(suitsBattle)

/** The same for every player, whatever is in their books. */
export const asSent = (question: Question): QuestionRecord => shown(question, newStudy())

export const draw = (pool: Question[], count: number, seed = `${Math.random()}`): QuestionRecord[] =>
  diceFor(seed).some(pool, count).map(asSent)

/** Answers to a battle of the seeds, the given number of them right. */
export function inventAnswers({ id, count }: Battle, right: number): string {
  const questions = draw(
    poolOf('101').filter(({ isImg }) => isImg !== '1'),
    count,
    id,
  )
  const missed = diceFor(id).some(questions, count - right)
  const answered = questions.map((question) => {
    const correct = !missed.includes(question)
    const selected = correct ? [...question.answer] : [question.answer === 'A' ? 'B' : 'A']
    return { ...question, exam_title: question.name, submit: true, selected, correct }
  })
  return JSON.stringify(answered)
}
