import type { DateRange } from '@/common/api/management'
import { fillZero, getNowTime, toDate } from '@/common/dates'
import { monthOf, stepMonth } from '@/common/month'

/** "2026-03" for the month so many before today's, whatever the day. */
export function monthsBack(count: number, today = new Date()): string {
  const { year, month } = stepMonth(monthOf(today), -count)
  return `${year}-${fillZero(month)}`
}

/** "2026年3月" for "2026-03". */
export const monthName = (month: string): string => `${month.replace(/-0?/, '年')}月`

function shifted(day: Date, months: number, days = 0): string {
  return getNowTime(false, '-', new Date(day.getFullYear(), day.getMonth() + months, day.getDate() + days))
}

/** From the same day of last month; one that it lacks runs over into this month. */
export const lastMonth = (today = new Date()): DateRange => ({
  startDate: shifted(today, -1),
  endDate: shifted(today, 0),
})

/** A range that ends before its start, or more than 90 days after it, gets another end; `fault` tells why. */
export function fitRange({ startDate, endDate }: DateRange): DateRange & { fault?: string } {
  const latestEnd = shifted(toDate(startDate), 0, 90)
  if (startDate > endDate) return { startDate, endDate: startDate, fault: '开始时间不能大于结束时间' }
  if (endDate > latestEnd) return { startDate, endDate: latestEnd, fault: '时间范围不能超过三个月' }
  return { startDate, endDate }
}
