/*
 * Answers who sits where in a room and carries news to the people in it. Lookups return the live
 * objects held in `world`, so a change to a found room or seat is seen by the next request.
 * Joining runs through `seat`, which picks a place with `isFree`, adds it and then sends the full
 * seating to everybody through `tellSeating` and `tellRoom`.
 */
import { chatTypes, type BattleServiceFrames, type Seating, type Team } from '@/common/api/battle'
import type { ServiceFrames } from '@/common/api/frames'
import { authorOf, personOf } from '../people/people'
import { sendFrame } from '../server/socket'
import { newId, world } from '../world'
import type { Room, Seat } from './seeds'

export const openRoom = (roomId: string): Room | undefined => world.pkRooms.find(({ id }) => id === roomId)

export const seatOf = ({ seats }: Room, userId: string): Seat | undefined =>
  seats.find((seat) => seat.userId === userId)

export const seatsOf = ({ seats }: Room, team: Team): Seat[] => seats.filter((seat) => seat.team === team)

/** The players, and a teacher who has no seat. */
export const peopleOf = (room: Room): string[] => [...new Set([room.userId, ...room.seats.map(({ userId }) => userId)])]

export function tellRoom<Type extends keyof BattleServiceFrames>(room: Room, type: Type, frame: ServiceFrames[Type]) {
  for (const userId of peopleOf(room)) sendFrame(userId, type, frame)
}

export function seatingOf(room: Room): Required<Seating> {
  const { id, type, typeId, subjectId, num, pkCount, homeName, visitingName, message } = room
  const members = (team: Team) =>
    seatsOf(room, team).map(({ id, userId, orderNum }) => ({ ...authorOf(userId), id, orderNum }))
  return {
    pkRoom: {
      ...authorOf(room.userId),
      id,
      type,
      typeId,
      subjectId,
      num,
      pkCount: pkCount || undefined,
      homeName,
      visitingName,
      message,
    },
    home: members('1'),
    visiting: members('2'),
  }
}

export const tellSeating = (room: Room, userId: string) =>
  tellRoom(room, '4', { ...seatingOf(room), roomId: room.id, userId })

/**
 * Places run from 1 to `num` in each team separately, so the same number can be taken in both.
 */
export const isFree = (room: Room, team: Team, orderNum: number): boolean =>
  orderNum >= 1 && orderNum <= room.num && !seatsOf(room, team).some((seat) => seat.orderNum === orderNum)

/** Gives the user the first free seat of the smaller team; false when the room is full. */
export function seat(room: Room, userId: string, inviteId?: string): boolean {
  // A tie goes to team 1: an empty room for two a side fills as 1-1, 2-1, 1-2, 2-2. If the team
  // chosen here is full, so is the other.
  const team = seatsOf(room, '2').length < seatsOf(room, '1').length ? '2' : '1'
  // Counting from 1 lets the falsy test below mean that no place was found.
  const orderNum = Array.from({ length: room.num }, (_, place) => place + 1).find((place) => isFree(room, team, place))
  if (!orderNum) return false
  room.seats.push({ id: newId(), userId, team, orderNum })
  tellSeating(room, userId)
  // Said after the seat is added, so the newcomer receives the line too.
  if (inviteId) say(room, userId, chatTypes.invitation, `${personOf(inviteId).name}#${personOf(userId).name}`)
  return true
}

export function say(room: Room, userId: string, chatType: string, chatMessage: string): void {
  const line = { id: newId(), userId, chatType, chatMessage }
  room.lines.push(line)
  tellRoom(room, '9', { ...authorOf(userId), ...line, roomId: room.id })
}
