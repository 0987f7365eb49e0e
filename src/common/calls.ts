import { sleep } from './timers'

/**
 * Tells the newest question of a kind from older ones: `await newest(api.getX(…))` gives the reply,
 * or nothing when another question was asked meanwhile. An outdated failure counts as no reply too.
 */
export function latest(): <Reply>(question: Promise<Reply>) => Promise<Reply | undefined> {
  let asked = 0
  return async (question) => {
    const order = ++asked
    try {
      const reply = await question
      return order === asked ? reply : undefined
    } catch (error) {
      if (order === asked) throw error
      return undefined
    }
  }
}

/** The reply to a question that must not hold up what follows: nothing when it fails, or takes more than the given ms. */
export const inTime = <Reply>(question: Promise<Reply>, patience = 3000): Promise<Reply | undefined> =>
  Promise.race([question, sleep(patience).then(() => undefined)]).catch(() => undefined)

/** Lets a function act once until its call has settled; other calls meanwhile do nothing. */
export function once<Args extends unknown[], Result>(
  act: (...args: Args) => Promise<Result>,
): (...args: Args) => Promise<Result | undefined> {
  let isRunning = false
  return async (...args) => {
    if (isRunning) return undefined
    isRunning = true
    try {
      return await act(...args)
    } finally {
      isRunning = false
    }
  }
}

/** As `once`, for each thing apart: `keyOf` names the row or control that a call is about. */
export function onceEach<Args extends unknown[], Result>(
  keyOf: (...args: Args) => string,
  act: (...args: Args) => Promise<Result>,
): (...args: Args) => Promise<Result | undefined> {
  const running = new Set<string>()
  return async (...args) => {
    const key = keyOf(...args)
    if (running.has(key)) return undefined
    running.add(key)
    try {
      return await act(...args)
    } finally {
      running.delete(key)
    }
  }
}

/** Runs at most once in the interval; calls in between are dropped. */
export function throttle<Args extends unknown[]>(
  run: (...args: Args) => void,
  interval = 1500,
): (...args: Args) => void {
  let last = -Infinity
  return (...args) => {
    if (performance.now() - last <= interval) return
    last = performance.now()
    run(...args)
  }
}

/** Lets each call of a function wait until the one before has settled. */
export function inTurn<Args extends unknown[], Result>(
  act: (...args: Args) => Promise<Result>,
): (...args: Args) => Promise<Result> {
  let last: Promise<unknown> = Promise.resolve()
  return (...args) => {
    const result = last.then(() => act(...args))
    last = result.catch(() => undefined)
    return result
  }
}

/** For what brings something up to date: however often it is asked for, one run goes and one follows, twice a second. */
export function coalesce(run: () => Promise<unknown>): () => Promise<void> {
  let isRunning = false
  let isAsked = false
  return async () => {
    isAsked = true
    while (isAsked && !isRunning) {
      isAsked = false
      isRunning = true
      await Promise.allSettled([run(), sleep(500)])
      isRunning = false
    }
  }
}
