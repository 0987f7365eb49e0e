/*
 * Expands a compact table of offers into full membership tiers, with a price per day worked out
 * from the total, and finds a tier by its id. The tiers keep the order of the table.
 */
import type { MemberTier } from '@/common/api/membership'
import { yuan } from '../money'

const offers: [id: string, name: string, type: string, month: number, money: string, allowances: number[]][] = [
  ['1', '周卡会员', '1', 1, '9.90', [50, 2, 20, 5]],
  ['2', '月度会员', '2', 1, '30.00', [100, 3, 50, 10]],
  ['4', '季度会员', '2', 3, '78.00', [200, 5, 80, 20]],
  ['3', '年度会员', '2', 12, '198.00', [500, 10, 200, 50]],
]

export const tiers: Required<MemberTier>[] = offers.map(([id, name, type, month, money, allowances]) => {
  const [questNum, downCount, aiQuest, aiImg] = allowances.map(String)
  // A week counts as 7 days and a month as 30: '9.90' for one week gives '1.41' a day, and '78.00'
  // for three months gives '0.87'.
  const day = yuan(Number(money) / month / (type === '1' ? 7 : 30))
  return { id, name, type, month, money, day, questNum, downCount, aiQuest, aiImg, vipMark: `zembrit.member.${id}` }
})

export const tierById = (id = '') => tiers.find((tier) => tier.id === id)
