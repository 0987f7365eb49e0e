/*
 * Sells courses in two steps: offer checks an order and names its price, and grant carries it out.
 * An order with a groupId joins a group, one with just a groupNum opens a group, and any other
 * buys alone. Groups are kept in world.buyingGroups.
 */
import type { PaymentOrder } from '@/common/api/payment'
import type { Seller } from '../payment/sellers'
import { groupPricesOf, isRunning, openGroupOf } from '../promotion/offers'
import { endOfPromotion } from '../promotion/seeds'
import { newId, world } from '../world'
import { grantCourse, hasCourse } from './access'
import { courseById, institutionOf } from './catalogue'

/**
 * Both ids must match, so a group for another course is not found. The order's memberId holds the
 * course id here.
 */
const joinedGroup = ({ groupId, memberId }: PaymentOrder) =>
  world.buyingGroups.find(({ id, courseId }) => id === groupId && courseId === memberId)

/** Courses at the till, bought alone or in a group. A group's members get the course once it is full. */
export const courseSeller: Seller = {
  offer(order, user) {
    const course = courseById(order.memberId)
    if (!course) return '课程不存在或已下架~'
    if (hasCourse(user.id, course.id)) return '您已购买该课程~'
    if (openGroupOf(user.id, course.id)) return '您已参与该课程的拼团~'
    const group = joinedGroup(order)
    if (order.groupId && (!group || !isRunning(group))) return '拼团已结束~'
    if (group && group.memberIds.length >= group.num) return '该团人数已满~'
    // A joined group keeps the price it was opened with. A missing or empty price is refused,
    // while the text '0.00' is not empty and passes.
    const money = group?.price ?? (order.groupNum ? groupPricesOf(course)[order.groupNum] : course.money)
    return money ? { name: course.title, img: course.img, money, institutionId: institutionOf(course) } : '价格有误~'
  },

  grant(order, user) {
    const { memberId: courseId, groupNum } = order
    const group = joinedGroup(order)
    if (group) {
      group.memberIds.push(user.id)
      // In a group of three the third member brings the count to three, and all three get the
      // course at that moment.
      if (group.memberIds.length >= group.num) group.memberIds.forEach((userId) => grantCourse(userId, courseId))
    } else if (groupNum) {
      const price = groupPricesOf(courseById(courseId)!)[groupNum]
      const endTime = endOfPromotion()
      // The opener is the first member and gets no course yet.
      world.buyingGroups.push({ id: newId(), courseId, num: Number(groupNum), price, endTime, memberIds: [user.id] })
    } else {
      grantCourse(user.id, courseId)
    }
  },
}
