import type { UserRecord } from '@/common/api/account'
import type { Person } from '@/common/api/people'
import { world } from '../world'
import { learners, regulars } from './crowds'

/** A user by id. Most owners of institutions have no account here: they look like their institution. */
export function userOf(id: string): UserRecord | undefined {
  const isIt = (one: UserRecord) => one.id === id
  const user = world.users.find(isIt) ?? regulars.find(isIt) ?? learners.find(isIt)
  if (user) return user
  const institution = world.institutions.find(({ userId }) => userId === id)
  return institution && { id, name: institution.name, head: institution.img }
}

export function personOf(id: string): Person {
  const { name = '已注销用户', head = '', memberImg = '', isMember = '0' } = userOf(id) ?? {}
  return { id, name, head, memberImg, isMember }
}

/** The fields by which a post, a comment or a piece of news names its user. */
export function authorOf(userId: string) {
  const { name, head, memberImg, isMember } = personOf(userId)
  return { userId, userName: name, head, memberImg, isMember }
}

export const isFollowing = (userId: string, otherId: string): boolean =>
  world.follows.some((follow) => follow.userId === userId && follow.toId === otherId)

export const hasBlocked = (userId: string, otherId: string): boolean =>
  world.blocks.some((block) => block.userId === userId && block.otherId === otherId)

/** Ids, the latest first. */
export const followsOf = (id: string): string[] =>
  world.follows.flatMap(({ userId, toId }) => (userId === id ? [toId] : [])).reverse()

export const fansOf = (id: string): string[] =>
  world.follows.flatMap(({ userId, toId }) => (toId === id ? [userId] : [])).reverse()

/** Makes a list hold the row once (`type` "1") or not at all, however often that is asked for. */
export function setRow<Row>(rows: Row[], type: string, isIt: (row: Row) => boolean, row: Row): void {
  const place = rows.findIndex(isIt)
  if (type === '1' && place < 0) rows.push(row)
  if (type === '0' && place >= 0) rows.splice(place, 1)
}
