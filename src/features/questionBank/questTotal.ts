import { ref } from 'vue'
import { questionApi, type QuestionTotals } from '@/common/api/question'
import { latest } from '@/common/common'

/** The user's progress in an exam category, once the service has told it. */
export function useQuestTotal() {
  const questObj = ref<Partial<QuestionTotals>>()
  const newest = latest()

  async function getQuestTotal(typeId: string, compulsory: string): Promise<void> {
    const reply = await newest(questionApi.getQuestTotal({ typeId, compulsory }))
    if (reply) questObj.value = reply.obj ?? {}
  }

  return { questObj, getQuestTotal }
}
