import type { Ref } from 'vue'
import type { UserRecord } from '@/common/api/account'
import { questionApi } from '@/common/api/question'
import { watchSignIn } from '@/common/store'
import { agreesTo, type BookHabit } from '@/features/exam/bookHabit'
import type { Answer, ExamItem } from '@/features/exam/examItem'
import { examStore, onExamEvent } from '@/features/exam/examStore'
import { asItStands } from '@/features/exam/papers'

/** "0" out of the book, "1" and "2" into it, as one of its two types. */
type Filing = '0' | '1' | '2'

interface Rule extends BookHabit {
  filing: Filing
}

export interface BookRules {
  wrong?: Rule
  right?: Rule
}

const joining = { question: '是否需要自动加入错题集~', filing: '1' } as const
export const joiningInPractice: Rule = { ...joining, flag: 'isJoinErrorDir', asked: 'firstJoinError' }
export const joiningInExam: Rule = { ...joining, flag: 'isJoinErrorDirExam', asked: 'firstJoinErrorExam' }
export const removal: Rule = {
  question: '是否需要自动移除错题集~',
  filing: '0',
  flag: 'isRemoveErrorDir',
  asked: 'firstRemoveError',
}

/** Keeps the wrong-question book in step with the user's answers and taps. */
export function useWrongBook(userInfo: Ref<Partial<UserRecord>>, rules: BookRules = {}): void {
  const exam = examStore()
  /** By question, while changes are on their way: the last of them, and what the service last accepted. */
  const changing = new Map<string, { last: Promise<unknown>; isInBook: boolean }>()

  // By id: a saved answer that comes late puts a new item in the place of the old one.
  function mark(id: string, isInBook: boolean): void {
    const item = exam.examData.find(({ exam_id }) => exam_id === id)
    if (item) Object.assign(item, { isError: isInBook ? '1' : '0', isJoinWrongBook: isInBook })
  }

  /** The item shows the change at once. A question may be put in and sorted in quick succession: the order counts. */
  async function file({ exam_id: questId, isJoinWrongBook }: ExamItem, type: Filing): Promise<void> {
    const state = changing.get(questId) ?? { last: Promise.resolve(), isInBook: isJoinWrongBook }
    changing.set(questId, state)
    mark(questId, type !== '0')
    const mine = state.last
      .then(() => questionApi.addErrorQuest({ questId, type }))
      .then(
        () => (state.isInBook = type !== '0'),
        () => {},
      )
    state.last = mine
    await mine
    if (state.last !== mine) return
    changing.delete(questId)
    mark(questId, state.isInBook)
  }

  function ruleFor({ isError }: ExamItem, correct: Answer['correct']): Rule | undefined {
    if (correct === false) return rules.wrong
    return correct === true && isError === '1' ? rules.right : undefined
  }

  onExamEvent('e-exam-paper-item-submit', async ({ paper: item, correct }) => {
    const rule = ruleFor(item, correct)
    if (rule && (await agreesTo(rule, userInfo))) await file(item, rule.filing)
  })

  // Answers that were never confirmed count now. The result is on its way, so nobody is asked, and one call goes at a time.
  onExamEvent('e-exam-paper-accepted', async () => {
    const isSameUser = watchSignIn()
    for (const item of exam.examData.filter(({ exam_id }) => exam.drafts.has(exam_id))) {
      const rule = ruleFor(item, asItStands(item, exam.drafts).correct)
      if (rule && userInfo.value[rule.flag] === '1' && isSameUser()) await file(item, rule.filing)
    }
  })

  onExamEvent('e-exam-paper-item-joinwrongbook', ({ paper: { data: item }, isJoinWrongBook, type }) => {
    if (!item.isVipQuestion) void file(item, !isJoinWrongBook ? '0' : type === 'fallibility' ? '2' : '1')
  })
}
