// The service keeps Beijing's time, and writes it without a zone.
process.env.TZ = 'Asia/Shanghai'

const minute = 60_000

/** In ms. */
export const day = 24 * 60 * minute

/** A moment as the service writes it, on its clock: "2026-03-05 08:07:09". */
export function timeText(moment = Date.now()): string {
  return new Date(moment - new Date(moment).getTimezoneOffset() * minute).toISOString().slice(0, 19).replace('T', ' ')
}

export const minutesAgo = (minutes: number) => timeText(Date.now() - minutes * minute)

/** The date this number of days from today; days gone by are negative. */
export const dateIn = (days: number) => timeText(Date.now() + days * day).slice(0, 10)

/** Not all at this time of day, so that a list of them looks lived. */
export const daysAgo = (days: number) => minutesAgo(days * 24 * 60 + ((days * 37) % 300))

/** The dates from one to another, both included, up to a limit. */
export function datesBetween(start: string, end: string, most: number): string[] {
  const first = Date.parse(start)
  const length = Math.min(most, (Date.parse(end) - first) / day + 1)
  return Array.from({ length }, (_, index) => new Date(first + index * day).toISOString().slice(0, 10))
}
