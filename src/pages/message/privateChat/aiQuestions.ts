import { aiChatApi } from '@/common/api/ai'
import { chatMessageType } from '@/common/api/chat'
import { spokenBy, useAnswers, usePhotoPicker, type StreamAnswer } from '@/features/aiAnswer/answers'
import { isDrawing } from '@/features/aiAnswer/prompts'
import { pictureQuestion, textQuestion } from '@/features/aiAnswer/stream'
import type { Conversation } from '@/features/chat/conversation'
import { toMessage, type ChatMessage } from '@/features/chat/messages'
import type { AiModes } from './aiModes'

const { text, picture } = chatMessageType
const aiType = 2

/** Questions to an AI user go past the socket, and their answers are streamed or typed out. */
export function useAiQuestions(chat: Conversation, { isGuided, voice, nextPrefix }: AiModes) {
  function add(sendType: string, said: { type: string; content?: string }, more?: Partial<ChatMessage>): string {
    const message = { ...toMessage(said, sendType), isLocal: true, ...more }
    chat.add(message)
    return message.id
  }

  const { waitFor, mayAsk, showReply } = useAnswers({
    addGrowing: (type) => add('2', { type }, { isGrowing: true, markup: 'markdown' }),
    addWhole: ({ type, content }) => add('2', { type, content }, { isAlreadyPlay: false }),
    change: chat.change,
    remove: (id) => chat.remove((message) => message.id === id),
  })

  function ask(question: { type: string; content: string }, answer: (stream: StreamAnswer) => Promise<unknown>) {
    add('1', question)
    chat.scrollToBottom()
    return waitFor(answer)
  }

  function askText(typed: string): Promise<void> {
    if (isDrawing(typed)) {
      return ask({ type: text, content: typed }, async () =>
        showReply(await aiChatApi.getAiImg({ question: typed, aiType })),
      )
    }
    const { prefix, announced } = nextPrefix()
    const question = prefix + typed
    return ask({ type: text, content: question }, async (stream) => {
      if (voice.value) {
        showReply(await aiChatApi.sendAiChat({ ...spokenBy(voice.value), question, aiType }))
        return announced()
      }
      const isAllowed = await mayAsk(aiChatApi.getAiChatCount({ type: text }))
      if (isAllowed === false && isGuided.value) announced()
      if (isAllowed) await stream(textQuestion(question, { aiType }), announced)
    })
  }

  const pickPhoto = usePhotoPicker()

  async function askPicture(): Promise<void> {
    const path = await pickPhoto()
    if (!path) return
    await ask({ type: picture, content: path }, async (stream) => {
      if (voice.value) return showReply(await aiChatApi.sendImageChat(spokenBy(voice.value), path))
      if (await mayAsk(aiChatApi.getAiChatCount({ type: picture })))
        await stream(await pictureQuestion(path, { aiType }))
    })
  }

  return { askText, askPicture }
}
