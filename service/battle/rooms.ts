/*
 * Runs a battle room from its opening to the start of the battle, together with its chat and its
 * audio notes. A handler finds the live room in `world.pkRooms`, returns a refusal if a check
 * fails, and otherwise changes the room in place and tells its people by socket frame.
 * `room.message` is the switch between the two phases: it is empty while people gather, and once
 * `startPk` fills it, newcomers, moves, removals and new settings are refused. Editing and
 * starting share `settle`, so both apply the same checks to the settings.
 */
import { chatTypes, type RoomSettings } from '@/common/api/battle'
import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { authorOf } from '../people/people'
import { chapterOf, questionById } from '../question/bank'
import { decline, pageOf, refuse, signInFirst } from '../reply'
import { sendFrame, type FrameHandlers } from '../server/socket'
import { toJson } from '../server/wire'
import { newId, world } from '../world'
import { isRobot, startBattle } from './fight'
import { asSent, draw, poolOf } from './questions'
import { isFree, openRoom, peopleOf, say, seat, seatingOf, seatOf, seatsOf, tellRoom, tellSeating } from './seating'
import { makeRoom, type Room } from './seeds'

const noRoom = decline('房间不存在或已解散~')
const hasBegun = decline('PK已经开始了~')
const notCreator = refuse('只有发起人可以操作~')

/**
 * Takes 1 to 20. Missing or empty input parses to NaN, which fails both comparisons. parseInt
 * reads leading digits, so '12x' counts as 12, and callers must store the parsed number and not
 * the text.
 */
const isSize = (text: unknown) => parseInt(`${text}`) >= 1 && parseInt(`${text}`) <= 20

/** Takes the creator's settings, or gives the refusal. */
function settle(room: Room | undefined, userId: string, { pkCount, homeName, visitingName }: RoomSettings) {
  if (!room) return noRoom
  if (room.userId !== userId) return notCreator
  // Tested after the creator check, so other users learn nothing about whether the battle has
  // begun.
  if (room.message) return hasBegun
  if (!isSize(pkCount) || !homeName || !visitingName) return refuse('房间设置有误~')
  // Reached when every check has passed, so a refused request leaves the room as it was. Returning
  // nothing is what callers read as success.
  Object.assign(room, { pkCount: parseInt(`${pkCount}`), homeName, visitingName })
}

/** A room goes to the next player when its creator leaves. A teacher's room, and one of robots alone, closes. */
function passOn(room: Room): void {
  // The leaver must be out of `room.seats` by now, or they could inherit their own room. The first
  // human in seating order is chosen.
  const heir = room.type === '3' && room.seats.find(({ userId }) => !isRobot(userId))
  if (heir) return void (room.userId = heir.userId)
  world.pkRooms = world.pkRooms.filter((one) => one !== room)
  for (const { userId } of room.seats) sendFrame(userId, '7', {})
}

/** Notes outlast the gathering. */
const allRooms = (): Room[] => [...world.pkRooms, ...world.battles.flatMap(({ room }) => room ?? [])]
/**
 * Looks through open rooms first, then through those held by battles, so a teacher's notes can
 * still be reached when the room itself can no longer be entered.
 */
const anyRoom = (roomId: string) => allRooms().find(({ id }) => id === roomId)

export const roomFrames: Pick<FrameHandlers, '3'> = {
  3: ({ roomId, chatType, chatMessage }, userId) => {
    const room = openRoom(roomId)
    // Invitation lines are written by `seat` when somebody joins; one that arrives from a client
    // is dropped without an answer, as is anything from a user outside the room.
    if (room && peopleOf(room).includes(userId) && chatType !== chatTypes.invitation)
      say(room, userId, chatType, chatMessage)
  },
}

export const roomHandlers = {
  getPkQuestByTeacher: ({ page, limit, typeId, subjectId, pointId, questType, name }) => {
    // An empty filter lets everything through. `questType` is a comma-separated list, and a
    // question matches if its type is one of the entries.
    const questions = poolOf(typeId, subjectId).filter(
      (question) =>
        (!pointId || chapterOf(question.id) === pointId) &&
        (!questType || questType.split(',').includes(question.questType)) &&
        question.name.includes(name),
    )
    const { data, count } = pageOf(questions, page, limit)
    return { data: data.map(asSent), count }
  },

  addPkRoom: ({ type, typeId, subjectId, num, questId = '' }, { user }) => {
    if (!user.id) return signInFirst
    if (type === '4' && user.isTeacher !== '1') return refuse('只有老师可以发起教师邀请~')
    if (!isSize(num)) return refuse('PK类型有误~')
    // An empty text splits into one empty id, which is dropped here along with unknown ids.
    // `startPk` relies on this when it looks the questions up again.
    const questIds = questId.split(',').filter((id) => id && questionById(id))
    // `makeRoom` spreads these fields over its defaults, so without picked questions `pkCount`
    // becomes 0 and not the default 10; with 25 picked it is 20.
    const room = makeRoom({
      id: newId(),
      type,
      userId: user.id,
      typeId: typeId || user.typeId || '101',
      subjectId,
      num: parseInt(num),
      questIds,
      pkCount: Math.min(20, questIds.length),
    })
    world.pkRooms.unshift(room)
    // Other creators stay unseated but still get the room's frames, because `peopleOf` adds the
    // creator.
    if (type === '3') seat(room, user.id)
    return { obj: room.id }
  },

  addPkRoomUser: ({ roomId, inviteId }, { user }) => {
    const room = openRoom(roomId)
    if (!user.id) return signInFirst
    if (!room) return noRoom
    // Comes before the check for a begun battle, so somebody who is already in can enter again at
    // any time without a refusal or a second seat.
    if (peopleOf(room).includes(user.id)) return
    if (room.message) return hasBegun
    if (!seat(room, user.id, inviteId)) return decline('房间已满~')
  },

  getPkRoom: ({ id }) => {
    const room = openRoom(id)
    return room ? { obj: seatingOf(room) } : noRoom
  },

  changePkTeam: ({ roomId, team, orderNum }, { user }) => {
    const room = openRoom(roomId)
    const own = room && seatOf(room, user.id)
    if (!room || !own) return refuse('您不在房间中~')
    if (room.message) return hasBegun
    // A place that isn't a number fails the range test in `isFree` and is refused here too.
    if (!isFree(room, team, Number(orderNum))) return refuse('该位置已有人')
    Object.assign(own, { team, orderNum: Number(orderNum) })
    tellSeating(room, user.id)
  },

  deletePkRoomUser: ({ roomId, id }, { user }) => {
    const room = openRoom(roomId)
    // Leaving a room that has begun or is gone succeeds quietly and changes nothing; removing
    // somebody else then gets the reason.
    if (!room || room.message) return id === user.id ? undefined : room ? hasBegun : noRoom
    if (id !== user.id && room.userId !== user.id) return notCreator
    room.seats = room.seats.filter(({ userId }) => userId !== id)
    // The removed player is no longer in the seats, so `tellSeating` below won't reach them and
    // they need a frame of their own.
    if (id !== user.id) sendFrame(id, '7', {})
    if (id === room.userId) passOn(room)
    tellSeating(room, user.id)
  },

  editPkRoom: ({ id, ...settings }, { user }) => {
    const room = openRoom(id)
    const refusal = settle(room, user.id, settings)
    // `settle` already refuses a missing room; the second test is there to narrow the type.
    if (refusal || !room) return refusal
    // `pkCount` comes last so that the parsed number replaces what the client sent.
    tellRoom(room, '8', { ...settings, roomId: id, pkCount: room.pkCount })
  },

  startPk: ({ roomId, ...settings }, { user }) => {
    const room = openRoom(roomId)
    const refusal = settle(room, user.id, settings)
    if (refusal || !room) return refusal
    const size = seatsOf(room, '1').length
    // Two against two may start in a room for three a side; two against one or an empty room may
    // not.
    if (!size || size !== seatsOf(room, '2').length) return refuse('两队人数相同才能开始~')
    const pool = room.questIds.length
      ? room.questIds.map((id) => questionById(id)!)
      : poolOf(room.typeId, room.subjectId)
    const start = {
      ...startBattle(room.type, room.seats, draw(pool, room.pkCount), room),
      homeCount: `${size}`,
      visitingCount: `${size}`,
      homeName: room.homeName,
      visitingName: room.visitingName,
    }
    // Kept as well as sent, because `seatingOf` hands it to whoever asks for the room later.
    room.message = toJson({ messageType: '5', ...start })
    tellRoom(room, '5', start)
  },

  getPkRoomChatList: ({ roomId, page, limit }) =>
    pageOf(
      (openRoom(roomId)?.lines ?? []).map((line) => ({ ...authorOf(line.userId), ...line })).reverse(),
      page,
      limit,
    ),

  getPkRoomTeacherAudioList: ({ roomId }) => {
    const room = anyRoom(roomId)
    if (!room) return { data: [] }
    const { userName, head, isMember } = authorOf(room.userId)
    return { data: room.notes.map((note) => ({ ...note, userName, head, isMember })) }
  },

  addPkRoomTeacherAudio: ({ roomId, url, time }, { user }) => {
    const room = anyRoom(roomId)
    if (room?.userId !== user.id) return notCreator
    room.notes.push({ id: newId(), url, time: Number(time) })
  },

  deletePkRoomTeacherAudio: ({ id }, { user }) => {
    // The request names just the note, so the room, and with it the creator who may delete, is
    // found through its notes.
    const room = allRooms().find(({ notes }) => notes.some((note) => note.id === id))
    if (room?.userId !== user.id) return notCreator
    room.notes = room.notes.filter((note) => note.id !== id)
  },
} satisfies Partial<Handlers<typeof generalApi>>
