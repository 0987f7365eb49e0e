import type { ChatConversation } from '@/common/api/chat'

type Named = Pick<ChatConversation, 'type' | 'userId'>

/** A user and a group may have the same id. */
export const keyOf = ({ type, userId }: Named): string => `${type} ${userId}`

export const without = (list: ChatConversation[], gone: Named): ChatConversation[] =>
  list.filter((row) => keyOf(row) !== keyOf(gone))

/** Each conversation where it stands first. */
export function eachOnce(list: ChatConversation[]): ChatConversation[] {
  const seen = new Set<string>()
  return list.filter((row) => !seen.has(keyOf(row)) && seen.add(keyOf(row)))
}

/** Puts a conversation with a new message first among the pinned ones, or first among the others. */
export function withNewest(list: ChatConversation[], row: ChatConversation): ChatConversation[] {
  const others = without(list, row)
  const firstUnpinned = others.findIndex(({ isTop }) => isTop !== '1')
  others.splice(row.isTop === '1' ? 0 : firstUnpinned < 0 ? others.length : firstUnpinned, 0, row)
  return others
}
