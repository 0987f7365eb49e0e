/*
 * Shows a party its students: who they are, what they bought and how far they have come. Purchases
 * are read from the party's orders or sales, and progressOf gives a percent for each lesson of a
 * course. Both the study list and the lesson history rest on that one array, so their figures
 * agree. The history finds its owner through the course, the other calls through the party's id.
 */
import type { institutionApi } from '@/common/api/institution'
import { courseById, institutionOf, lessonsIn, teacherNameOf } from '../course/catalogue'
import { pair } from '../course/seeds'
import type { Handlers } from '../handlers'
import { less } from '../money'
import { avatar } from '../pictures/addresses'
import { numberOf } from '../random'
import { flag, pageOf } from '../reply'
import { dateIn } from '../time'
import { world } from '../world'
import { ofKindWithin, ordersOf, peopleOf, salesOf, takingsOf } from './books'
import { byId, forOwner } from './parties'

/**
 * The filter gives a fresh array, which callers may shorten without harm to the sales.
 */
const boughtBy = (partyId: string, userId: string) => salesOf(partyId).filter((sale) => sale.userId === userId)

/** The percent of each lesson of a course. Who has an account has watched what the app reported; a lesson counts 30 minutes. */
function progressOf(userId: string, courseId: string): number[] {
  // The course must exist, as the lookup is not tested here.
  const lessons = lessonsIn(courseById(courseId)!)
  // For ids that begin with "learner" a number of lessons from 0 to the whole course counts as
  // reached; others start from 0 and depend on their watched seconds.
  const reached = userId.startsWith('learner') ? numberOf(userId + courseId) % (lessons.length + 1) : 0
  return lessons.map(({ id }, index) => {
    // The last two lessons reached are partly seen, between 10 and 89 percent. With 5 reached, the
    // first three are at 100 and the next two in between.
    if (index < reached) return index < reached - 2 ? 100 : 10 + (numberOf(userId + id) % 80)
    // 1800 seconds are 100 percent, so 900 give 50. Rounding up makes a single second count as 1,
    // enough for a lesson to be begun.
    return Math.min(100, Math.ceil((world.watchedSeconds.get(pair(userId, id)) ?? 0) / 18))
  })
}

export const studentHandlers = {
  getInstitutionStudentList: forOwner(byId, ({ id, studyType, name, startTime, endTime, page, limit }) => {
    const found = ofKindWithin(peopleOf(id), studyType, startTime, endTime).filter((one) =>
      [one.name, one.realName, one.tel].some((text) => text?.includes(name)),
    )
    return pageOf(found, page, limit)
  }),

  getInstitutionStudentById: forOwner(byId, ({ id, userId }) => {
    const bought = boughtBy(id, userId)
    const { count: payCount, money: payMoney } = takingsOf(bought)
    // The pop takes the last purchase off the list, so the takings have to be worked out before
    // it.
    return { obj: { payCount, payMoney, payTime: bought.pop()?.paidTime ?? '' } }
  }),

  getInstitutionStudentPayList: forOwner(byId, ({ id, userId, page, limit }) => {
    // Taken from the orders and not the sales, so unpaid ones can appear too, with their own
    // status.
    const own = ordersOf(id).filter((order) => order.userId === userId)
    const rows = own.reverse().map(({ orderNo, img, name, amount, memberId, createTime, paidTime }) => {
      // The full price comes from the catalogue as it is now, and the discount is whatever the
      // order's amount falls short of it.
      const oldMoney = courseById(memberId)!.money
      const couponMoney = less(oldMoney, amount)
      const status = flag(paidTime)
      return {
        orderNo,
        status,
        img,
        shopName: name,
        price: amount,
        oldMoney,
        couponMoney,
        createTime,
        backTime: paidTime,
      }
    })
    return pageOf(rows, page, limit)
  }),

  getStudyByStudent: forOwner(byId, ({ id, studentId, page, limit }) => {
    const rows = boughtBy(id, studentId).map(({ memberId: code, img, name: title }) => {
      const ratios = progressOf(studentId, code)
      // From 1 percent a lesson is begun, at 100 it is complete. Ratios of 100, 40, 0 and 0 give 2
      // and 1, which become rates of 50 and 25.
      const [nowProgress, completion] = [1, 100].map((least) => ratios.filter((ratio) => ratio >= least).length)
      const [attendanceRate, completionRate] = [nowProgress, completion].map((count) =>
        Math.round((count / ratios.length) * 100),
      )
      const classProgress = ratios.length
      return { id: code, code, img, title, classProgress, nowProgress, completion, attendanceRate, completionRate }
    })
    return pageOf(rows, page, limit)
  }),

  getHistoryByStudent: forOwner(
    ({ classId }) => courseById(classId) && institutionOf(courseById(classId)!),
    ({ classId, userId, page, limit }) => {
      const course = courseById(classId)!
      const ratios = progressOf(userId, classId)
      const teacherName = teacherNameOf(course)
      // Ratios and lessons come from the same lessonsIn list, so one index fits both. Start times
      // lie two days apart from a hundred days ago on, and fully watched lessons 1, 5, 9 and so on
      // count as favourites even when not marked.
      const rows = lessonsIn(course).map(({ id, type, name, img, link, channelId }, index) => ({
        ...{ id, type, name, img, link, channelId, teacherName },
        teacherHead: avatar(teacherName),
        isCollect: flag(world.favouriteLessons.has(pair(userId, id)) || (ratios[index] === 100 && index % 4 === 1)),
        startTime: `${dateIn(index * 2 - 100)} 19:30`,
        ratio: ratios[index],
      }))
      return pageOf(rows, page, limit)
    },
  ),
} satisfies Partial<Handlers<typeof institutionApi>>
