import type { Ref } from 'vue'
import type { UserRecord } from '@/common/api/account'
import { questionApi } from '@/common/api/question'
import { userApi } from '@/common/api/user'
import { once, showToast } from '@/common/common'
import { store } from '@/common/store'
import { recordAnswer } from '@/features/exam/answerOutbox'
import type { ExamItem } from '@/features/exam/examItem'
import { onExamEvent } from '@/features/exam/examStore'
import { modal } from '@/framework'
import type { PracticeQuery, PracticeType } from './questions'
import type { useSavedAnswers } from './savedAnswers'

/** How an answer changes the wrong-question book: by itself where the user's flag says so, after asking once where not. */
interface Rule {
  flag: 'isJoinErrorDir' | 'isJoinErrorDirExam' | 'isRemoveErrorDir'
  asked: 'firstJoinError' | 'firstJoinErrorExam' | 'firstRemoveError'
  question: string
  kind: '0' | '1'
}

const joining = { question: '是否需要自动加入错题集~', kind: '1' } as const
const joinRules: Partial<Record<PracticeType, Rule>> = {
  practice: { ...joining, flag: 'isJoinErrorDir', asked: 'firstJoinError' },
  exam: { ...joining, flag: 'isJoinErrorDirExam', asked: 'firstJoinErrorExam' },
}
const removal: Rule = {
  question: '是否需要自动移除错题集~',
  kind: '0',
  flag: 'isRemoveErrorDir',
  asked: 'firstRemoveError',
}

function ruleFor(type: PracticeType, item: ExamItem, correct: ExamItem['correct']): Rule | undefined {
  if (correct === false) return joinRules[type]
  const isPractising = type === 'practice' || type === 'wrongBook' || type === 'exam'
  return correct === true && isPractising && item.isError === '1' ? removal : undefined
}

/** Tells the service what the user answers, and keeps the wrong-question book and the resource bar. */
export function useRecording(
  type: PracticeType,
  { errorId = '' }: PracticeQuery,
  userInfo: Ref<Partial<UserRecord>>,
  saved: ReturnType<typeof useSavedAnswers>,
): void {
  let lastChange: Promise<unknown> = Promise.resolve()

  /** `kind` "0" takes the question out of the book. The item shows it at once, and no longer if it is refused. */
  function changeWrongBook(item: ExamItem, kind: '0' | '1' | '2'): void {
    const { isError, isJoinWrongBook } = item
    Object.assign(item, { isError: kind === '0' ? '0' : '1', isJoinWrongBook: kind !== '0' })
    // A question may be put in and sorted in quick succession: the order counts.
    lastChange = lastChange
      .then(() => questionApi.addErrorQuest({ questId: item.exam_id, type: kind }))
      .catch(() => Object.assign(item, { isError, isJoinWrongBook }))
  }

  async function follow({ flag, asked, question, kind }: Rule, item: ExamItem): Promise<void> {
    if (userInfo.value[flag] !== '1') {
      if (userInfo.value[flag] !== '0' || store.get(asked) === '2') return
      const { confirm, cancel } = await modal({ content: question })
      if (confirm || cancel) store.set(asked, '2')
      if (!confirm) return
      await userApi.editUser({ [flag]: '1' }, { custom: { accompanies: true } })
      userInfo.value[flag] = '1'
    }
    // During an exam the item keeps to itself whether the answer was right.
    changeWrongBook(type === 'exam' ? { ...item } : item, kind)
  }

  onExamEvent('e-exam-paper-item-submit', ({ paper: item, index, correct }) => {
    saved.noteAnswer(item)
    const rule = ruleFor(type, item, correct)
    if (rule) void follow(rule, item)

    if (type !== 'practice' && type !== 'wrongBook') return
    const { exam_id: questId, knowledge, subjectId } = item
    recordAnswer({
      questId,
      answerStatus: JSON.stringify(item),
      currentTimuIndex: index + 1,
      isRight: correct === true ? '1' : '0',
      knowledge,
      subjectId,
    })
    if (type === 'wrongBook') void questionApi.addErrorQuestLast({ errorId, questId })
  })

  onExamEvent('e-exam-paper-item-joinwrongbook', ({ paper: { data: item }, isJoinWrongBook, type: kind }) => {
    if (item.isVipQuestion) return
    changeWrongBook(item, !isJoinWrongBook ? '0' : kind === 'fallibility' ? '2' : '1')
  })

  const changeResource = once(async (item: ExamItem) => {
    const { isResource } = item
    const type = isResource === '1' ? '0' : '1'
    item.isResource = type
    try {
      await questionApi.questResource({ questId: item.exam_id, type })
      showToast(type === '1' ? '资源栏添加成功~' : '资源栏取消成功~')
    } catch (error) {
      item.isResource = isResource
      throw error
    }
  })
  onExamEvent('e-exam-paper-item-joinresource', ({ paper: { data: item } }) => {
    if (!item.isVipQuestion) void changeResource(item)
  })
}
