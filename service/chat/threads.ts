import type { MessageContent } from '@/common/api/chat'
import { personOf } from '../people/people'
import { sendFrame } from '../server/socket'
import { newId, world } from '../world'
import { newSeat, stored, threadKey, type Seat, type StoredMessage } from './records'

export const findSeat = (userId: string, type: string, otherId: string): Seat | undefined =>
  world.chatSeats.find((seat) => seat.userId === userId && seat.type === type && seat.otherId === otherId)

/** Anybody may talk to anybody: a private conversation is there as soon as it is asked for. */
export function privateSeat(userId: string, otherId: string): Seat {
  const known = findSeat(userId, '1', otherId)
  if (!known) world.chatSeats.push(newSeat(userId, '1', otherId))
  return known ?? world.chatSeats[world.chatSeats.length - 1]
}

export const membersOf = (groupId: string): Seat[] =>
  world.chatSeats.filter(({ type, otherId }) => type === '2' && otherId === groupId)

export function threadOf(seat: Seat): StoredMessage[] {
  const key = threadKey(seat)
  if (!world.chatThreads.has(key)) world.chatThreads.set(key, [])
  return world.chatThreads.get(key)!
}

/** The message with this id in one of the user's conversations of a type. */
export function findMessage(userId: string, type: string, id: string) {
  for (const seat of world.chatSeats.filter((one) => one.userId === userId && one.type === type)) {
    const message = threadOf(seat).find((one) => one.id === id)
    if (message) return { seat, message }
  }
  return undefined
}

/** A user as a conversation shows one: in a group under the nickname. */
export function personIn({ type, otherId }: Seat, userId: string) {
  const person = personOf(userId)
  return { ...person, name: (type === '2' && findSeat(userId, type, otherId)?.nickname) || person.name }
}

type Frame = MessageContent & { redChatId?: string; isLive?: string }

/** Sends a message to the others in the sender's conversation. */
export function deliver(from: Seat, frame: Frame): void {
  const { userId, otherId } = from
  const sender = personIn(from, userId)
  if (from.type === '1') return sendFrame(otherId, '12', { ...frame, otherId: userId, other: sender })
  for (const member of membersOf(otherId)) {
    if (member.userId !== userId) sendFrame(member.userId, '13', { ...frame, groupId: otherId, userId, user: sender })
  }
}

/** Adds a message to the conversation, which is then on the tab of both partners. */
export function keep(from: Seat, message: MessageContent): void {
  threadOf(from).push(stored({ ...message, userId: from.userId }))
  if (from.type === '1') from.isRemoved = privateSeat(from.otherId, from.userId).isRemoved = false
}

export function say(from: Seat, said: Omit<Frame, 'id'> & { id?: string }): void {
  const message = { id: newId(), ...said }
  keep(from, message)
  deliver(from, message)
}
