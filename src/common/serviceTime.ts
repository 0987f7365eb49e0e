/*
 * The service's time, by which battles, exams and offers open and end. A phone may be some minutes off, or in another
 * zone; what its user picks or measures stays on its own clock.
 */

/** ms by which the phone's clock is ahead. */
let ahead = 0
/** The time of the newest reply. */
let newest = 0

/** Takes the time from a reply's `Date` header. `askedAt` is when the phone has sent its question, by its own clock. */
export function learnTime(askedAt: number, date: string | null): void {
  const time = Date.parse(date ?? '')
  // One from a cache tells the time at which it was kept.
  if (!(time > newest)) return
  newest = time
  // The reply was given between the question and now, up to a second later than its header says.
  const [least, most] = [askedAt - time - 1000, Date.now() - time]
  // What agrees with that stays: a right clock as it is, and what a quicker reply has told of a wrong one.
  if (ahead < least || ahead > most) ahead = Math.min(Math.max(0, least), most)
}

/** In ms, as `Date.now()`. */
export const serviceNow = (): number => Date.now() - ahead

/** The moment that the service means by "2025-03-01 09:00:00", in ms; `NaN` for none. It keeps Beijing's time. */
export function momentOf(text = ''): number {
  const [year, month, day, hour = 0, minute = 0, second = 0] = text.match(/\d+/g)?.map(Number) ?? []
  return Date.UTC(year, month - 1, day, hour - 8, minute, second)
}

export interface Difference {
  id: '1'
  day: number
  hour: number
  minute: number
  second: number
}

/** What is left until the end; nothing when it has passed. */
export function calculateDifference(end: string, now = serviceNow()): Difference | undefined {
  const seconds = momentOf(end) / 1000 - Math.floor(now / 1000)
  if (!(seconds >= 0)) return undefined
  return {
    id: '1',
    day: Math.floor(seconds / 86400),
    hour: Math.floor(seconds / 3600) % 24,
    minute: Math.floor(seconds / 60) % 60,
    second: seconds % 60,
  }
}
