import { shiftDay } from '@/common/dates'

/** The time filter of a list: its option and its first and last day, all empty where nothing is filtered. */
export interface Period {
  label: string
  startTime: string
  endTime: string
}

export const anyTime: Period = { label: '', startTime: '', endTime: '' }

export const customLabel = '自定义时间段'

/** How far back each option reaches. */
const reaches: Record<string, [months: number, days: number]> = {
  今日: [0, 0],
  最近七天: [0, 7],
  最近一个月: [1, 0],
  最近三个月: [3, 0],
  最近半年: [6, 0],
  最近一年: [12, 0],
}

export const periodLabels = [...Object.keys(reaches), customLabel]

/** The period once an option is chosen. A day that the earlier month lacks runs on into the next. */
export function choosePeriod(period: Period, label: string, now = new Date()): Period {
  if (label === customLabel) return { ...period, label }
  const [months, days] = reaches[label]
  return { label, startTime: shiftDay(now, { months: -months, days: -days }), endTime: shiftDay(now) }
}

/** Why a period can't be applied; nothing when it can. */
export function faultOf({ label, startTime, endTime }: Period): string | undefined {
  if (!label) return '请选择时间段'
  if (!startTime || !endTime) return '请选择完整的时间范围'
  return startTime > endTime ? '结束时间必须大于开始时间' : undefined
}
