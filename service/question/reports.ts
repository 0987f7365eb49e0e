/*
 * Builds exam reports and practice statistics from what a user's study holds. Answers are grouped
 * by point of knowledge, and the groups give the weak points of a report, the bars in its pictures
 * and the practice totals. The figures of a report can be had at once, but its pictures only after
 * hasReport is set, which the control at the end does. The pictures are drawn on request from the
 * same figures and kept as SVG files, whose addresses go to the app.
 */
import type { UserRecord } from '@/common/api/account'
import type { ExamReport, questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { decline, flag } from '../reply'
import { keepFile } from '../server/files'
import { knowledgeName, questionById, subjectName, subjectOf } from './bank'
import { toSvg } from './drawings/shapes'
import { jointExamById } from './jointExams'
import { reportPages } from './reportPages'
import { percent, resultOf } from './results'
import { studyOf } from './studies'
import type { TakenExam } from './study'

/** The levels of a score, the best first, each up to a score. */
const levels = [
  {
    name: '卓越',
    scoreEnd: 100,
    content: '知识体系完整，计算又快又稳。保持现在的节奏，多做综合题，把优势留到考场上。',
  },
  {
    name: '优秀',
    scoreEnd: 89,
    content: '基础扎实，只在个别知识点上失分。把下面列出的薄弱点逐个过一遍，再上一个台阶并不难。',
  },
  {
    name: '良好',
    scoreEnd: 79,
    content: '大部分知识点已经掌握，失分集中在易混淆的概念。建议先看解析，再做同类题巩固。',
  },
  {
    name: '合格',
    scoreEnd: 69,
    content: '基础题能拿到分，中档题还不稳定。每天二十道题，先保证正确率，再提高速度。',
  },
  { name: '起步', scoreEnd: 59, content: '别着急，先回到课本把概念弄清楚，从单个知识点练起，进步会很快看得见。' },
]

/**
 * Looks only among the given user's exams, and gives undefined when the id is not there.
 */
const examById = (userId: string, id: string) => studyOf(userId).exams.find((exam) => exam.id === id)

function byKnowledge<Row extends { questId: string }>(rows: Row[]): Map<string, Row[]> {
  const points = new Map<string, Row[]>()
  // Groups stand in the order in which their first rows appear. Each question has to be in the
  // bank, or the destructuring throws.
  for (const row of rows) {
    const { knowledge } = questionById(row.questId)!
    points.set(knowledge, [...(points.get(knowledge) ?? []), row])
  }
  return points
}

/**
 * All rows of a group share their point of knowledge, so the first one names it; the group must
 * not be empty.
 */
const nameOf = ([{ questId }]: { questId: string }[]) => knowledgeName(questionById(questId)!)

/**
 * Rows without a verdict are left out, since tallyOf would count them as wrong.
 */
const judgedIn = ({ rows }: TakenExam) => rows.filter(({ isRight }) => isRight !== undefined)

const advice = [
  '先把定义和公式默写一遍，再看一道例题，盖住答案自己重做。',
  '失分多在审题。做题时圈出关键词，写完后把结果代回题目检查。',
  '建议整理两道错题，写清每一步的依据，三天后再做一次。',
  '先做基础题找回手感，连续答对五道后再做综合题。',
]

/** Points of knowledge where at most half of the answers are right. */
function weakPointsOf(exam: TakenExam) {
  // 1 right of 2 is weak, 2 of 3 is not. The score stays empty when nothing in the group was
  // answered, which keeps that apart from wrong answers. Advice goes round by place among the weak
  // points, so a fifth gets the first one again.
  return [...byKnowledge(judgedIn(exam)).values()]
    .map((answered) => ({ answered, right: answered.filter(({ isRight }) => isRight).length }))
    .filter(({ answered, right }) => right / answered.length <= 0.5)
    .map(({ answered, right }, index) => ({
      name: nameOf(answered),
      score: answered.some(({ answer }) => answer) ? `${percent(right, answered.length)}` : '',
      content: `本次考查 ${answered.length} 题，答对 ${right} 题。${advice[index % advice.length]}`,
      isShow: '1',
    }))
}

function reportOf(exam: TakenExam, user: UserRecord): ExamReport {
  const { score, accuracy, right, sum, examTime, surpass } = resultOf(exam, user)
  // Keeps the levels whose upper end the score does not pass and takes the last: 75 keeps those
  // ending at 100, 89 and 79, so the one ending at 79 is chosen. A score above 100 would find
  // none.
  const level = levels.filter(({ scoreEnd }) => score <= scoreEnd).at(-1)!
  const weakPoints = weakPointsOf(exam)
  // An empty joinId leaves joinName empty too, and the pictures then show a general title. The
  // lists go out as JSON text, and the radar needs at least three weak points.
  return {
    joinName: exam.joinId && exam.examName,
    examTime: jointExamById(exam.joinId)?.time ?? exam.createTime,
    head: user.head,
    userName: user.name,
    name: level.name,
    score: `${score}`,
    surpass: `${surpass}`,
    questRight: `${right}`,
    questSum: `${sum}`,
    accuracy: `${accuracy}`,
    time: examTime,
    content: level.content,
    isShow: '1',
    isShowRadar: flag(weakPoints.length > 2),
    knowledgeList: JSON.stringify(weakPoints),
    applyList: JSON.stringify(levels.map(({ name, scoreEnd }) => ({ name, scoreEnd: `${scoreEnd}` }))),
    questList: JSON.stringify(exam.rows.map(({ questId, answer, isRight }) => ({ questId, answer, isRight }))),
  }
}

export const reportHandlers = {
  getExamReport: ({ id }, { user }) => {
    const exam = examById(user.id, id)
    return exam ? { obj: reportOf(exam, user) } : decline('考试记录不存在~')
  },

  snedImgToAi: () => {},

  // A report goes by the id of its exam; an empty string says that it is not ready.
  checkJoinReportUser: ({ id }, { user }) => ({ obj: examById(user.id, id)?.hasReport ? id : '' }),

  getJoinReportUserImgList: async ({ id }, { user }) => {
    const exam = examById(user.id, id)
    // A missing exam and one whose report is not ready get the same reply.
    if (!exam?.hasReport) return decline('诊断报告不存在~')
    const mastery = [...byKnowledge(judgedIn(exam)).values()].map((answered) => {
      const { length, rate } = tallyOf(answered)
      return { name: nameOf(answered), count: length, rate }
    })
    // The files are kept side by side, and Promise.all still returns them in the order of the
    // pages.
    const pages = reportPages(reportOf(exam, user), mastery).map((page, index) =>
      keepFile(new File([toSvg(page)], `${index + 1}.svg`, { type: 'image/svg+xml' })),
    )
    return { data: (await Promise.all(pages)).map(({ url }) => ({ img: url })) }
  },

  getQuestTotalSubject: (period) => {
    // The set names each subject once, in the order in which they were first practised in the
    // period.
    const practised = new Set(practisedIn(period).map(({ questId }) => subjectOf(questId)))
    return { data: [...practised].map((id) => ({ id, name: subjectName(id) })) }
  },

  getQuestTotalBySubject: (period) => {
    const { length, rate } = tallyOf(practisedIn(period))
    return { obj: { sum: `${length}`, rate: `${rate}` } }
  },

  getQuestTotalKnowledge: (period) => {
    // Rates are sorted while they are numbers and become strings after that. A rate of 85 gives
    // status "1", 84 and 60 give "2", and 59 gives "3".
    const points = byKnowledge(practisedIn(period))
    return {
      data: [...points]
        .map(([, practised]) => ({ name: nameOf(practised), ...tallyOf(practised) }))
        .sort((a, b) => b.rate - a.rate)
        .map(({ name, length, rate }) => ({
          knowledgeName: name,
          count: `${length}`,
          rate: `${rate}`,
          answerStatus: rate >= 85 ? '1' : rate >= 60 ? '2' : '3',
        })),
    }
  },
} satisfies Partial<Handlers<typeof questionApi>>

type Practised = ReturnType<typeof studyOf>['practised']

/**
 * Both ends of the period are included, and an empty end or subject sets no limit. Dates are
 * compared as they stand, as text, so the bounds must be written in the same form as the stored
 * date.
 */
const practisedIn = (period: { id: string; startTime: string; endTime: string; subjectId?: string }): Practised =>
  studyOf(period.id).practised.filter(
    ({ questId, date }) =>
      (!period.startTime || date >= period.startTime) &&
      (!period.endTime || date <= period.endTime) &&
      (!period.subjectId || subjectOf(questId) === period.subjectId),
  )

/**
 * A missing isRight counts as not right, so rows of an exam have to go through judgedIn first.
 */
function tallyOf(answers: { isRight?: boolean }[]) {
  return { length: answers.length, rate: percent(answers.filter(({ isRight }) => isRight).length, answers.length) }
}

export const reportControls = {
  /** Makes the diagnostic report of a handed-in exam ready, or of all a user's exams. */
  report({ userId, id }: { userId: string; id?: string }) {
    // Without an id all exams of the user are marked. This only sets the flag; the pictures are
    // drawn when the app asks for them.
    for (const exam of studyOf(userId).exams) if (!id || exam.id === id) exam.hasReport = true
  },
}
