import { getNowTime, toDate } from '@/common/dates'

/** A week of study: dates such as "2026-03-02", empty while none are chosen. */
export interface Week {
  startDate: string
  endDate: string
}

const shifted = (day: Date, days: number): string =>
  getNowTime(false, '-', new Date(day.getFullYear(), day.getMonth(), day.getDate() + days))

/** Weeks begin on Monday; the current one ends today. */
export function weekOf(kind: 'current' | 'last', today = new Date()): Week {
  const sinceMonday = (today.getDay() + 6) % 7
  return kind === 'current'
    ? { startDate: shifted(today, -sinceMonday), endDate: shifted(today, 0) }
    : { startDate: shifted(today, -sinceMonday - 7), endDate: shifted(today, -sinceMonday - 1) }
}

/** Seven days from the date on, or up to it. */
export function weekFrom(startDate: string): Week {
  return { startDate, endDate: shifted(toDate(startDate), 6) }
}

export function weekUpTo(endDate: string): Week {
  return { startDate: shifted(toDate(endDate), -6), endDate }
}
