/*
 * Manages group chats: their members, roles, names and notices. A group's own data sits in
 * `world.chatGroups`, while membership is a seat of type '2' in `world.chatSeats`, which also
 * holds the role and the member's personal settings. Permissions therefore come from looking up
 * the caller's seat, and removing a seat is all it takes to leave a group.
 */
import { chatGroupRole, type chatApi } from '@/common/api/chat'
import type { Handlers } from '../handlers'
import { personOf, userOf } from '../people/people'
import { qrCode } from '../pictures/addresses'
import { decline, flag, refuse } from '../reply'
import { newId, world } from '../world'
import { newSeat, type Seat } from './records'
import { findSeat, membersOf, personIn, say, threadOf } from './threads'

const { owner, admin, member } = chatGroupRole

export const notInGroup = decline('你已不在该群聊中~')
const noSuchGroup = decline('群聊不存在~')
const notAllowed = refuse('你没有权限进行此操作~')

const groupOf = (id: string) => world.chatGroups.find((group) => group.id === id)
/**
 * Undefined for anybody outside the group, so it also serves as the test for membership.
 */
const roleOf = (userId: string, groupId: string) => findSeat(userId, '2', groupId)?.role
const manages = (userId: string, groupId: string) => [owner, admin].some((role) => role === roleOf(userId, groupId))
/**
 * Clients send this back to name a member in `editChatGroupUserType`, so the format must stay the
 * same as in the member list.
 */
const membershipId = ({ otherId, userId }: Seat) => `${otherId}-${userId}`

/** A new member sees what is said from now on. */
function join(groupId: string, userIds: string): void {
  for (const userId of new Set(userIds.split(','))) {
    // Unknown users and present members are passed over, so adding somebody twice neither makes a
    // second seat nor resets their role.
    if (!userOf(userId) || roleOf(userId, groupId)) continue
    const seat = newSeat(userId, '2', groupId, { role: member })
    // Must be set before the joining message is said, so that this message falls after the mark
    // and the newcomer sees it.
    seat.clearedUpTo = threadOf(seat).length
    world.chatSeats.push(seat)
    say(seat, { type: '4', content: personOf(userId).name })
  }
}

export const groupHandlers = {
  addChatGroup: ({ name, ids }, { user }) => {
    const id = newId()
    world.chatGroups.push({ id, name, notice: '', isShare: '1' })
    // The creator is seated before the others join; if `ids` names them too, `join` skips them and
    // they remain owner.
    world.chatSeats.push(newSeat(user.id, '2', id, { role: owner }))
    join(id, ids)
    return { obj: id }
  },

  getChatGroupUser: ({ groupId }, { user }) => {
    const [group, seat] = [groupOf(groupId), findSeat(user.id, '2', groupId)]
    if (!group || !seat) return notInGroup
    const own = { type: seat.role, otherName: seat.nickname ?? '', isShow: seat.isDisturb === '1' ? '0' : '1' }
    return {
      obj: { groupName: group.name, content: group.notice, isShare: group.isShare, isTop: seat.isTop, ...own },
      count: membersOf(groupId).length,
    }
  },

  getChatGroupUserList: ({ id }) => ({
    data: membersOf(id).map((seat) => {
      const { name, head, memberImg, isMember } = personIn(seat, seat.userId)
      return {
        id: membershipId(seat),
        userId: seat.userId,
        type: seat.role!,
        userName: name,
        head,
        memberImg,
        isMember,
      }
    }),
  }),

  addChatGroupUser: ({ groupId, userId }, { user }) => {
    const group = groupOf(groupId)
    if (!group) return noSuchGroup
    // With `isShare` at '1' ordinary members may bring others in; otherwise it takes the owner or
    // an admin. Adding oneself needs neither.
    const mayInvite = manages(user.id, groupId) || (group.isShare === '1' && roleOf(user.id, groupId))
    if (userId !== user.id && !mayInvite) return notAllowed
    join(groupId, userId)
  },

  deleteChatGroupUser: ({ groupId, userId }, { user }) => {
    const seat = findSeat(userId, '2', groupId)
    if (!seat) return refuse('该成员不在群聊中~')
    // Anybody may leave by themselves. The owner and admins can remove others, admins included,
    // but not the owner.
    if (userId !== user.id && (!manages(user.id, groupId) || seat.role === owner)) return notAllowed
    world.chatSeats.splice(world.chatSeats.indexOf(seat), 1)
    // Read after the removal, so the leaver can't be their own heir. If an owner leaves, the first
    // remaining member takes over; if nobody remains, the group stays without seats.
    const [heir] = membersOf(groupId)
    if (seat.role === owner && heir) heir.role = owner
  },

  editChatGroupUser: ({ groupId, otherName, isShow, isTop }, { user }) => {
    const seat = findSeat(user.id, '2', groupId)
    if (!seat) return notInGroup
    // `isShow` and `isDisturb` are opposites: hiding is stored as `isDisturb`, and
    // `getChatGroupUser` turns it round again.
    Object.assign(seat, { nickname: otherName, isDisturb: flag(isShow === '0'), isTop })
  },

  editChatGroupUserType: ({ id, type }, { user }) => {
    const seat = world.chatSeats.find((one) => one.type === '2' && membershipId(one) === id)
    // The owner alone assigns roles, and the owner's own seat can't be changed, which keeps a
    // group from losing its owner here.
    if (!seat || seat.role === owner || roleOf(user.id, seat.otherId) !== owner) return notAllowed
    // Any value but admin makes a plain member, so a second owner can't be appointed.
    seat.role = type === admin ? admin : member
  },

  editChatGroup: ({ id, name, content }, { user }) => {
    if (!manages(user.id, id)) return notAllowed
    // A missing `content` spreads nothing and keeps the old notice, whereas an empty text clears
    // it.
    Object.assign(groupOf(id)!, { name }, content !== undefined && { notice: content })
  },

  editChatGroupShare: ({ id, isShare }, { user }) => {
    if (roleOf(user.id, id) !== owner) return notAllowed
    groupOf(id)!.isShare = isShare
  },

  getChatGroupCode: ({ id }) => {
    const code = qrCode(`/zembrit/#/pages/message/groupChat/groupCode?groupId=${id}&type=1`)
    const group = groupOf(id)
    return group ? { obj: { name: group.name, code } } : noSuchGroup
  },
} satisfies Partial<Handlers<typeof chatApi>>
