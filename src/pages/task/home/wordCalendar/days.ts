import { fillZero } from '@/common/dates'
import { monthText, type Month } from '@/common/month'

/** The day of a month with the same number as a date; the first where it has no such day, or for no date. */
export function sameDayIn(month: Month, date: string): string {
  const day = Number(date.slice(8))
  const lastDay = new Date(month.year, month.month, 0).getDate()
  return `${monthText(month)}-${fillZero(day && day <= lastDay ? day : 1)}`
}
