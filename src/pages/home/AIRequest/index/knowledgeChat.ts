/*
 * Runs one conversation with the assistant: an entry point puts the user's message into the talk
 * through ask(), then an answer callback runs under waitFor and either streams a growing answer or
 * shows a whole reply. Mode and voice from useModes decide which way a question goes and which
 * prefix its prompt gets. The stored 'isGuide' mark keeps the guided prefix from being sent again
 * until useModes removes the mark.
 */
import { ref } from 'vue'
import { aiChatApi, type AiAnswerReply, type AiHistoryRow } from '@/common/api/ai'
import { latest, onceEach } from '@/common/calls'
import { withFailureText } from '@/common/dialogs'
import { store } from '@/common/store'
import { answerType, spokenBy, useAnswers, usePhotoPicker, type StreamAnswer } from '@/features/aiAnswer/answers'
import { guidedPrefix, isDrawing, translatePrefix } from '@/features/aiAnswer/prompts'
import { pictureQuestion, textQuestion } from '@/features/aiAnswer/stream'
import { growingAnswer, toAiMessage, type AiChatMessage } from '@/features/aiTalk/messages'
import { useTalk } from '@/features/aiTalk/talk'
import { useModes } from './modes'

const { text, picture, voice: spoken } = answerType

export type KnowledgeChat = ReturnType<typeof useKnowledgeChat>

/** A correction in the codes of the other answers. */
function asAnswer({ type, content }: AiAnswerReply): AiAnswerReply {
  // Type '1' brings bare base64, so 'abc' becomes 'data:image/png;base64,abc', which an image can
  // show directly. Code '11' becomes text, and other codes pass unchanged.
  if (type === '1') return { type: picture, content: `data:image/png;base64,${content}` }
  return { type: type === '11' ? text : type, content }
}

/** The user's one running conversation with the assistant. `knowledgeStr` is asked as soon as the history stands. */
export function useKnowledgeChat(knowledgeStr: string | undefined, onAsk: () => void) {
  const modes = useModes()
  const { mode, voice } = modes

  const talk = useTalk<AiChatMessage, AiHistoryRow>({
    call: (args) => withFailureText(aiChatApi.getAiChatList(args), '获取聊天记录失败'),
    limit: 15,
    toMessage: toAiMessage,
    // This opening question goes straight to streamText, with no count check, mode prefix or deep
    // thinking; an empty or undefined knowledgeStr asks nothing.
    onFirstPage: () => knowledgeStr && ask(text, knowledgeStr, (stream) => streamText(stream, knowledgeStr, false)),
  })

  const { waitFor, mayAsk, showReply } = useAnswers({
    ...talk,
    addGrowing: (type) => talk.add(growingAnswer(type)).id,
    addWhole({ type, content }) {
      // Any type but a picture or a spoken answer adds no message here.
      if (type !== picture && type !== spoken) return
      // The label is that of the voice chosen when the answer arrives, not when the question was
      // asked.
      const teacherName = type === spoken ? voice.value?.label : undefined
      talk.add({ ...toAiMessage({ sendType: '2', type, content, teacherName }), isAlreadyPlay: false })
    },
  })

  // The question enters the talk before waitFor starts, so it stands above whatever the answer
  // callback adds.
  function ask(type: string, content: string, answer: (stream: StreamAnswer) => Promise<unknown>): Promise<void> {
    talk.add(toAiMessage({ sendType: '1', type, content }))
    onAsk()
    return waitFor(answer)
  }

  const questionList = ref<string[]>([])
  const newest = latest()

  async function suggest(messageId: string): Promise<void> {
    // A falsy result leaves the present suggestions alone, while a reply without data empties
    // them.
    const reply = await newest(aiChatApi.getAiOtherQuest({ messageId }))
    if (reply) questionList.value = reply.obj?.data ?? []
  }

  const isThink = () => mode.value === 'deepThink'
  const guidance = () => (mode.value === 'guided' && !store.get('isGuide') ? guidedPrefix : '')
  // Does nothing outside guided mode, so callers needn't check the mode first.
  const markGuided = () => mode.value === 'guided' && store.set('isGuide', '1')

  // The parameter hides the function isThink above, so in here it is a plain boolean. Suggestions
  // are fetched only after an answer without deep thinking that gave a message id, and nobody
  // waits for them.
  async function streamText(stream: StreamAnswer, question: string, isThink: boolean): Promise<void> {
    const messageId = await stream(textQuestion(question, { isThink }), markGuided)
    if (messageId && !isThink) void suggest(messageId)
  }

  /** Only a typed question shows the prefix that it is sent with. */
  function textChat(question: string, source: 'typed' | 'suggested'): Promise<void> {
    // A drawing request takes this way whatever the mode or voice, without a prefix or a count
    // check.
    if (isDrawing(question)) return ask(text, question, async () => showReply(await aiChatApi.getAiImg({ question })))
    // The prompt is fixed here, before the answer callback runs, whereas voice and isThink() are
    // read inside it. The first guided question 'Q' is sent as guidedPrefix + 'Q' and shown so if
    // typed, but as 'Q' if suggested. The translate prefix is never shown, because guidance() is
    // empty outside guided mode.
    const prompt = (mode.value === 'translate' ? translatePrefix : guidance()) + question
    return ask(text, source === 'typed' ? guidance() + question : question, async (stream) => {
      if (voice.value) {
        const reply = await aiChatApi.sendAiChat({ ...spokenBy(voice.value), question: prompt })
        markGuided()
        showReply(reply)
        if (reply.obj?.messageId) void suggest(reply.obj.messageId)
        return
      }
      // The result has more than two cases: a truthy one streams, exactly false only sets the
      // guided mark, and any other falsy one does neither.
      const isAllowed = await mayAsk(aiChatApi.getAiChatCount({ type: text }))
      if (isAllowed) await streamText(stream, prompt, isThink())
      else if (isAllowed === false) markGuided()
    })
  }

  // A suggestion stays under the finger, and a double tap would spend two of the day's questions.
  const chooseQuestion = onceEach(String, (question: string) => textChat(question, 'suggested'))

  const getTodayNews = onceEach(
    (_: number, name: string) => name,
    (type, name) => {
      // The speaker's own type is renamed to resultType, since it would otherwise overwrite the
      // type of the news in the request.
      const { type: resultType, ...speaker } = spokenBy(voice.value)
      return ask(text, name, async () => showReply(await aiChatApi.getAiToday({ type, resultType, ...speaker })))
    },
  )

  const pickPhoto = usePhotoPicker()

  async function askPhoto(answer: (path: string, stream: StreamAnswer) => Promise<void>): Promise<void> {
    // Without a stored userId the picker doesn't open, and without a path no message is added.
    const path = store.get('userId') && (await pickPhoto())
    if (path) await ask(picture, path, (stream) => answer(path, stream))
  }

  const chooseImg = () =>
    askPhoto(async (path, stream) => {
      // With a voice the reply comes whole and no count is asked for; without one the count comes
      // first and the answer is streamed.
      if (voice.value) return showReply(await aiChatApi.sendImageChat(spokenBy(voice.value), path))
      if (!(await mayAsk(aiChatApi.getAiChatCount({ type: picture })))) return
      await stream(await pictureQuestion(path, { isThink: isThink() }), markGuided)
    })

  const chooseImgEdit = () =>
    askPhoto(async (path) => {
      // A correction uses neither the mode nor the count. Its codes differ from those of other
      // answers, so asAnswer must convert them before showReply; a missing obj stays missing.
      const reply = await aiChatApi.aiCorrection(spokenBy(voice.value), path)
      showReply({ ...reply, obj: reply.obj && asAnswer(reply.obj) })
    })

  // Stands last because the first page may call ask(), which needs waitFor and the other constants
  // above to be set.
  void talk.getChatList()

  return { talk, modes, questionList, textChat, chooseQuestion, getTodayNews, chooseImg, chooseImgEdit }
}
