import { diceFor } from '../random'
import { dateIn, timeText } from '../time'
import { newId } from '../world'
import { isObjective, questionsOf, type Question } from './bank'
import { jointExamsOf, paperOf, type JointExam } from './jointExams'
import { isRight } from './results'
import { fileWrong, type Study } from './study'

const typeId = '101'
const limits = '1001'

/** How many questions of a chapter each account has behind it. */
const practised: Record<string, Record<string, number>> = {
  student: { [limits]: 101, 2001: 36, 3001: 9, 4001: 22 },
  member: { [limits]: 58 },
  teacher: { [limits]: 12 },
}

interface Taken {
  monthsAgo: number
  /** The exam's place in the month. */
  place: number
  weakPoints: number
  isShow?: string
  hasReport?: boolean
}

const jointExams: Record<string, Taken[]> = {
  student: [
    { monthsAgo: 0, place: 1, weakPoints: 5 },
    { monthsAgo: 1, place: 0, weakPoints: 0, hasReport: true },
    { monthsAgo: 2, place: 2, weakPoints: 6, hasReport: true },
    { monthsAgo: 3, place: 0, weakPoints: 4, isShow: '0' },
  ],
  teacher: [{ monthsAgo: 1, place: 0, weakPoints: 6, hasReport: true }],
}

/** What an account has done before the service starts. */
export function seedStudy(userId: string, study: Study): void {
  for (const [chapterId, count] of Object.entries(practised[userId] ?? {})) practise(study, chapterId, count)
  if (study.positions.has(limits)) study.lastPractice.set(typeId, { subjectId: '1', pointId: limits })

  for (const { monthsAgo, place, ...taken } of jointExams[userId] ?? []) {
    const now = new Date()
    const month = timeText(new Date(now.getFullYear(), now.getMonth() - monthsAgo, 1).getTime()).slice(0, 7)
    takeExam(study, jointExamsOf(typeId, month)[place], taken)
  }
}

const withoutAnswer = (question: Question) => Number(question.questType) > 4 || question.isMember === '1'

/** The last two weeks: most answers are right, and what was wrong stands in the wrong-question book. */
function practise(study: Study, chapterId: string, count: number): void {
  const dice = diceFor(chapterId)
  const questions = questionsOf(chapterId).slice(0, count)
  questions.forEach((question, index) => {
    if (dice.int(1, 6) === 1) study.resources.add(question.id)
    if (withoutAnswer(question)) return
    const isRight = dice.int(1, 9) > 2
    const answer = isRight ? question.answer : wrongAnswerTo(question)
    study.sheets.chapters.set(question.id, savedAnswer(question, answer, isRight))
    study.practised.push({
      questId: question.id,
      isRight,
      date: dateIn(-Math.floor(((count - index) / count) * 14)),
    })
    if (!isRight) fileWrong(study, question.id, dice.one(['1', '1', '2']))
  })
  study.positions.set(chapterId, questions.length)
}

/** A handed-in paper with mistakes in exactly the given number of points of knowledge. */
function takeExam(
  study: Study,
  exam: JointExam,
  { weakPoints, isShow = '1', hasReport = false }: Omit<Taken, 'monthsAgo' | 'place'>,
): void {
  const paper = paperOf(exam)
  const objective = paper.filter(isObjective)
  const alike = ({ knowledge }: Question) => objective.filter((question) => question.knowledge === knowledge)
  const byCount = [...objective].sort((a, b) => alike(b).length - alike(a).length)
  const weak = [...new Set(byCount.map(({ knowledge }) => knowledge))].slice(0, weakPoints)
  // One slip in a point of knowledge that is otherwise understood leaves no weak point.
  const slips = weakPoints ? [] : objective.filter((question) => alike(question)[2] === question)
  const time = Number(exam.examTime) * 42
  const begun = Math.min(new Date(exam.time.replace(' ', 'T')).getTime() + 1800_000, Date.now() - time * 1000)
  study.attempts.set(exam.id, 1)
  study.exams.push({
    id: newId(),
    joinId: exam.id,
    examName: exam.name,
    createTime: timeText(begun + time * 1000),
    time,
    isShow,
    hasReport,
    rows: paper.map((question) => {
      const isWeak = weak.includes(question.knowledge) && alike(question).indexOf(question) !== 1
      const isWrong = isWeak || slips.includes(question)
      const answer = withoutAnswer(question) ? '' : isWrong ? wrongAnswerTo(question) : question.answer
      const judged = isRight(question, answer)
      return {
        id: newId(),
        questId: question.id,
        answer,
        answerStatus: savedAnswer(question, answer, answer ? (judged ?? 'none') : undefined),
        isRight: judged,
      }
    }),
  })
}

/** A near miss where there are options: a practised question always has an answer. */
function wrongAnswerTo({ questType, answer }: Question): string {
  if (questType === '2') return answer.slice(1)
  if (questType === '3') return answer === 'A' ? 'B' : 'A'
  return questType === '1' ? 'ABCD'['BCDA'.indexOf(answer)] : '不会'
}

/** As the app sends it: a question that was left out has no judgement. */
const savedAnswer = (question: Question, answer: string, correct?: boolean | 'none') =>
  JSON.stringify({
    exam_id: question.id,
    selected: isObjective(question) ? [...answer] : answer.replace(/<[^>]*>/g, ''),
    correct,
    submit: true,
  })
