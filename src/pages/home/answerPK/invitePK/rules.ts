import type { Figure, PkRoomMember, RoomChatEntry } from '@/common/api/battle'
import { whole } from '@/common/numbers'
import { sizeFault } from '@/features/battle/figures'
import type { SettingForm } from '@/features/battle/queries'

/** A team's seats in their order, each with the first member who claims it. */
export const seatsOf = (num: Figure | undefined, members: PkRoomMember[]): (PkRoomMember | undefined)[] =>
  Array.from({ length: whole(num) }, (_, place) => members.find(({ orderNum }) => Number(orderNum) === place + 1))

export function settingsFault({ questionNum, homeTeamName, visitingTeamName }: SettingForm): string | undefined {
  const fault = sizeFault(questionNum, '题目数量')
  if (fault) return fault
  if (!homeTeamName || !visitingTeamName) return '队伍名称不能为空'
  if ([...homeTeamName].length > 10) return '主队名称不能超过10个字符'
  return [...visitingTeamName].length > 10 ? '客队名称不能超过10个字符' : undefined
}

export interface Line extends RoomChatEntry {
  /** Sent from here: the service knows it by another id. */
  isLocal?: boolean
}

/**
 * The lines of a page of history, the oldest first, that are not listed yet. New lines push listed ones into the
 * later pages. Lines sent from here are told by their words, and none is older than every line that the service named.
 */
export function unlisted(rows: Line[], lines: Line[]): Line[] {
  const [sent, named] = [lines.filter(({ isLocal }) => isLocal), lines.filter(({ isLocal }) => !isLocal)]
  const isNamed = (row: Line) => named.some(({ id }) => id === row.id)
  const isSent = (row: Line) =>
    sent.some(({ userId, chatMessage }) => userId === row.userId && chatMessage === row.chatMessage)
  const areAllOlder = named.length > 0 && !rows.some(isNamed)
  const older = areAllOlder ? rows.length : rows.findIndex(({ id }) => id === named[0]?.id)
  return rows.filter((row, place) => place < older || !(isNamed(row) || isSent(row)))
}
