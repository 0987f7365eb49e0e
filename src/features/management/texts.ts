import type { LiveSessionRow, ManagedStudent } from '@/common/api/management'

/** "招商银行 (7010)", or what of it is known. */
export const cardName = (bank?: string, code?: string): string =>
  [bank, code && `(${code.slice(-4)})`].filter(Boolean).join(' ')

/** "2024-05-01 19:00:00~21:00:00" */
export const timeLine = ({ startTime, endTime }: Partial<LiveSessionRow>): string =>
  startTime ? `${startTime}~${(endTime ?? '').slice(11)}` : ''

export const nameOf = ({ realName, name }: Partial<ManagedStudent>): string => realName || name || ''
