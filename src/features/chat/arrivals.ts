import { $ws } from '@/common/socket'
import { watchSignIn } from '@/common/store'
import type { ChatMessage } from './messages'
import { chatNews } from './news'

interface Posted {
  key: string
  message: ChatMessage
  /** The list that it follows. */
  before: ChatMessage[]
  /** Nothing of that list had arrived yet. */
  isFirst: boolean
  /** A new connection has opened since, so that it is no longer on its way. */
  isOverdue: boolean
  isSameUser: () => boolean
}

/**
 * What was posted here and not yet found in the history, by id. The socket confirms nothing, and a dead line takes
 * messages until its connection closes. Their chat may be left and opened again meanwhile.
 */
const posted = new Map<string, Posted>()

chatNews.on('cleared', (key) => {
  for (const [id, one] of posted) if (one.key === key) posted.delete(id)
})

/** Follows what the user posts to the chat of this key until it has arrived. */
export function watchArrivals(key: string) {
  const ofChat = () => [...posted.values()].filter((one) => one.key === key && one.isSameUser())

  /** Takes a message that has just gone out, with the list that it follows. */
  function follow(message: ChatMessage, list: ChatMessage[]): void {
    const isFirst = list.every(({ id }) => posted.has(id))
    const one = { key, message, before: list, isFirst, isOverdue: false, isSameUser: watchSignIn() }
    posted.set(message.id, one)
    const stop = $ws.onOpen(() => {
      one.isOverdue = true
      stop()
    })
  }

  /** Gives the messages that the newest rows should hold and don't. No reading will tell more of the others. */
  function missingIn(rows: ChatMessage[], isWhole: boolean): ChatMessage[] {
    const ids = new Set(rows.map(({ id }) => id))
    for (const { message, before, isFirst } of ofChat()) {
      // Where all that came before has gone, the chat was cleared on another phone.
      const reachesBack = before.some(({ id }) => ids.has(id)) || (isFirst && isWhole)
      if (ids.has(message.id) || !reachesBack) posted.delete(message.id)
    }
    return ofChat().map(({ message }) => message)
  }

  const overdue = (): ChatMessage[] => ofChat().flatMap(({ isOverdue, message }) => (isOverdue ? message : []))

  /** Gives what is overdue, and waits for it no more. */
  function giveUp(): ChatMessage[] {
    const lost = overdue()
    for (const { id } of lost) posted.delete(id)
    return lost
  }

  return { follow, missingIn, overdue, giveUp }
}
