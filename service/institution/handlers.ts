import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { world } from '../world'

export const institutionHandlers = {
  getUserInstitution: ({ userId }) => {
    const institution = world.institutions.find((one) => one.userId === userId)
    return { obj: { isInstitution: institution ? '1' : '0', id: institution?.id ?? '' } }
  },
} satisfies Partial<Handlers<typeof userApi>>
