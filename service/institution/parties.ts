import type { ApiReply } from '@/common/api/call'
import type { Institution } from '@/common/api/institution'
import type { Context } from '../handlers'
import { userOf } from '../people/people'
import { refuse } from '../reply'
import { world } from '../world'
import type { Party } from './seeds'

export const partyById = (id?: string) => world.institutions.find((party) => party.id === id)

/** What anybody may know of a party. */
export const publicOf = ({ id, userId, type, img, name, introduce }: Party): Institution => ({
  id,
  userId,
  type,
  img,
  name,
  introduce,
})

/** Answers only whoever runs the party that the call is about. */
export const forOwner =
  <Args, Reply extends ApiReply | void>(
    idOf: (args: NoInfer<Args>) => string | undefined,
    answer: (args: Args, party: Party) => Reply,
  ) =>
  (args: Args, { user }: Context) => {
    const party = partyById(idOf(args))
    return party && party.userId === user.id ? answer(args, party) : refuse('您暂无权限查看哦')
  }

export const byId = ({ id }: { id: string }) => id

/** A customer as the lists of the management centre name one. */
export function customerOf(userId: string) {
  const { name = '已注销用户', realName, head = '', tel = '', isMember, memberImg } = userOf(userId) ?? {}
  return { userId, userName: name, realName, head, tel, isMember, memberImg }
}
