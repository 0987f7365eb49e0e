const minute = 60_000
const day = 24 * 60 * minute

/** A moment as the service writes it, on the local clock: "2026-03-05 08:07:09". */
export function timeText(moment = Date.now()): string {
  return new Date(moment - new Date(moment).getTimezoneOffset() * minute).toISOString().slice(0, 19).replace('T', ' ')
}

export const minutesAgo = (minutes: number) => timeText(Date.now() - minutes * minute)

/** The date so many days from today; days gone by are negative. */
export const dateIn = (days: number) => timeText(Date.now() + days * day).slice(0, 10)
