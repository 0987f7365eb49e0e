/** Dates and times to show and to pick, all in the phone's local time. `serviceTime.ts` tells when their moment comes. */

/** Two digits at least; nothing counts as 0. */
export const fillZero = (value: number | string | undefined): string => String(value || 0).padStart(2, '0')

/**
 * Reads a date as the service writes it, "2025-03-01 09:00:00" or with fractions of a second.
 * Not every phone reads that form by itself.
 */
export function toDate(value: Date | number | string): Date {
  if (typeof value !== 'string') return new Date(value)
  if (/[TZ]/.test(value)) return new Date(value)
  return new Date(value.replace(/-/g, '/').replace(/^(\d{4}\/\d\d\/\d\d\s\d\d:\d\d:\d\d).*$/, '$1'))
}

/** "2025-03-01", with another separator "2025.03.01", with the time "2025-03-01 09:00:00". */
export function getNowTime(withTime = false, separator = '-', now = new Date()): string {
  const date = [now.getFullYear(), fillZero(now.getMonth() + 1), fillZero(now.getDate())].join(separator)
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map(fillZero).join(':')
  return withTime ? `${date} ${time}` : date
}

/** "2025-03-01" for a day some days and months later, or earlier. One that its month lacks runs on into the next. */
export const shiftDay = (from: Date, { days = 0, months = 0 } = {}): string =>
  getNowTime(false, '-', new Date(from.getFullYear(), from.getMonth() + months, from.getDate() + days))

/** A moment of the service without its seconds. */
export const toMinute = (time?: string): string => (time ?? '').slice(0, 16)

export const getNowMin = (): number => new Date().getMinutes()

export const getNowHourAndMin = (now = new Date()): [hour: number, minute: number] => [now.getHours(), now.getMinutes()]

/** "3月5日 08:07"; empty for no date. */
export function formatDate(value: Date | number | string | undefined): string {
  if (!value) return ''
  const date = toDate(value)
  if (isNaN(date.getTime())) return ''
  return `${date.getMonth() + 1}月${date.getDate()}日 ${fillZero(date.getHours())}:${fillZero(date.getMinutes())}`
}

/** Options of a time picker: "00" to "23" for 24, from "01" when it doesn't begin at zero. */
export const getNowTimeList = (length: number, fromZero = true): string[] =>
  Array.from({ length }, (_, value) => fillZero(value)).slice(fromZero ? 0 : 1)

/** Whole seconds between two times in milliseconds; 0 when one is missing. */
export const calculateDuration = (start: number, end: number): number =>
  start && end ? Math.round((end - start) / 1000) : 0

/** "01:02:03" for 3723 seconds. */
export const getDurationTime2 = (seconds: number): string =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, Math.floor(seconds) % 60].map(fillZero).join(':')

/** "03:07" for 187 seconds; two hours are "120:00". */
export const clockText = (seconds: number): string =>
  Number.isFinite(seconds) ? `${fillZero(Math.floor(seconds / 60))}:${fillZero(Math.floor(seconds % 60))}` : '00:00'

/** "每周一,三,日" for "1,3,7"; "仅一次" for "0". */
export function convertNumToText(days: string): string {
  if (days === '0') return '仅一次'
  const words = ['', '一', '二', '三', '四', '五', '六', '日', '八', '九']
  return `每周${days.split(',').map((day) => words[Number(day.trim())] || day.trim())}`
}
