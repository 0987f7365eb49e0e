import { onAppHide, onAppShow } from './app'

/** ms in which an answer follows the user's return, if there is one */
const grace = 3000

/** Waits for another app's answer. A user who comes back by hand brings none, and then this rejects with `silence`. */
export function answerOf<Answer>(
  question: Promise<Answer>,
  silence = new Error('The user came back without an answer'),
): Promise<Answer> {
  return new Promise((resolve, reject) => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const watches = [
      onAppShow(() => (timer = setTimeout(reject, grace, silence))),
      onAppHide(() => clearTimeout(timer)),
    ]
    question.then(resolve, reject).finally(() => watches.forEach((stop) => stop()))
  })
}
