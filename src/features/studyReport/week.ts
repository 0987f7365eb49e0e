import { shiftDay, toDate } from '@/common/dates'

/** A week of study: dates such as "2026-03-02", empty while none are chosen. */
export interface Week {
  startDate: string
  endDate: string
}

/** Weeks begin on Monday; the current one ends today. */
export function weekOf(kind: 'current' | 'last', today = new Date()): Week {
  const sinceMonday = (today.getDay() + 6) % 7
  return kind === 'current'
    ? { startDate: shiftDay(today, { days: -sinceMonday }), endDate: shiftDay(today) }
    : { startDate: shiftDay(today, { days: -sinceMonday - 7 }), endDate: shiftDay(today, { days: -sinceMonday - 1 }) }
}

/** Seven days from the date on, or up to it. */
export function weekFrom(startDate: string): Week {
  return { startDate, endDate: shiftDay(toDate(startDate), { days: 6 }) }
}

export function weekUpTo(endDate: string): Week {
  return { startDate: shiftDay(toDate(endDate), { days: -6 }), endDate }
}
