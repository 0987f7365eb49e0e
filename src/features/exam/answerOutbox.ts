import { questionApi } from '@/common/api/question'
import { once } from '@/common/common'
import { CallFailure } from '@/common/request'
import { watchSignIn } from '@/common/store'

type AnswerRecord = Parameters<typeof questionApi.answerQuest>[0]

/** Answers on their way to the service, oldest first, each with the question whether its user is still signed in. */
const waiting: { answer: AnswerRecord; isSameUser: () => boolean }[] = []

const pause = 3000

/** Sends what waits, one after the other. A dead line is tried again until it lives; the user hears of it once. */
const sendAll = once(async () => {
  let isTold = false
  while (waiting.length) {
    const [{ answer, isSameUser }] = waiting
    try {
      if (isSameUser()) await questionApi.answerQuest(answer, { custom: { unseen: isTold } })
      isTold = false
    } catch (error) {
      if (!(error instanceof CallFailure) || !error.data) {
        isTold = true
        await new Promise((resolve) => setTimeout(resolve, pause))
        continue
      }
    }
    waiting.shift()
  }
})

/** Tells the service of an answer, later if the line is dead, also when the page has been left by then. */
export function recordAnswer(answer: AnswerRecord): void {
  waiting.push({ answer, isSameUser: watchSignIn() })
  void sendAll()
}
