import { onScopeDispose } from 'vue'
import type { AiAnswerReply, SpokenArgs } from '@/common/api/ai'
import { isDone, type ApiReply } from '@/common/api/call'
import { useHasEnded } from '@/common/mixins/ended'
import { choosePhoto } from '@/common/photos'
import { isRefusal } from '@/common/request'
import type { Choice } from '@/common/store'
import { toast } from '@/framework'
import { releaseFile } from '@/platform/files'
import { allowanceNotice } from './prompts'
import { useAnswerStream, type StreamedQuestion } from './stream'
import { useTyping } from './typing'

export const answerType = { text: '1', picture: '2', voice: '3', notice: '4' }

/** The list of messages that answers appear in. */
export interface AnswerBoard {
  /** Adds an answer that has yet to get its text, and shows dots until then. Gives its id. */
  addGrowing(type: string): string
  /** Adds a picture or a voice. */
  addWhole?(answer: AiAnswerReply): void
  change(id: string, change: { message?: string; think?: string; isGrowing?: boolean }): void
  remove(id: string): void
  /** After a broken line: true when the service has finished the answer all the same, and it stands on the board. */
  findLost?(): Promise<boolean>
}

/** Streams the answer to a question. Gives the service's id of it, when it has come to its end. */
export type StreamAnswer = (question: StreamedQuestion, onOpen?: () => void) => Promise<string | undefined>

/** Without a voice the answer is to be a written one. */
export const spokenBy = (voice?: Choice): SpokenArgs => ({
  type: voice ? answerType.voice : answerType.text,
  voice: voice?.value ?? '',
  teacherName: voice?.label ?? '',
})

/** The way of the AI's answers onto a page: dots first, then a stream, a typed text or a failure. */
export function useAnswers(board: AnswerBoard) {
  const { streamAnswer } = useAnswerStream()
  const { simulateTyping } = useTyping()
  const hasEnded = useHasEnded()

  const tellFailure = (text?: string) => hasEnded() || toast(text || '请求失败，请重试')

  const tellUnlessFound = async () => (await board.findLost?.()) || tellFailure()

  /** Settles when all of the answer stands. */
  async function show(answer: AiAnswerReply): Promise<void> {
    if (answer.type !== answerType.text && answer.type !== answerType.notice) return board.addWhole?.(answer)
    const id = board.addGrowing(answer.type)
    await simulateTyping(answer.content, (message) => board.change(id, { message }))
    board.change(id, { isGrowing: false })
  }

  function showReply(reply: ApiReply<AiAnswerReply>): void {
    if (isDone(reply) && reply.obj) void show(reply.obj)
    else tellFailure(reply.msg)
  }

  /** Nothing when the service could not be asked, which the user has been told. */
  async function mayAsk(allowance: Promise<ApiReply<string>>): Promise<boolean | undefined> {
    const reply = await allowance.catch(() => undefined)
    const isAllowed = reply && String(reply.obj) === '1'
    if (isAllowed === false) void show({ type: answerType.notice, content: allowanceNotice })
    return isAllowed
  }

  async function stream(question: StreamedQuestion, onOpen: () => void): Promise<string | undefined> {
    let id = ''
    let last = { text: '', think: '', messageId: '' }
    const outcome = await streamAnswer(question, {
      onOpen() {
        onOpen()
        id = board.addGrowing(answerType.text)
      },
      onGrow(answer) {
        last = answer
        board.change(id, { message: answer.text.trimStart(), think: answer.think })
      },
    })
    if (last.text || last.think) board.change(id, { isGrowing: false })
    else board.remove(id)
    if (outcome === 'failed') await tellUnlessFound()
    return outcome === 'finished' ? last.messageId : undefined
  }

  let waitingId = ''
  let asked = 0
  let streamed = 0

  /** Shows dots until the answer begins or has failed, or the next question is asked. */
  async function waitFor(answer: (stream: StreamAnswer) => Promise<unknown>): Promise<void> {
    board.remove(waitingId)
    const id = (waitingId = board.addGrowing(answerType.text))
    const order = ++asked
    try {
      await answer(async (question, onOpen) => {
        // A question that was held up doesn't cut off the answer to a later one.
        if (order < streamed) return undefined
        streamed = order
        return stream(question, () => {
          board.remove(id)
          onOpen?.()
        })
      })
    } catch (failure) {
      if (!isRefusal(failure)) await tellUnlessFound()
    } finally {
      board.remove(id)
    }
  }

  return { waitFor, mayAsk, show, showReply }
}

/** Gives a function that lets the user pick a photo to ask about. Its path holds as long as the page. */
export function usePhotoPicker(): () => Promise<string | undefined> {
  const paths: string[] = []
  onScopeDispose(() => paths.forEach(releaseFile))
  return async () => {
    const picked = await choosePhoto()
    if (picked) paths.push(picked.path)
    return picked?.path
  }
}
