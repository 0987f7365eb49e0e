import { onScopeDispose } from 'vue'
import { aiChatApi, type AiAnswerReply } from '@/common/api/ai'
import { isDone, type ApiReply } from '@/common/api/call'
import { chatMessageType } from '@/common/api/chat'
import { CallFailure } from '@/common/request'
import type { Choice } from '@/common/store'
import { allowanceNotice, isDrawing } from '@/features/aiAnswer/prompts'
import { pictureQuestion, textQuestion, useAnswerStream, type StreamedQuestion } from '@/features/aiAnswer/stream'
import { useTyping } from '@/features/aiAnswer/typing'
import type { Conversation } from '@/features/chat/conversation'
import { toMessage, type ChatMessage } from '@/features/chat/messages'
import { toast } from '@/framework'
import { chooseImages, releaseFile } from '@/platform/files'
import type { AiModes } from './aiModes'

const { text, picture, notice } = chatMessageType
const aiType = 2

const spokenBy = ({ value, label }: Choice) => ({ type: '3', voice: value, teacherName: label })
const tellFailure = () => toast('请求失败，请重试')

/** Questions to an AI user go past the socket, and their answers are streamed or typed out. */
export function useAiQuestions(chat: Conversation, { isGuided, voice, nextPrefix }: AiModes) {
  const { streamAnswer } = useAnswerStream()
  const { simulateTyping } = useTyping()

  function add(sendType: string, said: { type: string; content?: string }, more?: Partial<ChatMessage>): string {
    const message = { ...toMessage(said, sendType), isLocal: true, ...more }
    chat.add(message)
    return message.id
  }

  /** Shows dots for as long as it is empty. */
  const addGrowing = (type: string = text) => add('2', { type }, { isGrowing: true, markup: 'markdown' })

  /** Shows a question, and dots until the answer begins or has failed. */
  async function ask(question: { type: string; content: string }, answer: (stopWaiting: () => void) => Promise<void>) {
    chat.remove(({ isGrowing, message }) => !!isGrowing && !message)
    add('1', question)
    const waitingId = addGrowing()
    const stopWaiting = () => chat.remove(({ id }) => id === waitingId)
    chat.scrollToBottom()
    try {
      await answer(stopWaiting)
    } catch (failure) {
      if (!(failure instanceof CallFailure && failure.data)) tellFailure()
    } finally {
      stopWaiting()
    }
  }

  async function show({ type, content }: Pick<AiAnswerReply, 'type' | 'content'>): Promise<void> {
    if (type !== text && type !== notice) return void add('2', { type, content }, { isAlreadyPlay: false })
    const id = addGrowing(type)
    await simulateTyping(content, (message) => chat.change(id, { message }))
    chat.change(id, { isGrowing: false })
  }

  function showReply(reply: ApiReply<AiAnswerReply>): void {
    if (isDone(reply) && reply.obj) void show(reply.obj)
    else toast(reply.msg || '请求失败，请重试')
  }

  /** Nothing when the service could not be asked, which the user has been told. */
  async function mayAsk(type: string): Promise<boolean | undefined> {
    const reply = await aiChatApi.getAiChatCount({ type }).catch(() => undefined)
    const isAllowed = reply && String(reply.obj) === '1'
    if (isAllowed === false) void show({ type: notice, content: allowanceNotice })
    return isAllowed
  }

  async function stream(question: StreamedQuestion, onOpen: () => void): Promise<void> {
    let answerId = ''
    const outcome = await streamAnswer(question, {
      onOpen() {
        onOpen()
        answerId = addGrowing()
      },
      onGrow: ({ text: message }) => chat.change(answerId, { message }),
    })
    chat.change(answerId, { isGrowing: false })
    chat.remove(({ id, message }) => id === answerId && !message)
    if (outcome === 'failed') tellFailure()
  }

  function askText(typed: string): Promise<void> {
    if (isDrawing(typed)) {
      return ask({ type: text, content: typed }, async () =>
        showReply(await aiChatApi.getAiImg({ question: typed, aiType })),
      )
    }
    const { prefix, announced } = nextPrefix()
    const question = prefix + typed
    return ask({ type: text, content: question }, async (stopWaiting) => {
      if (voice.value) {
        showReply(await aiChatApi.sendAiChat({ ...spokenBy(voice.value), question, aiType }))
        return announced()
      }
      const isAllowed = await mayAsk('1')
      if (isAllowed === false && isGuided.value) announced()
      if (!isAllowed) return
      await stream(textQuestion(question, { aiType }), () => {
        stopWaiting()
        announced()
      })
    })
  }

  const pickedPaths: string[] = []
  onScopeDispose(() => pickedPaths.forEach(releaseFile))

  async function askPicture(): Promise<void> {
    const [picked] = await chooseImages({ count: 1, sourceType: ['album', 'camera'] })
    if (!picked) return
    const { path } = picked
    pickedPaths.push(path)
    await ask({ type: picture, content: path }, async (stopWaiting) => {
      if (voice.value) showReply(await aiChatApi.sendImageChat(spokenBy(voice.value), path))
      else if (await mayAsk('2')) await stream(await pictureQuestion(path, { aiType }), stopWaiting)
    })
  }

  return { askText, askPicture }
}
