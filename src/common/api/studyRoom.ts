import { get, post, type PageOf } from './call'

/** What the leader of a room decides. */
export interface RoomSettings {
  name: string
  content: string
  /** "1": joining needs the join code. */
  isPass: string
  /** The join code: five letters or digits. */
  password: string
}

export interface StudyRoom extends RoomSettings {
  id: string
  /** Of its members. */
  count?: string
  /** Its leader. */
  userId: string
}

/** The user's room, or one of several. */
export interface RoomMembership {
  roomId: string
  isLeader: string
}

interface RankedStudent {
  userName: string
  head: string
  memberImg?: string
  isMember?: string
  /** Minutes. */
  time?: string
}

export interface RoomMember extends RankedStudent {
  userId: string
  /** A ready text, such as "1小时5分". */
  todayTime?: string
}

export interface RoomSummary {
  /** The user's own place. */
  rank?: string
  /** Members who are focusing just now. */
  studyCount?: string
  count?: string
}

export interface TaskRankRow extends RankedStudent {
  id: string
  subjectName?: string
}

/** The spans over which minutes are added up. */
export const periods = [
  { value: '1', label: '日' },
  { value: '2', label: '周' },
  { value: '3', label: '月' },
] as const

export type Period = (typeof periods)[number]['value']

/** Minutes and numbers of finished tasks. */
export interface TaskTotal {
  studyTime: string
  studyCount: string
  todayStudyTime: string
  todayStudyCount: string
}

export interface SubjectMinutes {
  subjectName: string
  time?: string
}

export interface FocusRecord {
  id: string
  name: string
  createTime: string
  subjectName: string
  /** Minutes. */
  studyTime: string
}

/** A sound to focus by, or the ring tone of an alarm. */
export interface Bell {
  id: string
  name: string
  url: string
  img?: string
}

export interface ClockSettings {
  title: string
  /** "07:05" */
  time: string
  /** "0" once, else weekdays from "1" (Monday) to "7", joined by ",". */
  day: string
  bellsId: string
  /** The push client id of the phone that rings. */
  cids: string
}

/** A wake-up alarm. The service rings it with a push. */
export interface Clock extends ClockSettings {
  id: string
  bellsName: string
  /** "1" on. */
  status: string
}

export interface Wish {
  content: string
  /** "1" a wish, "2" a wish come true. */
  type: string
  user?: string
  userName: string
}

export const studyRoomCalls = {
  general: {
    getImgList: get<object, unknown, { url: string }>('/home/getImgList'),
    /** `type` "1" for sounds to focus by, "2" for ring tones. */
    getBellsList: get<{ type: '1' | '2' }, unknown, Bell>('/home/getBellsList'),
    /** `time`: the planned minutes. The answer is the task's id. */
    addTask: post<{ subjectId: string; name: string; time: number }, string>('/home/addTask'),
    /** `time`: the minutes to credit. */
    addTaskRecord: post<{ taskId: string; time: number; roomId: string }>('/home/addTaskRecord', {
      accompanies: true,
    }),
    taskTotal: get<object, TaskTotal>('/home/taskTotal'),
    getTaskStatistics: get<{ type: Period }, unknown, SubjectMinutes>('/home/getTaskStatistics'),
    getMyTaskList: get<PageOf, unknown, FocusRecord>('/home/getMyTaskList'),
    /** The answer is the user's own place. */
    getTaskRank: get<{ type: Period } & PageOf, number | string, TaskRankRow>('/home/getTaskRank'),

    getMyStudyRoom: get<object, RoomMembership>('/home/getMyStudyRoom'),
    getStudyRoomList: get<{ name: string } & PageOf, unknown, StudyRoom>('/home/getStudyRoomList'),
    getStudyRoom: get<{ id: string }, StudyRoom>('/home/getStudyRoom'),
    studyRoomRank: get<{ id: string } & PageOf, RoomSummary, RoomMember>('/home/studyRoomRank'),
    addStudyRoom: post<RoomSettings, string>('/home/addStudyRoom'),
    editStudyRoom: post<RoomSettings & { id: string }>('/home/editStudyRoom'),
    addRoomUser: post<{ roomId: string; password: string }>('/home/addRoomUser'),
    /** Removes the user `id`. With one's own id it leaves the room, with the leader's own it dissolves it. */
    removeRoom: post<{ roomId: string; id: string }>('/home/removeRoom'),
    /** Makes the member `id` the leader. */
    changeUserRoom: post<{ roomId: string; id: string }>('/home/changeUserRoom'),

    getClockList: get<object, unknown, Clock>('/home/getClockList'),
    addClock: post<ClockSettings>('/home/addClock'),
    editClock: post<ClockSettings & { id: string }>('/home/editClock'),
    editClockStatus: post<{ id: string; status: string }>('/home/editClockStatus'),
    deleteClock: post<{ id: string }>('/home/deleteClock'),

    getBarrageList: get<object, unknown, Wish>('/home/getBarrageList'),
    addBarrage: post<{ content: string; type: 1 | 2 }>('/home/addBarrage'),
    /** The user's merit is the reply's `count`. */
    getWoodenCount: get<object>('/home/getWoodenCount', { accompanies: true }),
    /** `count` is the new total, not what is added. */
    addWooden: post<{ count: number }>('/home/addWooden', { accompanies: true }),
  },
}
