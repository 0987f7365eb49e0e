import type { UserRecord } from '@/common/api/account'
import { institutionApi } from '@/common/api/institution'

/** The party that the user runs, with what the user may see of it. An institution goes before a person. */
export async function askOwnParty({ settledType, settledStatus }: Partial<UserRecord> = {}) {
  const type = settledType === '2' ? '2' : settledStatus === '2' ? '1' : ''
  const { obj: party, data: rights = [] } = type ? await institutionApi.getMyInstitution({ type }) : {}
  return { party, rights }
}

/** The service alone decides, by the exact name. */
export const checkPermission = (rights: { name: string }[] | undefined, name: string): boolean =>
  !!rights?.some((right) => right.name === name)
