import { ref, type Ref } from 'vue'
import { isDone } from '@/common/api/call'
import { strategyApi, type AdviceBubble, type StrategyChatRow, type StrategyOption } from '@/common/api/college'
import { generateUUID16, inTurn, once } from '@/common/common'
import { watchSignIn } from '@/common/store'
import { sleep } from '@/common/timers'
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
import type { Candidate } from './candidate'

type Bubble = Omit<AdviceBubble, 'id'>

const asking = { sendType: '1', type: '1', message: '' }
const answering = { sendType: '2', type: '1', message: '' }

/** Storing outlasts the page; the history is read only when it is over, so that the next visit finds all of it. */
const whenStored = inTurn((work: () => Promise<unknown>) => work())

/** ms before each of a plan's bubbles, so that the service's clock tells them apart. */
const gaps = [0, 500, 1000]

function store(...bubbles: Bubble[]): void {
  const isSameUser = watchSignIn()
  void whenStored(async () => {
    for (const [place, bubble] of bubbles.entries()) {
      if (place) await sleep(gaps[place])
      if (!isSameUser()) return
      const content = JSON.stringify({ id: generateUUID16(), ...bubble })
      await strategyApi.addStrategyChat({ sendType: bubble.sendType, content })
    }
  })
}

/** The conversation about a candidate's strategies and the plans that are generated from them. */
export function useStrategies(texts: Ref<AdviceTexts>) {
  const talk = useTalk<AdviceMessage, StrategyChatRow>({
    call: (args) => whenStored(async () => {}).then(() => strategyApi.getStrategyChatList(args)),
    limit: 5,
    toMessage: ({ content, createTime, lastTime }) => ({ ...readBubble(content), createTime, lastTime }),
  })
  const { typeInto, pause } = useAdviceTyping()

  /** False when the page has ended before. */
  const say = (bubble: Bubble) => typeInto(talk.add({ ...bubble, message: '' }), bubble.message)

  async function send({ name, category, score, rank }: Required<Candidate>): Promise<void> {
    const message = fillTemplate(texts.value.strategy, { typeName: category.label, name, score, rank })
    if (!(await say({ ...asking, message }))) return
    store({ ...asking, message })

    const { id } = talk.add(waitingBubble)
    if (!(await pause(1000))) return
    const reply = await strategyApi
      .getStrategy({ name, typeId: category.value, score, rank })
      .finally(() => talk.remove(id))
    if (!isDone(reply)) return
    const options = () => (reply.data ?? []).map((row, id) => ({ ...row, label: row.name, id, selected: !id }))
    const list = { sendType: '2', type: '2', img: reply.obj, message: texts.value.strategyResult }
    await say({ ...list, sortList: options() })
    store({ ...list, sortList: options() })
  }

  /** Says that no generation is left. It stands behind the conversation, and is never stored. */
  const notice = ref<AdviceMessage>()

  function showNotice(): void {
    if (notice.value) return
    notice.value = { id: generateUUID16(), ...answering }
    void typeInto(notice.value, texts.value.volunteerNum)
  }

  /** A plan that has been paid for and is still being typed. */
  let outstanding: Bubble[] = []

  function storeOutstanding(): void {
    store(...outstanding)
    outstanding = []
  }
  // An app in the background may never come back.
  onPageHide(storeOutstanding)

  const handleGeneratePlan = once(async (options: StrategyOption[] = []) => {
    const option = options.find(({ selected }) => selected)
    if (!option) return
    const { count } = await strategyApi.getUserStrategyNum()
    if (!(Number(count) >= 1)) return showNotice()
    notice.value = undefined

    const question = { ...asking, message: fillTemplate(texts.value.volunteer, { typeName: option.name }) }
    const plan = { ...answering, message: withBreakTags(option.content || ' '), img: option.img }
    const closing = { ...answering, message: texts.value.volunteerEnd }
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
    storeOutstanding()
  })

  void talk.getChatList()

  return { talk, notice, send, handleGeneratePlan }
}
