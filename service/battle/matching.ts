/*
 * Brings together two players who want the same battle and starts it. Frame '1' pairs the sender
 * with someone waiting in `world.pkQueue` or queues the ticket; frame '2' gives a waiting player a
 * random classmate instead. `pair` sends the start to both and also keeps it in `world.pkMatches`,
 * where `getWait` finds it by `uid`.
 */
import { randomInt } from 'node:crypto'
import type { BattleAppFrames } from '@/common/api/battle'
import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { classmates } from '../people/classmates'
import { personOf, userOf } from '../people/people'
import { sendFrame, type FrameHandlers } from '../server/socket'
import { toJson } from '../server/wire'
import { world } from '../world'
import { startBattle } from './fight'
import { draw, poolOf } from './questions'

type Ticket = BattleAppFrames['1']

function leaveQueue(...userIds: string[]): void {
  world.pkQueue = world.pkQueue.filter(({ userId }) => !userIds.includes(userId))
}

function pair(one: Ticket, other: Ticket): void {
  leaveQueue(one.userId, other.userId)
  const start = startBattle(
    one.type,
    [
      { userId: one.userId, team: '1' },
      { userId: other.userId, team: '2' },
    ],
    draw(poolOf(one.typeId, one.subjectId), world.pkLength.count),
  )
  for (const [{ userId, uid }, opponent] of [
    [one, other],
    [other, one],
  ]) {
    const match = { ...start, user: personOf(opponent.userId) }
    // A classmate's ticket has an empty `uid`, so nothing is kept for it.
    if (uid) world.pkMatches.set(uid, toJson({ messageType: '1', ...match }))
    sendFrame(userId, '1', match)
  }
}

const wishOf = ({ type, typeId, subjectId, institutionId }: Ticket) => [type, typeId, subjectId, institutionId].join()

export const matchFrames: Pick<FrameHandlers, '1' | '2'> = {
  1: (frame, userId) => {
    const user = userOf(userId)
    if (!user) return
    // The category is filled in before wishes are compared, so a ticket that leaves it out still
    // meets one that names it.
    const ticket = { ...frame, userId, typeId: frame.typeId || user.typeId || '101' }
    // Leaves one ticket per user, and keeps players from being paired with their own earlier
    // ticket.
    leaveQueue(userId)
    // New tickets go to the end, so this finds whoever has waited longest.
    const waiting = world.pkQueue.find((other) => wishOf(other) === wishOf(ticket))
    if (waiting) pair(waiting, ticket)
    else world.pkQueue.push(ticket)
  },

  2: (_, userId) => {
    const ticket = world.pkQueue.find((one) => one.userId === userId)
    if (ticket) pair(ticket, { ...ticket, uid: '', userId: classmates[randomInt(classmates.length)].id })
  },
}

export const matchHandlers = {
  // Empty until `pair` has stored a match.
  getWait: ({ uid }) => ({ obj: world.pkMatches.get(uid) ?? '' }),

  backPk: (_, { user }) => leaveQueue(user.id),
} satisfies Partial<Handlers<typeof generalApi>>
