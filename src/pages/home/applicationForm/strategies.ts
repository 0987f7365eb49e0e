import { ref, type Ref } from 'vue'
import { isDone } from '@/common/api/call'
import { strategyApi, type AdviceBubble, type StrategyChatRow, type StrategyOption } from '@/common/api/college'
import { generateUUID16, once } from '@/common/common'
import { store } from '@/common/store'
import {
  fillTemplate,
  readBubble,
  useAdviceTyping,
  waitingBubble,
  withBreakTags,
  type AdviceMessage,
  type AdviceTexts,
} from '@/features/aiTalk/advice'
import { useTalk } from '@/features/aiTalk/talk'
import { onPageHide } from '@/framework'
import { bubblesOf } from './bubbleOutbox'
import type { Candidate } from './candidate'

const bubbleOf = (sendType: string, message: string, more?: Partial<AdviceBubble>): AdviceBubble => ({
  id: generateUUID16(),
  sendType,
  type: '1',
  message,
  ...more,
})

/** ms before each of a plan's bubbles, so that the service's clock tells them apart. */
const gaps = [0, 500, 1000]

/** The conversation about a candidate's strategies and the plans that are generated from them. */
export function useStrategies(texts: Ref<AdviceTexts>) {
  // The page may hide, and have a plan to store, because the sign-in has ended.
  const unstored = bubblesOf(store.get('userId'))
  const talk = useTalk<AdviceMessage, StrategyChatRow>({
    call: strategyApi.getStrategyChatList,
    limit: 5,
    toMessage: ({ content, createTime, lastTime }) => ({ ...readBubble(content), createTime, lastTime }),
  })

  function keep(...bubbles: AdviceBubble[]): void {
    for (const [place, bubble] of bubbles.entries()) {
      unstored.add({ sendType: bubble.sendType, content: JSON.stringify(bubble) }, gaps[place])
    }
  }

  const { typeInto, pause } = useAdviceTyping()

  /** False when the page has ended before. */
  const say = (bubble: AdviceBubble) => typeInto(talk.add({ ...bubble, message: '' }), bubble.message)

  async function send({ name, category, score, rank }: Required<Candidate>): Promise<void> {
    const question = bubbleOf('1', fillTemplate(texts.value.strategy, { typeName: category.label, name, score, rank }))
    if (!(await say(question))) return
    keep(question)

    const { id } = talk.add(waitingBubble)
    if (!(await pause(1000))) return
    const reply = await strategyApi
      .getStrategy({ name, typeId: category.value, score, rank })
      .finally(() => talk.remove(id))
    if (!isDone(reply)) return
    const options = () => (reply.data ?? []).map((row, id) => ({ ...row, label: row.name, id, selected: !id }))
    const list = bubbleOf('2', texts.value.strategyResult, { type: '2', img: reply.obj })
    await say({ ...list, sortList: options() })
    keep({ ...list, sortList: options() })
  }

  /** Says that no generation is left. It stands behind the conversation, and is never stored. */
  const notice = ref<AdviceMessage>()

  function showNotice(): void {
    if (notice.value) return
    notice.value = bubbleOf('2', '')
    void typeInto(notice.value, texts.value.volunteerNum)
  }

  /** A plan that has been paid for and is still being typed. */
  let outstanding: AdviceBubble[] = []

  function keepOutstanding(): void {
    keep(...outstanding)
    outstanding = []
  }
  // An app in the background may never come back.
  onPageHide(keepOutstanding)

  const handleGeneratePlan = once(async (options: StrategyOption[] = []) => {
    const option = options.find(({ selected }) => selected)
    if (!option) return
    const { count } = await strategyApi.getUserStrategyNum()
    if (!(Number(count) >= 1)) return showNotice()
    notice.value = undefined

    const question = bubbleOf('1', fillTemplate(texts.value.volunteer, { typeName: option.name }))
    const plan = bubbleOf('2', withBreakTags(option.content || ' '), { img: option.img })
    const closing = bubbleOf('2', texts.value.volunteerEnd)
    if (!(await say(question))) return
    void strategyApi.deleteUserStrategyNum()
    outstanding = [question, { ...plan, isTypingComplete: true }, closing]

    // Once the page has ended, each of these steps is over at once.
    const { id } = talk.add(waitingBubble)
    await pause(1000)
    talk.remove(id)
    await say(plan)
    await pause(500)
    await say(closing)
    keepOutstanding()
  })

  // A history that is asked for now may lack what is stored while it is on its way.
  for (const { content } of unstored.entries()) talk.add(readBubble(content))
  void talk.getChatList()

  return { talk, notice, send, handleGeneratePlan }
}
