import { getNowTime, shiftDay } from '@/common/dates'

const dayText = (date: Date) => getNowTime(false, '.', date)

/** Begins the given years and days before today. */
const since = (years: number, days: number) => (today: Date) =>
  `${shiftDay(today, { months: -12 * years, days: -days }).replaceAll('-', '.')}-${dayText(today)}`

export const periods = [
  { value: '1', label: '今日', dateText: dayText },
  { value: '2', label: '近七天', dateText: since(0, 6) },
  { value: '3', label: '近三十天', dateText: since(0, 29) },
  { value: '4', label: '近一年', dateText: since(1, -1) },
  { value: '', label: '全部', dateText: () => '全部' },
]
