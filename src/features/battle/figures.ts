import type { Figure } from '@/common/api/battle'
import { clockText, fillZero } from '@/common/dates'
import { whole } from '@/common/numbers'
import { momentOf } from '@/common/serviceTime'

/** "01 : 30" */
export const battleClock = (seconds: number): string => clockText(seconds).replace(':', ' : ')

/** "2′05" */
export const formatTime = (time: Figure | undefined): string =>
  `${Math.floor(whole(time) / 60)}′${fillZero(whole(time) % 60)}`

/** Whole seconds from a moment to the end of a battle. An end that can't be read has passed. */
export const secondsUntil = (endTime: string | undefined, from: number): number =>
  Math.max(0, Math.floor((momentOf(endTime) - from) / 1000)) || 0

/** Where red meets blue, in percent of the bar. Each side keeps room for its number. */
export const dividerOf = (red: number, blue: number): number =>
  red + blue ? Math.min(85, Math.max(15, (red / (red + blue)) * 100)) : 50

/** Why a typed size of a team or a battle won't do, in words about `what`. */
export function sizeFault(text: Figure, what: string): string | undefined {
  if (whole(text) <= 0) return `${what}必须大于0`
  return whole(text) > 20 ? `${what}不能超过20` : undefined
}
