import { questionApi } from '@/common/api/question'
import { inTurn } from '@/common/calls'
import { once } from '@/common/common'
import { CallFailure, isExpiry, tellFailure } from '@/common/request'
import { store } from '@/common/store'
import { sleep } from '@/common/timers'
import type { ExamItem } from './examItem'

interface Waiting {
  answer: Parameters<typeof questionApi.answerQuest>[0]
  /** The chapter or directory that it was given in. */
  listId: string
  userId: string
}

/** Answers on their way to the service, oldest first. */
let waiting: Waiting[] = []

const pause = 3000

/** Sending an answer and clearing a chapter never cross on the line. */
const onTheLine = inTurn((work: () => Promise<unknown>) => work())

/**
 * Gives false when the answer has to wait: the line is dead, or the sign-in has ended. One that the service has
 * refused is told, and done with; so is one whose user has made room for another.
 */
async function sendOldest(isDeadLineTold: boolean): Promise<boolean> {
  const [oldest] = waiting
  const userId = store.get('userId')
  if (oldest?.userId && !userId) return false
  try {
    if (oldest?.userId === userId) await questionApi.answerQuest(oldest.answer, { custom: { unseen: isDeadLineTold } })
  } catch (error) {
    if (isExpiry(error) || (error instanceof CallFailure && !error.wasAnswered)) return false
    if (error instanceof CallFailure && isDeadLineTold) tellFailure(error)
  }
  waiting = waiting.filter((one) => one !== oldest)
  return true
}

/** Sends what waits, one after the other. A dead line is tried again until it lives; the user hears of it once. */
const sendAll = once(async () => {
  let isDead = false
  while (waiting.length) {
    isDead = !(await onTheLine(() => sendOldest(isDead)))
    if (isDead) await sleep(pause)
  }
})

/** Tells the service of an answer, later if the line is dead, also when the page has been left by then. */
export function recordAnswer(item: ExamItem, index: number, listId: string): void {
  const { exam_id: questId, knowledge, subjectId, correct } = item
  const answer = {
    questId,
    answerStatus: JSON.stringify(item),
    currentTimuIndex: index + 1,
    isRight: correct === true ? '1' : '0',
    knowledge,
    subjectId,
  }
  waiting.push({ answer, listId, userId: store.get('userId') })
  void sendAll()
}

/** Has the service clear a chapter or directory, and drops those of its answers that still wait. */
export const beginAnew = (listId: string, clear: () => Promise<unknown>): Promise<unknown> =>
  onTheLine(async () => {
    await clear()
    waiting = waiting.filter((one) => one.listId !== listId)
  })
