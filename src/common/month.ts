import { fillZero, getNowTime } from './dates'

/** A month of a calendar; `month` counts from 1. */
export interface Month {
  year: number
  month: number
}

export interface DayCell {
  day: number
  /** "2026-03-05" */
  date: string
  /** False for the days of the neighbouring months that fill the grid. */
  currentMonth: boolean
}

export const monthOf = (date = new Date()): Month => ({ year: date.getFullYear(), month: date.getMonth() + 1 })

/** "2026-03" */
export const monthText = ({ year, month }: Month): string => `${year}-${fillZero(month)}`

/** "2026年3月" for "2026-03". */
export const monthName = (month: string): string => `${month.replace(/-0?/, '年')}月`

/** The month this many months later, or earlier. */
export const stepMonth = ({ year, month }: Month, step: number): Month => monthOf(new Date(year, month - 1 + step))

/** The six weeks that hold a month, each from Sunday on. */
export function monthCells({ year, month }: Month): DayCell[] {
  const lead = new Date(year, month - 1).getDay()
  return Array.from({ length: 42 }, (_, cell) => {
    const date = new Date(year, month - 1, cell - lead + 1)
    return { day: date.getDate(), date: getNowTime(false, '-', date), currentMonth: date.getMonth() === month - 1 }
  })
}
