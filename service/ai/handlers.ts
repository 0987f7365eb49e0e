import { setTimeout as wait } from 'node:timers/promises'
import type { UserRecord } from '@/common/api/account'
import { aiStreams, type AiAnswerReply, type aiChatApi, type AiStreamEvent } from '@/common/api/ai'
import { tutorId } from '../chat/records'
import { keep, privateSeat, threadOf } from '../chat/threads'
import type { Context, Handlers } from '../handlers'
import { flag } from '../people/people'
import { cover, sound } from '../pictures/addresses'
import { newId, world } from '../world'
import { answerTo, pictureAnswer, reasoning } from './answers'
import { dailyAllowance, voices, type StreamScript } from './seeds'

type Said = Pick<AiAnswerReply, 'type' | 'content'>

const allowanceOf = ({ id, isMember }: UserRecord): number =>
  world.aiAllowances.get(id) ?? (isMember === '1' ? Infinity : dailyAllowance)

/** Keeps what was said with the AI user, under an id of the service's own. The user has read it as it came. */
function remember(user: UserRecord, aiType: unknown, who: 'user' | 'ai', said: Said): void {
  if (String(aiType) !== '2') return
  const own = privateSeat(user.id, tutorId)
  keep(who === 'user' ? own : privateSeat(tutorId, user.id), { id: newId(), ...said })
  own.readUpTo = threadOf(own).length
}

async function answerAtOnce(user: UserRecord, aiType: unknown, question: Said, answer: Said) {
  remember(user, aiType, 'user', question)
  await wait(600)
  remember(user, aiType, 'ai', answer)
  return { obj: { ...answer, messageId: newId() } }
}

const spoken = (text: string): Said => ({
  type: '3',
  content: `8#${sound('music')}#${text.replace(/[#*]/g, '').trim()}`,
})

export const aiHandlers: Handlers<typeof aiChatApi> = {
  getVoiceList: () => ({ data: voices }),
  getAiChatCount: (_, { user }) => ({ obj: flag(allowanceOf(user) > 0) }),
  stopAiChat: () => {},

  getAiImg: ({ question, aiType }, { user }) =>
    answerAtOnce(user, aiType, { type: '1', content: question }, { type: '2', content: cover('pallete-2', 280) }),

  sendAiChat: ({ question, aiType }, { user }) =>
    answerAtOnce(user, aiType, { type: '1', content: question }, spoken(answerTo(question))),

  // The call doesn't say where it comes from.
  sendImageChat: (_, { user, file }) => answerAtOnce(user, 2, { type: '2', content: file.url }, spoken(pictureAnswer)),
}

/** Streams an answer a few characters at a time, whatever they cut through. Nothing where it is to fail at once. */
function stream({ isThink, aiType }: Record<string, unknown>, user: UserRecord, question: Said, answer: string) {
  const { fail, text = answer, pause = 25 } = world.aiScripts.shift() ?? {}
  if (fail === 'before') return undefined
  world.aiAllowances.set(user.id, allowanceOf(user) - 1)
  remember(user, aiType, 'user', question)

  async function* events(): AsyncIterable<AiStreamEvent> {
    const message_id = newId()
    const piecesOf = (whole: string) => whole.match(/[^]{1,4}/gu) ?? []
    const thinking = String(isThink) === 'true' ? [...piecesOf(reasoning), '\n\n\n'] : []
    const pieces = piecesOf(text)
    const sent = fail ? pieces.slice(0, pieces.length / 2) : pieces
    const own = world
    try {
      for (const piece of [...thinking, ...sent]) {
        await wait(pause)
        yield { event: 'message', answer: piece, message_id }
      }
    } finally {
      // The answer is finished without the app, too.
      if (own === world) remember(user, aiType, 'ai', { type: '1', content: sent.join('') })
    }
    if (fail) throw await wait(pause, new Error('The answer breaks off'))
    yield { event: 'message_end', message_id }
  }
  return events()
}

export const aiStreamHandlers = {
  [aiStreams.text]: (args: Record<string, unknown>, { user }: Context) =>
    stream(args, user, { type: '1', content: String(args.question) }, answerTo(String(args.question))),

  [aiStreams.picture]: (args: Record<string, unknown>, { user }: Context) => {
    const url = `/files/${newId()}/question.jpg`
    world.files.set(url, { type: 'image/jpeg', content: Buffer.from(String(args.question), 'base64') })
    return stream(args, user, { type: '2', content: url }, pictureAnswer)
  },
}

export const aiControls = {
  /** Sets how many questions a user has left today. */
  aiAllowance: ({ userId, left }: { userId: string; left: number }) => void world.aiAllowances.set(userId, left),
  aiStream: (script: StreamScript) => void world.aiScripts.push(script),
}
