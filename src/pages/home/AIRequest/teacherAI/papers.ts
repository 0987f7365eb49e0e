import { ref } from 'vue'
import { aiChatApi, aiStreams, type AiHistoryRow, type TeacherChatRequest } from '@/common/api/ai'
import { useHasEnded } from '@/common/mixins/ended'
import { sleep } from '@/common/timers'
import { answerType, useAnswers } from '@/features/aiAnswer/answers'
import { useTyping } from '@/features/aiAnswer/typing'
import { growingAnswer, toAiMessage, type AiChatMessage } from '@/features/aiTalk/messages'
import { useTalk } from '@/features/aiTalk/talk'

/** The teacher's prompts and the papers written to them, one at a time. `onStored` gets the last request, as JSON. */
export function usePapers(onStored: (json: string) => void) {
  const talk = useTalk<AiChatMessage, AiHistoryRow, string>({
    call: aiChatApi.getTeacherChatList,
    limit: 5,
    toMessage: (row) => toAiMessage({ ...row, type: row.type === answerType.notice ? row.type : answerType.text }),
    onFirstPage: ({ obj, data }) => obj && data?.length && onStored(obj),
  })
  const { waitFor, mayAsk, show } = useAnswers({ ...talk, addGrowing: (type) => talk.add(growingAnswer(type)).id })
  const { simulateTyping } = useTyping()

  const isBusy = ref(false)
  const isUsedUp = ref(false)
  const hasEnded = useHasEnded()

  const streamPaper = (request: TeacherChatRequest) =>
    waitFor(async (stream) => {
      const isAllowed = await mayAsk(aiChatApi.getTeacherChatCount())
      isUsedUp.value = isAllowed === false
      if (isAllowed) await stream({ path: aiStreams.paper, body: request })
    })

  /** The teacher has been told that the page may be left now, so nothing here ends with it. */
  async function orderPaper(request: TeacherChatRequest): Promise<void> {
    let typing: Promise<void> | undefined
    await waitFor(async () => {
      await sleep(1000)
      const { obj } = await aiChatApi.teacherChatMsg(request, { custom: { accompanies: hasEnded() } })
      if (!obj?.content) throw new Error('No paper')
      typing = show({ type: answerType.text, content: obj.content })
    })
    await typing
  }

  async function generate(request: TeacherChatRequest, isRealTime: boolean): Promise<void> {
    if (isBusy.value) return
    isBusy.value = true
    const prompt = talk.add({ sendType: '1', type: answerType.text, message: '' })
    const isTyped = await simulateTyping(request.question, (typed) => (prompt.message = typed))
    if (isTyped) await (isRealTime ? streamPaper : orderPaper)(request)
    isBusy.value = false
  }

  void talk.getChatList()

  return { talk, isBusy, isUsedUp, generate }
}
