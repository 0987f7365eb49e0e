/*
 * Lets a teacher order exam papers in a talk: generate() types the prompt out as a message, then
 * either streams the paper or fetches it whole, and isBusy holds off a second order until then. If
 * a paper gets lost, findPaper looks for it in the service's history, and the page's next showing
 * may repeat the search. isMissing carries that open search from one attempt to the next.
 */
import { ref } from 'vue'
import { aiChatApi, aiStreams, type AiHistoryRow, type TeacherChatRequest } from '@/common/api/ai'
import { quietly } from '@/common/api/call'
import { useHasEnded } from '@/common/mixins/ended'
import { isRefusal, tellFailure } from '@/common/request'
import { sleep } from '@/common/timers'
import { answerType, useAnswers } from '@/features/aiAnswer/answers'
import { useTyping } from '@/features/aiAnswer/typing'
import { newerThan } from '@/features/aiTalk/history'
import { growingAnswer, toAiMessage, type AiChatMessage } from '@/features/aiTalk/messages'
import { useTalk } from '@/features/aiTalk/talk'
import { onPageShow } from '@/framework'

const limit = 5

/**
 * Notices keep their type, and every other row is shown as text.
 */
const toMessage = (row: AiHistoryRow) =>
  toAiMessage({ ...row, type: row.type === answerType.notice ? row.type : answerType.text })

/** The teacher's prompts and the papers written to them, one at a time. `onStored` gets the last request, as JSON. */
export function usePapers(onStored: (json: string) => void) {
  const talk = useTalk<AiChatMessage, AiHistoryRow, string>({
    call: aiChatApi.getTeacherChatList,
    limit,
    toMessage,
    // The stored request is handed on only if the first page has rows as well.
    onFirstPage: ({ obj, data }) => obj && data?.length && onStored(obj),
  })
  const { waitFor, mayAsk, show } = useAnswers({
    ...talk,
    addGrowing: (type) => talk.add(growingAnswer(type)).id,
    findLost: findPaper,
  })
  const { simulateTyping } = useTyping()

  const isBusy = ref(false)
  const isUsedUp = ref(false)
  const hasEnded = useHasEnded()

  /** The line broke over a paper, which the service may still be writing. */
  let isMissing = false

  async function findPaper(): Promise<boolean> {
    // Set before the checks, so that an early return leaves the search open for the next time the
    // page is shown.
    isMissing = true
    if (hasEnded() || !talk.isLoaded.value) return false
    // A failed call counts as an empty page and simply finds nothing.
    const { data = [] } = await aiChatApi.getTeacherChatList({ page: 1, limit }, quietly).catch(() => ({ data: [] }))
    const newer = newerThan(talk.messages.value, data.map(toMessage).reverse())
    const paper = newer[newer.length - 1]
    // If the newest row is not an answer, the paper isn't there yet and isMissing stays set.
    if (paper?.sendType !== '2') return false
    isMissing = false
    // Finds what a broken stream has left: with the paper 'abcd', an answer 'ab' is its beginning
    // and goes, while 'abcd' itself is not shorter and stays. Empty messages must be ruled out,
    // because every text starts with ''.
    const isItsBeginning = ({ sendType, message }: AiChatMessage) =>
      sendType === '2' && !!message && message.length < paper.message.length && paper.message.startsWith(message)
    talk.messages.value.filter(isItsBeginning).forEach(({ id }) => talk.remove(id))
    newer.forEach(talk.add)
    return true
  }
  // While an order is running, the search is left alone.
  onPageShow(() => isMissing && !isBusy.value && findPaper())

  const streamPaper = (request: TeacherChatRequest) =>
    waitFor(async (stream) => {
      const isAllowed = await mayAsk(aiChatApi.getTeacherChatCount())
      // Only an explicit false means used up; another falsy result just stops the order, and a
      // later permitted one clears the flag.
      isUsedUp.value = isAllowed === false
      if (isAllowed) await stream({ path: aiStreams.paper, body: request })
    })

  /** The teacher has been told that the page may be left, so nothing here ends with it. */
  async function orderPaper(request: TeacherChatRequest): Promise<void> {
    // Kept outside the callback so that waitFor ends once the paper has come, while orderPaper
    // still lasts until it is typed out.
    let typing: Promise<void> | undefined
    await waitFor(async () => {
      await sleep(1000)
      // A refusal is told to the user here because the call itself is quiet. Every failure is
      // thrown on, so that waitFor doesn't take it for an answer.
      const { obj } = await aiChatApi.teacherChatMsg(request, quietly).catch((failure) => {
        if (isRefusal(failure)) tellFailure(failure)
        throw failure
      })
      if (!obj?.content) throw new Error('No paper')
      typing = show({ type: answerType.text, content: obj.content })
    })
    await typing
  }

  async function generate(request: TeacherChatRequest, isRealTime: boolean): Promise<void> {
    if (isBusy.value) return
    isBusy.value = true
    // Starts empty and grows as simulateTyping reports the text typed so far.
    const prompt = talk.add({ sendType: '1', type: answerType.text, message: '' })
    const isTyped = await simulateTyping(request.question, (typed) => (prompt.message = typed))
    // A whole paper is ordered even if the typing was cut short, but a stream starts only after
    // the prompt was typed to its end.
    if (!isRealTime) await orderPaper(request)
    else if (isTyped) await streamPaper(request)
    isBusy.value = false
  }

  void talk.getChatList()

  return { talk, isBusy, isUsedUp, generate }
}
