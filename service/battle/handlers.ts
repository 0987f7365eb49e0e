/*
 * Joins the handlers and socket frames of the battle modules and adds two controls, one that seats
 * classmates in a room and one that changes the length of battles.
 */
import { classmates } from '../people/classmates'
import { world } from '../world'
import { fightHandlers } from './fight'
import { matchFrames, matchHandlers } from './matching'
import { recordHandlers } from './records'
import { roomFrames, roomHandlers } from './rooms'
import { openRoom, seat, seatOf } from './seating'

export const battleHandlers = { ...matchHandlers, ...roomHandlers, ...fightHandlers, ...recordHandlers }

export const battleFrames = { ...matchFrames, ...roomFrames }

export const battleControls = {
  pkRobots({ roomId, count }: { roomId?: string; count?: number }) {
    const room = roomId ? openRoom(roomId) : world.pkRooms[0]
    if (!room || room.message) return
    const robots = classmates.filter(({ id }) => !seatOf(room, id))
    // Without a count, `slice` takes all classmates who have no seat yet.
    for (const { id } of robots.slice(0, count)) seat(room, id, room.userId)
  },

  // Fields left out keep their value.
  pkLength: (length: Partial<typeof world.pkLength>) => void Object.assign(world.pkLength, length),
}
