/** What the messages of all bots have in common. */
export interface Said {
  id: string
  /** "1" the user, "2" the bot. */
  sendType: string
  type?: string
  message: string
  /** More of its text is to come. */
  isGrowing?: boolean
  lastTime?: number | string
  createTime?: string
}

export type HistoryRow = { sendType?: string; content?: string; answer?: string; createTime?: string }

const keyOf = ({ sendType, createTime, content, answer }: HistoryRow) => [sendType, createTime, content, answer].join()

/**
 * The rows of a later page that lie before all known ones; both lists are newest first. Pages are counted from the
 * newest row, so what is said meanwhile pushes known rows, and at last itself, onto them. Rows have no id to go by.
 */
export function olderRows<Row extends HistoryRow>(rows: Row[], known: Row[]): Row[] {
  if (!known.length) return []
  const keys = new Set(known.map(keyOf))
  const { createTime: oldest } = known[known.length - 1]
  return rows.filter((row) => !keys.has(keyOf(row)) && !(oldest && row.createTime && row.createTime > oldest))
}

type Words = Pick<Said, 'sendType' | 'message'>

/**
 * What the history has behind the last message that is on the screen; both are oldest first. Rows have no id to go by,
 * so each message stands for one row of the same words.
 */
export function newerThan<Row extends Words>(said: Words[], history: Row[]): Row[] {
  const wordsOf = ({ sendType, message }: Words) => sendType + message.trim()
  const words = said.slice(-history.length).map(wordsOf)
  let known = 0
  for (const [place, row] of history.entries()) {
    const found = words.indexOf(wordsOf(row))
    if (found < 0) continue
    words.splice(found, 1)
    known = place + 1
  }
  return history.slice(known)
}

/**
 * A first page (newest first) that comes late may already hold what was asked while it was on its way. Rows with ids
 * have been told apart by them.
 */
export function withoutEcho<Row extends Omit<Said, 'id'> & { id?: string }>(found: Row[], said: Said[]): Row[] {
  const asked = said.filter(({ sendType }) => sendType === '1')
  // The service has a question with its prefix.
  const isAsked = ({ id, sendType, type, message }: Row) =>
    !id &&
    sendType === '1' &&
    asked.some((own) => own.type === type && (own.message ? message.endsWith(own.message) : !message))
  return found.slice(found.slice(0, said.length).map(isAsked).lastIndexOf(true) + 1)
}
