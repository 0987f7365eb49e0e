import { questionApi } from '@/common/api/question'
import { showToast } from '@/common/common'
import { examStore, onExamEvent } from '@/features/exam/examStore'

/** Puts questions into the resource bar and takes them out, with one call at a time for each. */
export function useResourceBar(): void {
  const exam = examStore()
  const changing = new Set<string>()

  function mark(id: string, isResource: string): void {
    const item = exam.examData.find(({ exam_id }) => exam_id === id)
    if (item) item.isResource = isResource
  }

  onExamEvent('e-exam-paper-item-joinresource', async ({ paper }) => {
    const { exam_id: questId, isResource, isVipQuestion } = paper.data
    if (isVipQuestion || changing.has(questId)) return
    const type = isResource === '1' ? '0' : '1'
    changing.add(questId)
    mark(questId, type)
    try {
      await questionApi.questResource({ questId, type })
      showToast(type === '1' ? '资源栏添加成功~' : '资源栏取消成功~')
    } catch (error) {
      mark(questId, isResource)
      throw error
    } finally {
      changing.delete(questId)
    }
  })
}
