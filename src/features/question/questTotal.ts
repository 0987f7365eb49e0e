import { ref } from 'vue'
import { questionApi, type QuestionTotals } from '@/common/api/question'
import { latest } from '@/common/common'

const none: QuestionTotals = { questNow: '0', questCount: '0', examNow: '0', examCount: '0', resourceCount: '0', errorCount: '0' }

/** The user's progress in an exam category. */
export function useQuestTotal() {
  const questObj = ref<Partial<QuestionTotals>>(none)
  const newest = latest()

  async function getQuestTotal(typeId: string, compulsory: string): Promise<void> {
    const reply = await newest(questionApi.getQuestTotal({ typeId, compulsory }))
    if (reply) questObj.value = reply.obj ?? {}
  }

  return { questObj, getQuestTotal }
}
