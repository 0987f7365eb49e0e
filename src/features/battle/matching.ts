import { onScopeDispose } from 'vue'
import type { BattleServiceFrames, MatchWish } from '@/common/api/battle'
import { generalApi } from '@/common/api/general'
import { latest } from '@/common/common'
import { store } from '@/common/store'
import { useTimer } from '@/common/timers'
import { onPageShow } from '@/framework'
import { onConnected, readMessage, sendMessage } from './messages'

type Match = BattleServiceFrames['1']

interface Search {
  ticketKey: 'pkUid' | 'pkUidSubject'
  wish(): MatchWish
  /** Seconds until the service is told that the wait is over. */
  wait(): number
  onMatch(match: Match): void
}

const newTicket = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(32)), (byte) => byte.toString(16).padStart(2, '0')).join('')

/** Farewells to the queue that the service has not answered yet. */
let leaving: Promise<unknown> | undefined

export function leaveQueue(): void {
  const all = Promise.allSettled([leaving, generalApi.backPk()])
  leaving = all
  void all.then(() => leaving === all && (leaving = undefined))
}

/** Looks for an opponent while the page lives. Gives the function that takes the match message. */
export function useMatching({ ticketKey, wish, wait, onMatch }: Search): (match: Match) => void {
  const newest = latest()
  let isWaiting = true
  const timer = useTimer()
  /** What has found the socket still connecting. */
  let unsent: (() => void) | undefined

  function sendWaitOver(): void {
    unsent = sendMessage('2', wish()) ? undefined : sendWaitOver
  }

  function join(): void {
    const uid = newTicket()
    store.set(ticketKey, uid)
    timer.stop()
    unsent = sendMessage('1', { ...wish(), uid }) ? undefined : join
    if (!unsent) timer.after(wait() * 1000, sendWaitOver)
  }

  function end(): void {
    isWaiting = false
    unsent = undefined
    timer.stop()
    store.remove(ticketKey)
  }

  function take(match: Match | undefined): void {
    if (!match || !isWaiting) return
    end()
    onMatch(match)
  }

  const askForMatch = () => generalApi.getWait({ uid: store.get(ticketKey) })

  async function search(): Promise<void> {
    if (!isWaiting) return
    if (!store.get(ticketKey)) return join()
    try {
      const reply = await newest(askForMatch())
      if (!reply) return
      if (reply.obj) return take(readMessage('1', reply.obj))
    } catch (error) {
      console.warn('The kept match could not be read', error)
    }
    if (isWaiting) join()
  }

  onPageShow(search)
  // A slow farewell to an earlier search takes the user out of this one too.
  void leaving?.then(search)

  onConnected(async () => {
    const hasJoined = unsent !== join && !!store.get(ticketKey)
    unsent?.()
    if (isWaiting && hasJoined) take(readMessage('1', (await askForMatch()).obj))
  })

  onScopeDispose(() => isWaiting && end())

  return take
}
