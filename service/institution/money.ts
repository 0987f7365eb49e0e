/*
 * Answers the owner's calls about money and keeps the withdrawals in world. forOwner finds the
 * party and checks its owner before an answer runs, so the bodies deal with the party's own data.
 * A new withdrawal is appended with status "0"; the control then settles it, and the lists read
 * the same records.
 */
import type { institutionApi } from '@/common/api/institution'
import type { Handlers } from '../handlers'
import { sumOf } from '../money'
import { flag, pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { balanceOf, isWithin, ordersOf } from './books'
import { paymentsOf, termsOf } from './history'
import { byId, customerOf, forOwner } from './parties'

const withdrawalById = (id?: string) => world.withdrawals.find((one) => one.id === id)
const byInstitutionId = ({ institutionId }: { institutionId: string }) => institutionId

/** What a party has earned, taken out and paid. */
export const moneyHandlers = {
  getPaymentByInstitution: forOwner(byId, ({ id, shopName, endTime, page, limit }) => {
    // The endTime works as a prefix of the creation time, so a day or a month both fit, and
    // shopName may also be part of an order number.
    const found = ordersOf(id).filter(
      ({ createTime, name, orderNo }) =>
        createTime.startsWith(endTime) && (name.includes(shopName) || orderNo.includes(shopName)),
    )
    const rows = found.reverse().map(({ userId, orderNo, createTime, paidTime, name, payType, memberId, amount }) => ({
      ...customerOf(userId),
      orderNo,
      createTime,
      payType,
      status: flag(paidTime),
      shopName: name,
      classCode: memberId,
      price: amount,
    }))
    return pageOf(rows, page, limit)
  }),

  getInstitutionPayList: forOwner(byInstitutionId, ({ startTime, endTime, page, limit }, { id }) => {
    const found = paymentsOf(id).filter(({ createTime }) => isWithin(createTime, startTime, endTime))
    // The sum covers the whole range, not just the page that is returned.
    return { ...pageOf(found, page, limit), obj: sumOf(found.map(({ money }) => money)) }
  }),

  getWithdrawalInstitutionTotal: forOwner(byId, ({ id }) => ({ obj: balanceOf(id) })),

  getInstitutionBank: forOwner(byId, (_, { banks }) => ({ data: banks })),

  withdrawalInstitution: forOwner(byInstitutionId, ({ institutionId, money, bankId }, { banks }) => {
    const bank = banks.find(({ id }) => id === bankId)
    if (!bank) return refuse('银行卡不存在~')
    // Written as a negation so that text which is no number, and gives NaN, is refused along with
    // zero and less.
    if (!(Number(money) > 0)) return refuse('提现金额有误~')
    // An equal amount passes, so the balance can be emptied.
    if (Number(money) > Number(balanceOf(institutionId).money)) return refuse('提现金额超过账户余额~')
    const terms = termsOf(money, timeText())
    world.withdrawals.push({ id: newId(), institutionId, bankName: bank.name, code: bank.code, status: '0', ...terms })
    return {}
  }),

  getWithdrawalInstitutionList: forOwner(byId, ({ id, startTime, endTime }) => {
    // The filter makes a new array, so reversing it leaves the stored list oldest first.
    const found = world.withdrawals
      .filter(({ institutionId, createTime }) => institutionId === id && isWithin(createTime, startTime, endTime))
      .reverse()
    const months = [...new Set(found.map(({ createTime }) => createTime.slice(0, 7)))].map((month) => {
      const list = found.filter(({ createTime }) => createTime.startsWith(month))
      // Failed withdrawals stay in the month's list but do not count in its sum.
      const money = sumOf(list.filter(({ status }) => status !== '2').map(({ money }) => money))
      // The pattern also takes a leading zero: "-05" becomes "年5" and "-12" becomes "年12".
      return { name: `${month.replace(/-0?/, '年')}月`, money, list }
    })
    return { data: months }
  }),

  getWithdrawalInstitutionById: forOwner(
    ({ id }) => withdrawalById(id)?.institutionId,
    ({ id }) => ({ obj: withdrawalById(id) }),
  ),
} satisfies Partial<Handlers<typeof institutionApi>>

export const moneyControls = {
  /** Pays out a withdrawal, or the newest one; `status` "2" lets it fail. */
  withdrawal({ id, status = '1', remark = '' }: { id?: string; status?: string; remark?: string }) {
    // The newest is the last in the list; an empty list gives undefined, which the next line
    // passes over.
    const withdrawal = id ? withdrawalById(id) : world.withdrawals[world.withdrawals.length - 1]
    // A withdrawal is decided once: after status "0" is gone, further calls change nothing.
    if (withdrawal?.status === '0') Object.assign(withdrawal, { status, remark, auditTime: timeText() })
  },
}
