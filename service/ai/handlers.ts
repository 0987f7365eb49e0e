/*
 * Answers the calls and streams of the AI assistant with prepared texts. Plain calls go through
 * `answerAtOnce`, while `stream` hooks the same bookkeeping to the opening and the end of a
 * stream. Either way `remember` stores question and answer, in the knowledge chat or in the
 * private chat with the tutor, depending on `aiType`. Follow-up questions are kept under the
 * message id, for a later call to fetch. What has to last between calls sits in `world`, mostly by
 * user id.
 */
import { setTimeout as wait } from 'node:timers/promises'
import type { UserRecord } from '@/common/api/account'
import { aiStreams, type AiAnswerReply, type aiChatApi, type AiHistoryRow } from '@/common/api/ai'
import { tutorId } from '../chat/records'
import { keep, privateSeat, threadOf } from '../chat/threads'
import type { Context, Handlers } from '../handlers'
import { cover, tune } from '../pictures/addresses'
import { flag } from '../reply'
import { receivedCalls } from '../server/calls'
import { newId, world } from '../world'
import { answerTo, correction, followUpsTo, guidedSteps, pictureAnswer, reasoning, today } from './answers'
import { addRow, newestFirst } from './history'
import { markedSheet } from './markedSheet'
import { inPieces } from './pieces'
import { dailyAllowance, earlierTalk, voices, type StreamScript } from './seeds'

type Said = Pick<AiAnswerReply, 'type' | 'content'> & Pick<AiHistoryRow, 'think' | 'teacherName'>

const written = (content: string): Said => ({ type: '1', content })
const pictured = (content: string): Said => ({ type: '2', content })
/**
 * The content joins three parts with `#`: the 8, the address of the tune and the text. A `#`
 * within the text would look like another separator, so those are removed along with the
 * asterisks: "## 今日新闻" is spoken as "今日新闻".
 */
const spoken = (text: string, teacherName: string): Said => ({
  type: '3',
  content: `8#${tune(8)}#${text.replace(/[#*]/g, '').trim()}`,
  teacherName,
})
const usedUp: Said = { type: '4', content: '今日次数已用完，开通**会员**即可继续提问' }

/**
 * A number stored for the user comes first. Without one a member has Infinity, which stays
 * Infinity when `stream` takes one off, and anyone else the daily number.
 */
const allowanceOf = ({ id, isMember }: UserRecord): number =>
  world.aiAllowances.get(id) ?? (isMember === '1' ? Infinity : dailyAllowance)

/** Keeps what was said in the knowledge chat or, with `aiType` 2, with the AI user, where it was read as it came. */
function remember(user: UserRecord, aiType: unknown, who: 'user' | 'ai', said: Said): void {
  // `String` makes the number 2 and the text "2" count alike: `lastAiType` returns numbers, while
  // streams pass on whatever the request held.
  if (String(aiType) !== '2') return addRow(world.aiChats, user.id, { ...said, sendType: who === 'user' ? '1' : '2' })
  const own = privateSeat(user.id, tutorId)
  // The speaker's id stands first in a seat, so the two ids swap for the tutor's words.
  keep(who === 'user' ? own : privateSeat(tutorId, user.id), { id: newId(), type: said.type, content: said.content })
  // Moves the user's mark to the end of the thread, past the message just added, so that it
  // doesn't count as unread.
  own.readUpTo = threadOf(own).length
}

/** For a call that doesn't say where it comes from: the conversation that the user has opened last. */
function lastAiType({ id }: UserRecord): number {
  const opened = receivedCalls.filter(
    ({ userId, path }) => userId === id && /getAiChatList|getMyChatByPeople/.test(path),
  )
  // Only the last opening decides. Someone who has opened neither conversation gets 2, as the path
  // is then undefined.
  return opened.at(-1)?.path === '/home/getAiChatList' ? 1 : 2
}

/** Once it has been asked to guide, the assistant goes on step by step until it is stopped or through. */
function answerFor({ id }: UserRecord, question: string): string {
  // The number of steps stands for "not guiding", because `guidedSteps` has nothing at that place
  // and `answerTo` takes over. The question that asks for guidance gets step 0, the next three get
  // steps 1 to 3, and the one after that a usual answer.
  const step = question.includes('引导式学习法') ? 0 : (world.aiGuidedSteps.get(id) ?? guidedSteps.length)
  world.aiGuidedSteps.set(id, step + 1)
  return guidedSteps[step] ?? answerTo(question)
}

async function answerAtOnce(user: UserRecord, aiType: unknown, question: Said, answer: Said) {
  // `world` is a live import and may be replaced during the wait. The comparison afterwards keeps
  // a late answer out of a world that never saw the question.
  const own = world
  const messageId = newId()
  remember(user, aiType, 'user', question)
  world.aiFollowUps.set(messageId, followUpsTo(question.content))
  await wait(600)
  if (own === world) remember(user, aiType, 'ai', answer)
  return { obj: { type: answer.type, content: answer.content, messageId } }
}

function keepPicture(content: Buffer, name: string, type: string): string {
  const url = `/files/${newId()}/${name}`
  world.files.set(url, { type, content })
  return url
}

export const aiHandlers = {
  getVoiceList: () => ({ data: voices }),
  getAiChatCount: (_, { user }) => ({ obj: flag(allowanceOf(user) > 0) }),
  // Forgetting the step is enough: `answerFor` then treats the user as not guided.
  stopAiChat: (_, { user }) => void world.aiGuidedSteps.delete(user.id),
  getAiChatList: ({ page, limit }, { user }) => newestFirst(world.aiChats.get(user.id), page, limit),
  getAiOtherQuest: ({ messageId }) => ({ obj: { data: world.aiFollowUps.get(messageId) } }),

  getAiImg: ({ question, aiType }, { user }) =>
    answerAtOnce(user, aiType, written(question), pictured(cover('pallete-2', 280))),

  sendAiChat: ({ question, aiType, teacherName }, { user }) =>
    answerAtOnce(user, aiType, written(question), spoken(answerFor(user, question), teacherName)),

  sendImageChat: ({ teacherName }, { user, file }) =>
    answerAtOnce(user, lastAiType(user), pictured(file.url), spoken(pictureAnswer, teacherName)),

  getAiToday({ type, resultType, teacherName }, { user }) {
    const [name, text] = today[type] ?? today[1]
    const answer = resultType === '3' ? spoken(text, teacherName) : written(text)
    // The question is stored even when the allowance is used up; just the answer changes.
    return answerAtOnce(user, 1, written(name), allowanceOf(user) > 0 ? answer : usedUp)
  },

  async aiCorrection({ type, teacherName }, { user, file }) {
    const answer = (said: Said) => answerAtOnce(user, 1, pictured(file.url), said)
    if (allowanceOf(user) <= 0) return answer(usedUp)
    if (type === '3') return answer(spoken(correction, teacherName))
    // An odd count gives the text and an even one the marked picture, so the two take turns across
    // all users. Refused and spoken corrections return earlier and don't shift the turn.
    if (world.aiCorrections++ % 2) return { obj: { ...(await answer(written(correction))).obj, type: '11' } }
    const sheet = markedSheet()
    const { obj } = await answer(pictured(keepPicture(sheet, 'corrected.png', 'image/png')))
    // The chat history keeps the address of the picture, while the reply carries the image itself
    // in base64.
    return { obj: { ...obj, type: '1', content: sheet.toString('base64') } }
  },
} satisfies Partial<Handlers<typeof aiChatApi>>

function stream({ isThink, aiType }: Record<string, unknown>, user: UserRecord, question: Said, answer: string) {
  const think = String(isThink) === 'true' ? reasoning : ''
  return inPieces(answer, {
    think,
    onOpen(messageId) {
      // Counted at the opening, so a stream that is broken off has still cost a question.
      world.aiAllowances.set(user.id, allowanceOf(user) - 1)
      world.aiFollowUps.set(messageId, followUpsTo(question.content))
      remember(user, aiType, 'user', question)
    },
    onEnd: (text) => remember(user, aiType, 'ai', { ...written(text), think }),
  })
}

export const aiStreamHandlers = {
  [aiStreams.text]: (args: Record<string, unknown>, { user }: Context) =>
    stream(args, user, written(String(args.question)), answerFor(user, String(args.question))),

  [aiStreams.picture]: (args: Record<string, unknown>, { user }: Context) => {
    // The picture arrives as base64 in `question`. It becomes a file so that the history holds a
    // short address instead of the data.
    const url = keepPicture(Buffer.from(String(args.question), 'base64'), 'question.jpg', 'image/jpeg')
    return stream(args, user, pictured(url), pictureAnswer)
  },
}

export const aiControls = {
  /** Sets how many questions a user has left today. */
  aiAllowance: ({ userId, left }: { userId: string; left: number }) => void world.aiAllowances.set(userId, left),
  aiStream: (script: StreamScript) => void world.aiScripts.push(script),
  aiHistory: ({ userId, count }: { userId: string; count: number }) =>
    void world.aiChats.set(userId, earlierTalk(count)),
}
