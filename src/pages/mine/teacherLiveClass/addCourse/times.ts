import { fillZero, getNowTime, toDate } from '@/common/dates'

/** The times of a lesson, to the minute: "2026-03-05 19:30". Such texts compare as their moments do. */
export interface Times {
  /** Empty until it is chosen. */
  startTime: string
  endTime: string
}

export const minutesAfter = (time: Date | string, minutes: number): string =>
  getNowTime(true, '-', new Date(toDate(time).getTime() + minutes * 60000)).slice(0, 16)

/** A lesson begins five minutes from now at the earliest. */
export const earliestStart = (now = new Date()): string => minutesAfter(now, 5)

/** Year, month, day, hour and minute. */
export const wheelsOf = (time: string): string[] => time.split(/[- :]/)

/** The wheel of days always has 31; a day that the month lacks is its last. */
export function timeOf([year, month, day, hour, minute]: string[]): string {
  const lastDay = new Date(Number(year), Number(month), 0).getDate()
  return `${year}-${month}-${fillZero(Math.min(Number(day), lastDay))} ${hour}:${minute}`
}

/** In minutes; 0 while the times make no lesson. */
export const durationOf = ({ startTime, endTime }: Times): number =>
  startTime && endTime > startTime ? Math.round((toDate(endTime).getTime() - toDate(startTime).getTime()) / 60000) : 0

export function formatDisplayTime({ startTime, endTime }: Times): string {
  if (!startTime || !endTime) return ''
  return `${startTime} - ${endTime.startsWith(startTime.slice(0, 10)) ? endTime.slice(11) : endTime}`
}

/** Why one of the times can't take a value; nothing when it can. A first start is compared with nothing. */
export function refusalOf({ startTime, endTime }: Times, which: keyof Times, value: string): string | undefined {
  if (!startTime) return undefined
  if (which === 'endTime') return value > startTime ? undefined : '结束时间必须大于开始时间'
  return !endTime || value < endTime ? undefined : '开始时间必须小于结束时间'
}
