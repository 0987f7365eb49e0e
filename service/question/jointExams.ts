import type { JoinExam } from '@/common/api/question'
import { cover } from '../pictures/addresses'
import { diceFor } from '../random'
import { subjectsOf } from '../target/target'
import { timeText } from '../time'
import { questionsOfSubject, type Question } from './bank'

/** A scheduled exam: its id is made of the exam category, the month and its number in the month. */
export type JointExam = Omit<JoinExam, 'examCount'> & { typeId: string }

const month = /^\d{4}-\d{2}$/

const monthIn = (months: number) => {
  const now = new Date()
  return timeText(new Date(now.getFullYear(), now.getMonth() + months, 1).getTime()).slice(0, 7)
}

/** There are exams from half a year ago until the month after next. */
const months = () => Array.from({ length: 9 }, (_, index) => monthIn(index - 6))

const lastDay = (yearMonth: string) => new Date(Number(yearMonth.slice(0, 4)), Number(yearMonth.slice(5)), 0).getDate()

/** Two exams at the beginning of the month, and one at its end, which is always still to come. */
export function jointExamsOf(typeId: string, yearMonth: string): JointExam[] {
  if (!month.test(yearMonth) || !months().includes(yearMonth) || !subjectsOf(typeId).length) return []
  const now = timeText()
  const name = `${Number(yearMonth.slice(0, 4))}年${Number(yearMonth.slice(5))}月`
  const begin = `${yearMonth}-01`
  const end = `${yearMonth}-${lastDay(yearMonth)}`
  const early = (time: string) => (now.startsWith(begin) && now < time ? `${begin} 00:00:00` : time)
  const late = `${end} 19:00:00`

  const exams = [
    {
      name: `${name}全省大联考（模拟卷）`,
      time: early(`${begin} 09:00:00`),
      examTime: '90',
      examMaxCount: '3',
      img: cover('medal-ribbon-star', 217),
    },
    {
      name: `${name}摸底测评`,
      time: early(`${begin} 08:00:00`),
      examTime: '60',
      examMaxCount: '1',
      img: cover('clipboard-check', 160),
    },
    {
      name: `${name}月末冲刺联考`,
      time: now.startsWith(end) && now > late ? `${end} 23:59:59` : late,
      examTime: '120',
      examMaxCount: '2',
      img: cover('flag', 28),
    },
  ]
  return exams.map((exam, index) => ({
    ...exam,
    typeId,
    id: `${typeId}${yearMonth.replace('-', '')}${index + 1}`,
  }))
}

export const categoryOf = (examId: string) => examId.slice(0, -7)

export function jointExamById(id: string): JointExam | undefined {
  const [, typeId, year, monthNumber] = /^(\d{3})(\d{4})(\d{2})\d$/.exec(id) ?? []
  return typeId ? jointExamsOf(typeId, `${year}-${monthNumber}`).find((exam) => exam.id === id) : undefined
}

/** How many joint exams of a category have opened until now. */
export const examsOpenFor = (typeId: string) =>
  months()
    .flatMap((yearMonth) => jointExamsOf(typeId, yearMonth))
    .filter(({ time }) => time <= timeText()).length

/** How many questions of each type make a paper, where the subjects have them. */
const paperTypes: [type: string, count: number][] = [
  ['1', 12],
  ['2', 5],
  ['3', 5],
  ['4', 3],
  ['5', 1],
  ['6', 1],
  ['7', 1],
]

/** A joint exam's questions, the same for everybody, ordered by type. */
export function paperOf({ id, typeId }: JointExam): Question[] {
  const dice = diceFor(id)
  const questions = dice
    .some(subjectsOf(typeId).flatMap((subject) => questionsOfSubject(subject.id)))
    .filter(isForExams)
  return paperTypes.flatMap(([type, count]) => questions.filter(({ questType }) => questType === type).slice(0, count))
}

/** Nobody can answer a locked question, and a paper has no room for shared material. */
export const isForExams = ({ isMember, materialId }: Question) => isMember === '0' && !materialId

export const byType = (questions: Question[]) => questions.sort((a, b) => Number(a.questType) - Number(b.questType))
