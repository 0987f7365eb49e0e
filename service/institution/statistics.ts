/*
 * Works out the figures of the management centre at each call from sales, people and scheduled
 * lessons; nothing is stored here. Sales are first cut down to a party, a course or a span of
 * time, and takingsOf then turns each part into money and count. Lessons have no recorded
 * audience, so their numbers are derived from the id and the time that has passed. Access goes
 * through forOwner, for one lesson by way of the party that holds it.
 */
import type { institutionApi } from '@/common/api/institution'
import { courseById, institutionOf } from '../course/catalogue'
import type { Scheduled } from '../course/seeds'
import type { Handlers } from '../handlers'
import { numberOf } from '../random'
import { pageOf } from '../reply'
import { dateIn, datesBetween, timeText } from '../time'
import { world } from '../world'
import { isWithin, joinedWithin, ofKindWithin, paidWithin, peopleOf, salesOf, takingsOf } from './books'
import { byId, forOwner } from './parties'

const daysOf = (start: string, end: string) => datesBetween(start, end, 366)

/**
 * Hours are compared as text, where "9" would come after "10".
 */
const twoDigits = (hour: number) => String(hour).padStart(2, '0')

/** A lesson is held for the party that sells its first course. */
export function holderOf({ courseIds: [courseId] }: Scheduled): string | undefined {
  // An unknown course gives undefined, which matches no party and so leads to a refusal.
  const course = courseById(courseId)
  return course && institutionOf(course)
}

const lessonOf = (id: string) => world.scheduled.find((lesson) => lesson.id === id)

/** As far as it has been held. */
function audienceOf({ id, startTime, endTime }: Scheduled) {
  // A running lesson counts up to now and an ended one up to its end: 25 minutes into a lesson of
  // 90 gives 25. One still to come gives a negative number, which the next line lifts to 0.
  const startDurationSum = Math.floor((Math.min(Date.now(), Date.parse(endTime)) - Date.parse(startTime)) / 60_000)
  return { startDurationSum: Math.max(0, startDurationSum), peopleSum: 180 + (numberOf(id) % 300) }
}

export const statisticsHandlers = {
  getInstitutionTotalByData: forOwner(byId, ({ id }) => {
    const sales = salesOf(id)
    // The last hour belongs to the span, hence the - 1: from 21 for 3 hours reads "21" to "23",
    // and from 0 for 24 the whole day. Without it neighbouring spans would share an hour.
    const taken = (from: number, hours: number) => {
      const [today, yesterday] = [dateIn(0), dateIn(-1)].map(
        (day) =>
          takingsOf(paidWithin(sales, `${day} ${twoDigits(from)}`, `${day} ${twoDigits(from + hours - 1)}`)).money,
      )
      return { today, yesterday }
    }
    const data = [0, 3, 6, 9, 12, 15, 18, 21].map((hour) => ({ name: `${twoDigits(hour)}:00`, ...taken(hour, 3) }))
    return { obj: taken(0, 24), data }
  }),

  getInstitutionTotalByPay: forOwner(byId, ({ id, classId, startTime, endTime }) => {
    const sales = salesOf(id).filter(({ memberId }) => !classId || memberId === classId)
    // Today's takings ignore the chosen dates but keep to the chosen course.
    const today = takingsOf(paidWithin(sales, dateIn(0)))
    return {
      obj: { ...takingsOf(paidWithin(sales, startTime, endTime)), todayMoney: today.money, todayCount: today.count },
      data: daysOf(startTime, endTime).map((day) => ({ name: day.slice(5), ...takingsOf(paidWithin(sales, day)) })),
    }
  }),

  getInstitutionTotalByClass: forOwner(byId, ({ id, startTime, endTime, page, limit }) => {
    const sales = paidWithin(salesOf(id), startTime, endTime)
    // The Map leaves one sale for each course, the last one, which lends its picture and name; the
    // takings are summed over all its sales in the span.
    const rows = [...new Map(sales.map((sale) => [sale.memberId, sale])).values()].map(({ memberId, img, name }) => ({
      id: memberId,
      img,
      title: name,
      ...takingsOf(sales.filter((sale) => sale.memberId === memberId)),
    }))
    // Money is text, and as text "90" would rank above "100". Sorting must come before the page is
    // cut.
    rows.sort((one, other) => Number(other.money) - Number(one.money))
    return pageOf(rows, page, limit)
  }),

  getInstitutionTotalByStudent: forOwner(byId, ({ id, startTime, endTime }) => {
    const people = peopleOf(id)
    const [payStudyNum, freeNum] = ['1', '0'].map((kind) => ofKindWithin(people, kind, startTime, endTime).length)
    const studyNum = payStudyNum + freeNum
    // With no students the divisor is 1, so both shares read 0.0 and not NaN. Three paying and one
    // free give 75.0 and 25.0.
    const [pay, free] = [payStudyNum, freeNum].map((count) => ((count / (studyNum || 1)) * 100).toFixed(1))
    // Yesterday's numbers do not depend on the chosen dates.
    const lastStudyNum = joinedWithin(people, dateIn(-1)).length
    const lastPayStudyNum = ofKindWithin(people, '1', dateIn(-1)).length
    return { obj: { payStudyNum, freeNum, studyNum, pay, free, lastStudyNum, lastPayStudyNum } }
  }),

  getInstitutionTotalByLine: forOwner(byId, ({ id, startTime, endTime }) => {
    // The filter returns a new array, so the sort does not touch the order of world.scheduled.
    const held = world.scheduled
      .filter(
        (one) => holderOf(one) === id && one.startTime <= timeText() && isWithin(one.startTime, startTime, endTime),
      )
      .sort((one, other) => other.startTime.localeCompare(one.startTime))
    const total = (name: 'peopleSum' | 'startDurationSum') => held.reduce((sum, one) => sum + audienceOf(one)[name], 0)
    return {
      obj: { peopleSum: total('peopleSum'), startDurationSum: total('startDurationSum') },
      data: held.map(({ id, img, name, type, startTime, endTime }) => ({ id, img, name, type, startTime, endTime })),
    }
  }),

  getInstitutionTotalByLineRecord: forOwner(
    ({ id }) => lessonOf(id) && holderOf(lessonOf(id)!),
    ({ id }) => {
      const lesson = lessonOf(id)!
      // There is a point for the start and for each full ten minutes, so 25 minutes give three. Of
      // 200 people 70 are there at the start and 186 after half an hour, the peak; from minute 190
      // the count rests at 60.
      const { peopleSum, startDurationSum } = audienceOf(lesson)
      // The room fills in the first half hour and empties towards the end.
      const data = Array.from({ length: Math.floor(startDurationSum / 10) + 1 }, (_, step) => ({
        name: timeText(Date.parse(lesson.startTime) + step * 600_000).slice(11, 16),
        count: Math.round(peopleSum * Math.min(0.35 + step * 0.2, Math.max(0.3, 1.05 - step * 0.04))),
      }))
      // The shift divides by eight and drops the rest: 240 people give 30 answers and 720 likes.
      return { obj: { peopleSum, startDurationSum, likeCount: peopleSum * 3, answer: peopleSum >> 3 }, data }
    },
  ),
} satisfies Partial<Handlers<typeof institutionApi>>
