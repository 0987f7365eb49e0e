import type { HubFigures, ManagedStudent } from '@/common/api/management'
import { sumOf } from '../money'
import type { Order } from '../payment/records'
import { flag } from '../reply'
import { dateIn } from '../time'
import { world } from '../world'
import { customerOf } from './parties'

/* Every figure of a party is counted here, from the orders and visits that its lists show. */

/** Whether a moment lies in a span of days or months, both ends included; an empty end is open. */
export const isWithin = (time = '', start = '', end = '') => time >= start && (!end || time.slice(0, end.length) <= end)

/** The oldest first. */
export const ordersOf = (partyId: string) => world.orders.filter(({ institutionId }) => institutionId === partyId)

export const salesOf = (partyId: string) => ordersOf(partyId).filter(({ paidTime }) => paidTime)

export const paidWithin = (sales: Order[], start: string, end = start) =>
  sales.filter(({ paidTime }) => isWithin(paidTime, start, end))

export const takingsOf = (sales: Order[]) => ({ money: sumOf(sales.map(({ amount }) => amount)), count: sales.length })

/** Whoever has visited or ordered, the latest to join first. A payment makes a lead a student. */
export function peopleOf(partyId: string): ManagedStudent[] {
  const contacts = [
    ...world.visits.filter(({ institutionId }) => institutionId === partyId),
    ...ordersOf(partyId).map(({ userId, createTime }) => ({ userId, time: createTime })),
  ].sort((one, other) => one.time.localeCompare(other.time))
  const sales = salesOf(partyId)
  return [...new Set(contacts.map(({ userId }) => userId))].reverse().map((id) => {
    const { userName: name, ...customer } = customerOf(id)
    const bought = sales.filter(({ userId }) => userId === id)
    return {
      ...customer,
      id,
      name,
      studyType: flag(bought.length),
      serverType: ['0', '2', '2'][bought.length] ?? '1',
      payTime: bought[0]?.paidTime ?? '',
      joinTime: contacts.find(({ userId }) => userId === id)!.time,
    }
  })
}

export const joinedWithin = (people: ManagedStudent[], start: string, end = start) =>
  people.filter(({ joinTime }) => isWithin(joinTime, start, end))

/** Students ("1") belong to the day of their first payment, leads ("0") to that of their first visit. */
export const ofKindWithin = (people: ManagedStudent[], kind: string, start = '', end = start) =>
  people.filter(({ studyType, payTime, joinTime }) => studyType === kind && isWithin(payTime || joinTime, start, end))

export function hubFiguresOf(partyId: string): HubFigures {
  const [sales, people] = [salesOf(partyId), peopleOf(partyId)]
  const thisMonth = dateIn(0).slice(0, 7)
  const [today, month] = [dateIn(0), thisMonth].map((span) => takingsOf(paidWithin(sales, span)))
  return {
    orderNum: today.count,
    money: today.money,
    monthOrderNum: month.count,
    monthMoney: month.money,
    lastStudyNum: joinedWithin(people, dateIn(-1)).length,
    monthStudyNum: joinedWithin(people, thisMonth).length,
    studyNum: people.length,
    payStudyNum: ofKindWithin(people, '1').length,
  }
}

/** What is on its way has left the balance; what failed has come back to it. */
export function balanceOf(partyId: string) {
  const own = world.withdrawals.filter(({ institutionId }) => institutionId === partyId)
  const [audit, success, error] = ['0', '1', '2'].map((status) =>
    sumOf(own.filter((one) => one.status === status).map(({ money }) => money)),
  )
  return { audit, success, error, money: sumOf([takingsOf(salesOf(partyId)).money, `-${audit}`, `-${success}`]) }
}
