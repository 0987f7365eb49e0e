import type { ApiReply } from '@/common/api/call'
import { questionApi, type QuestionRecord } from '@/common/api/question'
import { showModal } from '@/common/common'
import { useLater } from '@/common/mixins/later'
import { back } from '@/framework'
import type { UseSource } from './source'

/** A joint exam, an AI exam, or the record of one that was handed in. */
export const usePaper: UseSource = ({ ask, show, loadSheet }, query) => {
  const { jumpType, examType, joinId, recordId, subjectIds, source = '' } = query
  const later = useLater()

  async function loadFrom<Args extends Parameters<typeof questionApi.getAiQuestSheetList>[0]>(
    call: (args: Args) => Promise<ApiReply<unknown, QuestionRecord>>,
    args: Args,
  ): Promise<void> {
    const { data = [] } = await ask(call(args))
    await show(data, joinId)
    if (data.length) return void loadSheet(questionApi.getAiQuestSheetList(args))
    await ask(showModal('当前条件未抽取到题目，无法进行考试~'))
    later(back)
  }

  function load(): Promise<void> {
    if (jumpType === 'recode') {
      if (recordId) return loadFrom(questionApi.getAiQuestRecordList, { examId: recordId })
    } else if (examType === 'ai') {
      if (subjectIds) return loadFrom(questionApi.getAiQuestList, { subjectId: subjectIds, source })
    } else if (joinId) {
      return loadFrom(questionApi.getJoinExamQuestList, { joinId, recordId })
    }
    return show([])
  }

  return { load }
}

export const useSingleQuestion: UseSource = ({ ask, show }, { questionId = '' }) => ({
  async load() {
    const { obj } = await ask(questionApi.getQuestById({ id: questionId }))
    await show(obj ? [obj] : [])
  },
})
