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

/** The lines of a page of history that are not listed yet. New lines push listed ones into the later pages. */
export const unlisted = (rows: Line[], lines: Line[]): Line[] =>
  rows.filter(
    (row) =>
      !lines.some((line) =>
        line.isLocal ? line.userId === String(row.userId) && line.chatMessage === row.chatMessage : line.id === row.id,
      ),
  )
