import { onScopeDispose, ref } from 'vue'
import { questionApi, type ExamRecord } from '@/common/api/question'
import { calculateDuration, getDurationTime2, once, withLoading } from '@/common/common'
import { examStore, onExamEvent } from '@/features/exam/examStore'
import { handInRows, secondsLeft } from '@/features/exam/papers'
import { modal, onPageShow, redirectPage, usePage } from '@/framework'
import type { PracticeQuery } from './questions'

/**
 * The clock of an exam, read from the time of day: what the phone slept through counts. Once the time
 * is up the paper is asked for, and again whenever the user returns to it.
 */
export function useExamClock(examTime = '') {
  const exam = examStore()
  const page = usePage()
  const clock = ref('')
  const minutes = parseInt(examTime)
  if (isNaN(minutes)) return clock

  const start = Date.now()
  let isAsking = false
  let isOpen = true

  async function askForPaper(): Promise<void> {
    if (isAsking || !page.shown) return
    isAsking = true
    let isAgreed = false
    // The phone's back closes a dialog without an answer.
    while (!isAgreed && isOpen) {
      const answer = await modal({ title: '系统提示', content: '考试时间结束，请交卷', showCancel: false })
      isAgreed = answer.confirm
    }
    isAsking = false
    if (isOpen) exam.bus.emit('e-exam-paper-exam-timeup')
  }

  function tick(): void {
    const left = secondsLeft(minutes, Date.now() - start)
    clock.value = getDurationTime2(left ?? 0)
    if (left !== undefined) return
    clearInterval(timer)
    void askForPaper()
  }

  const timer = setInterval(tick, 1000)
  onPageShow(() => clock.value && tick())
  onScopeDispose(() => {
    isOpen = false
    clearInterval(timer)
  })
  return clock
}

/** Takes the whole paper to the service, and the user on to the result. */
export function useHandIn({ title = '', joinId = '', examType = '', isExamCodeId = '' }: PracticeQuery): void {
  const start = Date.now()

  const handIn = once(async (questList: ReturnType<typeof handInRows>) => {
    const time = calculateDuration(start, Date.now())
    const { obj } = await withLoading(
      () =>
        examType === 'ai'
          ? questionApi.addAiExamRecord({ name: title, time, questList })
          : questionApi.addExamRecord({ joinId, time, questList }),
      '交卷中',
    )
    const detail = { ...obj, examName: title } as ExamRecord
    if (examType === 'ai') redirectPage('pages/question/simulatedExam/rank/rank', { detail, examType })
    else redirectPage('pages/question/simulatedExam/qxExamList/dataAnalysis', { detail, examType, isExamCodeId })
  })
  onExamEvent('e-exam-paper-complete', async (items) => {
    await handIn(handInRows(items))
    items.forEach((item) => (item.submit = true))
  })
}
