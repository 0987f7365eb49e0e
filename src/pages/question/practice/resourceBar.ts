import { questionApi } from '@/common/api/question'
import { onceEach, showToast } from '@/common/common'
import type { ExamItem } from '@/features/exam/examItem'
import { examStore, onExamEvent } from '@/features/exam/examStore'

/** Puts questions into the resource bar and takes them out, with one call at a time for each. */
export function useResourceBar(): void {
  const exam = examStore()

  function mark(id: string, isResource: string): void {
    const item = exam.examData.find(({ exam_id }) => exam_id === id)
    if (item) item.isResource = isResource
  }

  const toggle = onceEach(
    ({ exam_id }: ExamItem) => exam_id,
    async ({ exam_id: questId, isResource }) => {
      const type = isResource === '1' ? '0' : '1'
      mark(questId, type)
      try {
        await questionApi.questResource({ questId, type })
        showToast(type === '1' ? '资源栏添加成功~' : '资源栏取消成功~')
      } catch (error) {
        mark(questId, isResource)
        throw error
      }
    },
  )
  onExamEvent('e-exam-paper-item-joinresource', ({ paper: { data } }) => data.isVipQuestion || toggle(data))
}
