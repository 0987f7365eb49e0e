import { getNowTime } from '@/common/dates'

export interface TimeRange {
  startTime: string
  endTime: string
}

export const noRange: TimeRange = { startTime: '', endTime: '' }

type Day = [year: number, month: number, day: number]

/** The first and the last day of each range that takes one tap. Weeks begin on Monday. */
const quickRanges = {
  本日: (year, month, day) => [
    [year, month, day],
    [year, month, day],
  ],
  本周: (year, month, day) => {
    const monday = day - ((new Date(year, month, day).getDay() + 6) % 7)
    return [
      [year, month, monday],
      [year, month, monday + 6],
    ]
  },
  本月: (year, month) => [
    [year, month, 1],
    [year, month + 1, 0],
  ],
  上月: (year, month) => [
    [year, month - 1, 1],
    [year, month, 0],
  ],
} satisfies Record<string, (...today: Day) => Day[]>

export type QuickKind = keyof typeof quickRanges
export const quickKinds = Object.keys(quickRanges) as QuickKind[]

export function quickRange(kind: QuickKind, now = new Date()): TimeRange {
  const days: Day[] = quickRanges[kind](now.getFullYear(), now.getMonth(), now.getDate())
  const [startTime, endTime] = days.map((day) => getNowTime(false, '-', new Date(...day)))
  return { startTime, endTime }
}

/** What is wrong with a range that the user has put together; empty when nothing is. */
export function faultOf({ startTime, endTime }: TimeRange): string {
  if (!startTime || !endTime) return '开始时间和结束时间不能为空'
  return startTime > endTime ? '开始时间不能大于结束时间' : ''
}
