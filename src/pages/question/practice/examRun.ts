import { onScopeDispose, ref } from 'vue'
import { questionApi, type ExamRecord } from '@/common/api/question'
import { calculateDuration, getDurationTime2, once, withLoading } from '@/common/common'
import type { ExamItem } from '@/features/exam/examItem'
import { examStore, onExamEvent } from '@/features/exam/examStore'
import { handInRows, secondsLeft } from '@/features/exam/papers'
import { hasModal, modal, onBackPress, onPageShow, redirectPage, usePage } from '@/framework'
import type { PracticeQuery } from './questions'

/** Takes the whole paper to the service, and the user on to the result. Gives whether it is on its way. */
function useHandIn({ title = '', joinId = '', examType = '', isExamCodeId = '' }: PracticeQuery): () => boolean {
  const exam = examStore()
  const start = Date.now()
  let isOnItsWay = false
  onBackPress(() => !isOnItsWay)

  async function send(items: ExamItem[]): Promise<ExamRecord> {
    const questList = handInRows(items, exam.drafts)
    const time = calculateDuration(start, Date.now())
    isOnItsWay = true
    try {
      const { obj } =
        examType === 'ai'
          ? await questionApi.addAiExamRecord({ name: title, time, questList })
          : await questionApi.addExamRecord({ joinId, time, questList })
      return { ...obj, examName: title } as ExamRecord
    } finally {
      isOnItsWay = false
    }
  }

  const handIn = once(async (items: ExamItem[]) => {
    const detail = await withLoading(() => send(items), '交卷中')
    items.forEach((item) => (item.submit = true))
    if (examType === 'ai') redirectPage('pages/question/simulatedExam/rank/rank', { detail, examType })
    else redirectPage('pages/question/simulatedExam/qxExamList/dataAnalysis', { detail, examType, isExamCodeId })
  })
  onExamEvent('e-exam-paper-complete', (items) => void handIn(items))
  return () => isOnItsWay
}

/**
 * An exam with its hand-in and, where it has a length, its clock. The clock is read from the time of
 * day: what the phone slept through counts. Once the time is up the paper is asked for, and again
 * whenever the user comes back to it.
 */
export function useExamRun(query: PracticeQuery) {
  const exam = examStore()
  const page = usePage()
  const isOnItsWay = useHandIn(query)
  const clock = ref('')
  const minutes = parseInt(query.examTime ?? '')
  if (isNaN(minutes)) return clock

  const start = Date.now()
  let wasAsked = false

  async function askForPaper(): Promise<void> {
    const { confirm } = await modal({ title: '系统提示', content: '考试时间结束，请交卷', showCancel: false })
    // The phone's back closes it without an answer: then the next tick asks again.
    wasAsked = confirm
    if (confirm) exam.bus.emit('e-exam-paper-exam-timeup')
  }

  function tick(): void {
    const left = secondsLeft(minutes, Date.now() - start)
    clock.value = getDurationTime2(left ?? 0)
    if (left === undefined && page.shown && !hasModal() && !wasAsked && !isOnItsWay()) void askForPaper()
  }

  const timer = setInterval(tick, 1000)
  onPageShow(() => {
    wasAsked = false
    if (clock.value) tick()
  })
  onScopeDispose(() => clearInterval(timer))
  return clock
}
