import { chatMessageType } from '@/common/api/chat'
import { isMine, type ChatMessage } from './messages'

/** A row of the service, with what has happened to the same message on this page: none of that is ever undone. */
function updated(row: ChatMessage, known?: ChatMessage): ChatMessage {
  if (!known) return row
  return {
    ...row,
    isAlreadyPlay: known.isAlreadyPlay,
    ...(known.type === chatMessageType.withdrawn && { type: known.type }),
    ...(known.isLive === '1' && { isLive: '1' }),
    ...(known.isMyLive === '1' && { isMyLive: '1' }),
  }
}

const isTwin = (row: ChatMessage, local: ChatMessage): boolean =>
  row.sendType === local.sendType && row.type === local.type && row.message.startsWith(local.message)

/**
 * The list once a reload has brought the newest `rows`. They take the place of everything that was there when they
 * were asked for (`askedWith`). What has come since stays behind them, and so does an answer that still grows.
 */
export function afterReload(list: ChatMessage[], rows: ChatMessage[], askedWith: Set<string>): ChatMessage[] {
  if (!list.length) return rows
  const known = new Map(list.map((message) => [message.id, message]))
  const unknown = rows.filter(({ id }) => !known.has(id))
  const last = rows[rows.length - 1]
  // The service may have finished the answer that is still being typed here.
  const isBeingTyped =
    unknown.includes(last) && !isMine(last) && list.some((one) => one.isGrowing && one.message && isTwin(last, one))

  const rowIds = new Set(rows.map(({ id }) => id))
  const stays = (message: ChatMessage) =>
    !askedWith.has(message.id) &&
    !rowIds.has(message.id) &&
    !(message.isLocal && unknown.some((row) => isTwin(row, message)))

  return [
    ...rows.slice(0, isBeingTyped ? -1 : undefined).map((row) => updated(row, known.get(row.id))),
    ...list.filter((message) => message.isGrowing || stays(message)),
  ]
}

/** The rows of a further page that are older than the list. Pages shift as messages arrive, so its end may be known. */
export function olderRows(list: ChatMessage[], rows: ChatMessage[]): ChatMessage[] {
  const known = new Set(list.map(({ id }) => id))
  const firstKnown = rows.findIndex(({ id }) => known.has(id))
  return firstKnown < 0 ? rows : rows.slice(0, firstKnown)
}
