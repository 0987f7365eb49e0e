import type { MissionPoint, Work } from '@/common/api/mission'
import { fillZero, toDate } from '@/common/dates'
import { whole } from '@/common/numbers'

/** How the `status` of a task or a node is shown. */
export const missionStates: Partial<Record<string, { text: string; icon: string; color: string }>> = {
  1: { text: '未开始', icon: 'i-solar-hourglass-line-bold', color: 'text-primary' },
  2: { text: '进行中', icon: 'i-solar-clock-circle-bold', color: 'text-primary' },
  3: { text: '按时完成', icon: 'i-solar-check-circle-bold', color: 'text-good' },
  4: { text: '逾期已完成', icon: 'i-solar-alarm-bold', color: 'text-bad' },
}

export const urgencies: Partial<Record<string, { text: string; color: string }>> = {
  1: { text: '低', color: 'bg-good/12 text-good' },
  2: { text: '中', color: 'bg-primary/12 text-primary' },
  3: { text: '高', color: 'bg-warm/16 text-warm' },
  4: { text: '极高', color: 'bg-bad/10 text-bad' },
}

/** By the number of stars. */
export const satisfactionTexts = ['', '不满意', '不满意', '一般满意', '比较满意', '非常满意']

export const isOpen = ({ status }: Work): boolean => status === '1' || status === '2'
export const isFinished = ({ status }: Work): boolean => status === '3' || status === '4'
export const isComplete = ({ count, userCount }: MissionPoint): boolean => whole(count) === whole(userCount)

export function overdueText({ status, day }: Pick<Work, 'status' | 'day'>): string {
  if (!Number(day)) return ''
  return { 2: `逾期 ${day} 天`, 4: `逾期 ${day} 天完成` }[status] ?? ''
}

/** "03-05 09:30", and in another year "2023年 03-05 09:30"; empty for no date. */
export function detailTime(text?: string, now = new Date()): string {
  const date = toDate(text ?? '')
  if (isNaN(date.getTime())) return ''
  const [month, day, hour, minute] = [date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes()].map(
    fillZero,
  )
  const year = date.getFullYear() === now.getFullYear() ? '' : `${date.getFullYear()}年 `
  return `${year}${month}-${day} ${hour}:${minute}`
}
