import { get, post, type PageOf } from './call'
import type { QuestionRecord } from './question'

/** "1" by subject, "2" random, "3" in a room, "4" in a teacher's room; "5" is that teacher's own record of it. */
export type PkType = '1' | '2' | '3' | '4' | '5'

/** "1" the red home team, "2" the blue visitors. */
export type Team = '1' | '2'

/** From the side of the user whose record or message it is. */
export const pkResults = { waiting: '-1', draw: '0', won: '1', lost: '2' } as const

/** The service writes its figures now as numbers, now as texts. */
export type Figure = number | string

export interface Player {
  id?: string
  userId?: string
  name?: string
  userName?: string
  head?: string
  isMember?: string
  memberImg?: string
}

/** What a player hands in. */
export interface PkRecord {
  pkId: string
  type: PkType
  team?: Team
  /** Seconds used. */
  time: number
  /** Seconds left at the last answer. */
  remainTime?: number
  sum: number
  right: number
  /** The questions in their order as JSON, each answered one with its card laid over it. */
  answerJson: string
}

/** One side of a decided battle: a player, or a whole team. */
export interface ResultSide extends Player {
  result?: string
  score?: Figure
  right?: Figure
  time?: Figure
  answerJson?: string
}

/** A record as it is read back. In a room `score` and `right` are those of the user's team. */
export interface StoredRecord extends ResultSide {
  id: string
  type: PkType
  createTime?: string
  roomId?: string
  num?: Figure
  team?: Team
  homeName?: string
  visitingName?: string
  myScore?: Figure
  otherId?: string
  otherName?: string
  otherHead?: string
  otherIsMember?: string
  otherMemberImg?: string
  otherScore?: Figure
  otherRight?: Figure
  otherTime?: Figure
}

export interface RoomSettings {
  /** How many questions. */
  pkCount: Figure
  homeName: string
  visitingName: string
}

export interface PkRoom extends Partial<RoomSettings>, Player {
  id: string
  type: PkType
  typeId: string
  subjectId: string
  /** Seats of each team. */
  num: Figure
  /** The start message as JSON, once the battle has begun. */
  message?: string
}

export interface PkRoomMember extends Player {
  /** Of the membership, not of the user. */
  id: string
  userId: string
  /** The seat, from 1. */
  orderNum: Figure
}

export interface Seating {
  pkRoom?: PkRoom
  home?: PkRoomMember[]
  visiting?: PkRoomMember[]
}

export const chatTypes = { text: '1', voice: '2', invitation: '3' } as const

export interface RoomChatEntry extends Player {
  id: string
  chatType: string
  /** A voice is its seconds and its address, an invitation the two names, joined by "#". */
  chatMessage: string
}

export interface TeacherVoiceNote {
  id: string
  userName: string
  head: string
  isMember?: string
  time: Figure
  url: string
}

/** Of each team: the players who have handed in, and all of them. */
export type Completion = Record<'homeCount' | 'homeSum' | 'visitingCount' | 'visitingSum', Figure>

export interface PkTotals {
  pkCount?: Figure
  pkStraightWin?: Figure
  pkTodaySuccessCount?: Figure
  pkSuccessCount?: Figure
  rate?: Figure
}

export interface PkRankRow extends Player {
  successCount?: Figure
  rank?: Figure
}

export interface NewRoom {
  typeId: string
  /** Empty for all subjects. */
  subjectId: string
  num: Figure
  type: PkType
  /** The questions that a teacher has picked, joined by ",". */
  questId?: string
}

/** Whom a player wants to be matched with. */
export interface MatchWish {
  userId: string
  type: PkType
  typeId: string
  subjectId: string
  institutionId?: string
}

export interface BattleStart {
  id: string
  questList: QuestionRecord[]
  pkTime: string
  endTime: string
}

export interface BattleAppFrames {
  '1': MatchWish & { uid: string }
  /** The player has waited long enough. */
  '2': MatchWish
  '3': { userId: string; roomId: string; chatType: string; chatMessage: string }
}

export interface BattleServiceFrames {
  '1': BattleStart & { user: Player }
  '2': { pkId: string; you: ResultSide; other: ResultSide }
  /** `who` is "you" for the receiver's own score. */
  '3': { who: string; score: Figure }
  /** `userId` has changed the seating. */
  '4': Seating & { roomId: string; userId: string }
  '5': BattleStart & Record<'homeCount' | 'visitingCount' | 'homeName' | 'visitingName', string>
  '6': { pkId: string; roomId: string; home: Figure; visiting: Figure }
  /** The receiver was removed from the room. */
  '7': object
  '8': RoomSettings & { roomId: string }
  '9': RoomChatEntry & { roomId: string }
  '10': Completion & { roomId: string }
}

// No refusal may lead a player out of a queue, a room or a battle.
const aside = { accompanies: true }
const acting = { accompanies: true, acts: true }

/** Quiz battles with their rooms, records and leaderboard. */
export const battleCalls = {
  general: {
    pkTotal: get<object, PkTotals>('/home/pkTotal', aside),
    /** `type` is the period; `obj` the user's own row. */
    pkRank: get<PageOf & { type: string }, PkRankRow, PkRankRow>('/home/pkRank', aside),
    getPkRecordList: get<PageOf, unknown, StoredRecord>('/home/getPkRecordList'),
    getPkRecordById: get<{ id: string }, StoredRecord>('/home/getPkRecordById', aside),

    /** `obj`: the match message for the ticket as JSON, empty while there is none. */
    getWait: get<{ uid: string }, string>('/home/getWait', aside),
    backPk: get<object>('/home/backPk', acting),
    /** Two players tell how many questions they have answered (`num`), those of a team their points. */
    addPkScore: get<{ pkId: string; right: number; num?: number; score?: number }>('/home/addPkScore', acting),
    addPkRecord: post<PkRecord>('/home/addPkRecord', aside),
    /** `obj`: the result message as JSON, empty until the battle is decided. */
    getPkRecordMessage: get<{ pkId: string }, string>('/home/getPkRecordMessage', aside),
    getPkTotalNum: get<{ id: string }, Completion>('/home/getPkTotalNum', aside),

    getPkQuestByTeacher: get<
      PageOf & { typeId: string; subjectId: string; pointId: string; questType: string; name: string },
      unknown,
      QuestionRecord
    >('/home/getPkQuestByTeacher', aside),
    addPkRoom: post<NewRoom, string>('/home/addPkRoom', aside),
    addPkRoomUser: post<{ roomId: string; inviteId: string }>('/home/addPkRoomUser', aside),
    getPkRoom: post<{ id: string }, Seating>('/home/getPkRoom', aside),
    /** `id` is the membership. */
    changePkTeam: post<{ roomId: string; id: string; team: Team; orderNum: number }>('/home/changePkTeam', aside),
    /** `id` is the user. */
    deletePkRoomUser: post<{ roomId: string; id: string }>('/home/deletePkRoomUser', aside),
    editPkRoom: post<RoomSettings & { id: string }>('/home/editPkRoom', aside),
    startPk: post<RoomSettings & { roomId: string }>('/home/startPk', aside),
    /** The newest first. */
    getPkRoomChatList: get<PageOf & { roomId: string }, unknown, RoomChatEntry>('/home/getPkRoomChatList', aside),

    getPkRoomTeacherAudioList: get<{ roomId: string }, unknown, TeacherVoiceNote>(
      '/home/getPkRoomTeacherAudioList',
      aside,
    ),
    addPkRoomTeacherAudio: post<{ roomId: string; url: string; time: number }>('/home/addPkRoomTeacherAudio', aside),
    deletePkRoomTeacherAudio: post<{ id: string }>('/home/deletePkRoomTeacherAudio', aside),
  },
}
