import { inTurn, once } from './calls'
import { isExpiry, isRefusal, tellFailure, type CallFailure } from './request'
import { store } from './store'
import { sleep } from './timers'

interface Waiting<Entry> {
  entry: Entry
  /** ms before it is sent */
  gap: number
  /** How often the service has answered with an error page. */
  errorPages: number
}

/** ms until what has failed is tried again */
const pause = 3000

/** One user's entries, oldest first. A guest has no user id. */
function queueOf<Entry>(userId: string, send: (entry: Entry) => Promise<unknown>) {
  const waiting = new Set<Waiting<Entry>>()
  /** Sending and clearing never cross on the line. */
  const onTheLine = inTurn((work: () => Promise<unknown>) => work())
  let isTold = false

  /** Gives whether the next one may go. */
  async function trySending(one: Waiting<Entry>): Promise<boolean> {
    if (!waiting.has(one)) return true
    if (store.get('userId') !== userId) {
      // A user may come back, but a guest has become somebody.
      if (!userId) waiting.clear()
      return false
    }
    try {
      await send(one.entry)
    } catch (error) {
      const failure = error as CallFailure
      if (!isTold || isRefusal(failure)) tellFailure(failure)
      isTold = true
      if (!failure.wasAnswered || (userId && isExpiry(failure))) return false
      // The whole service may be ill, and then the order lasts; or this one entry makes it fail.
      if (userId && !isRefusal(failure)) return ++one.errorPages >= 3
    }
    waiting.delete(one)
    return true
  }

  const sendAll = once(async () => {
    isTold = false
    while (waiting.size) {
      for (const one of waiting) {
        if (one.gap) await sleep(one.gap)
        if (!(await onTheLine(() => trySending(one)))) break
      }
      if (waiting.size) await sleep(pause)
    }
  })

  return {
    add(entry: Entry, gap = 0): void {
      waiting.add({ entry, gap, errorPages: 0 })
      void sendAll()
    },
    entries: (): Entry[] => [...waiting].map(({ entry }) => entry),
    /** Has the service clear something, and drops the entries that belonged to it. */
    clear: (ask: () => Promise<unknown>, isOfIt: (entry: Entry) => boolean): Promise<unknown> =>
      onTheLine(async () => {
        await ask()
        for (const one of waiting) if (isOfIt(one.entry)) waiting.delete(one)
      }),
  }
}

/**
 * For what has to arrive while the app runs, also over a dead line or an ended sign-in: gives each user's queue. `send`
 * keeps its failures to itself; the user hears once that something waits, and of every refusal.
 */
export function createOutbox<Entry>(send: (entry: Entry) => Promise<unknown>) {
  const queues = new Map<string, ReturnType<typeof queueOf<Entry>>>()
  return (userId: string) => {
    const queue = queues.get(userId) ?? queueOf(userId, send)
    queues.set(userId, queue)
    return queue
  }
}
