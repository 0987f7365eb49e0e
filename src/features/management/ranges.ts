import type { DateRange } from '@/common/api/management'
import { shiftDay, toDate } from '@/common/dates'
import { monthOf, monthText, stepMonth } from '@/common/month'

/** "2026-03" for the month this many months before today's, whatever the day. */
export const monthsBack = (count: number, today = new Date()): string => monthText(stepMonth(monthOf(today), -count))

/** From the same day of last month; one that it lacks runs over into this month. */
export const lastMonth = (today = new Date()): DateRange => ({
  startDate: shiftDay(today, { months: -1 }),
  endDate: shiftDay(today),
})

/** A range that ends before its start, or more than 90 days after it, gets another end; `fault` tells why. */
export function fitRange({ startDate, endDate }: DateRange): DateRange & { fault?: string } {
  const latestEnd = shiftDay(toDate(startDate), { days: 90 })
  if (startDate > endDate) return { startDate, endDate: startDate, fault: '开始时间不能大于结束时间' }
  if (endDate > latestEnd) return { startDate, endDate: latestEnd, fault: '时间范围不能超过三个月' }
  return { startDate, endDate }
}
