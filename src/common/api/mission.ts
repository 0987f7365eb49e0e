import { get, post, upload, type PageOf } from './call'

/* Wherever a task names a `userId`, it is the back-office id of a member of staff: the user record's `sysUserId`. */

export interface MissionFile {
  /** Of files that are stored with a submission. */
  id?: string
  url: string
  originalFilename?: string
  /** Stands in for an empty `originalFilename`. */
  fileName?: string
}

/** What a task and a node have in common. */
export interface Work {
  id: string
  name: string
  content?: string
  /** "1" not begun, "2" under way, "3" done in time, "4" done late. */
  status: string
  /** Days overdue. */
  day?: number | string
  /** Of a task: the nodes completed. Of a node: the people who have submitted. */
  count: number | string
  /** "1": the one who asks has to submit. */
  isUser?: string
}

export interface Mission extends Work {
  startTime: string
  endTime: string
  createTime: string
  createManName: string
  /** The current node. */
  pointName: string
  pointCount: number | string
  deptName: string
  /** From "1", low, to "4", very high. */
  urgent: string
  /** The assessment: 0 to 5 stars and a text. */
  score?: number | string
  apply?: string
  /** "1": reminders are sent by SMS too. */
  isMessage: string
  chargeName: string
  /** The executors. */
  userName: string
  /** Those who have not read it yet. */
  readUserName: string
  /** "1": the one who asks is in charge. */
  isCharge: string
}

/** A node of a task. */
export interface MissionPoint extends Work {
  missionId: string
  missionName: string
  /** The deadline. */
  submitTime: string
  /** How long it is past the deadline, in words. */
  time?: string
  /** Estimated minutes of work. */
  min?: number | string
  fileList?: MissionFile[]
  /** The people who have to submit. */
  userCount: number | string
  /** "1": the one who asks has submitted, and `recordId` is that submission. */
  isSubmit?: string
  recordId?: string
}

export interface PointUser {
  userName: string
  head?: string
  tel?: string
  deptName?: string
}

export interface RecordComment {
  userName: string
  head?: string
  createTime: string
  apply: string
}

/** What one person has handed in for one node. */
export interface MissionPointRecord extends PointUser {
  id: string
  userId: string
  createTime: string
  content: string
  fileList?: MissionFile[]
  imgList?: MissionFile[]
  applyList?: RecordComment[]
  /** "1": rejected. */
  isBack?: string
  backContent?: string
  backManName?: string
  backHead?: string
  backTime?: string
}

export interface ReadRecord {
  userName: string
  createTime: string
}

export interface DeptNode {
  id: string
  deptName?: string
  /** Some trees have it in place of `deptName`. */
  name?: string
  parentId?: string
  children?: DeptNode[]
}

export interface StaffUser {
  userId: string
  nickName: string
}

/** What the lists of tasks and of nodes both filter by; an empty text filters nothing. */
export interface WorkArgs extends PageOf {
  userId: string
  name: string
  status: string
  /** Dates: tasks that run within them, nodes that are due within them. */
  startTime: string
  endTime: string
  /** "1" earliest first, "2" latest first. */
  order: string
}

export interface MissionArgs extends WorkArgs {
  /** "1" published by the one who asks, "2" with that one taking part. */
  taskStatus: string
  deptId: string
  /** One participant. */
  userIds: string
  /** One publisher. */
  createMan: string
  isShowTask: string
  /** "1": published today. */
  today: string
  /** "1": published this week. */
  isWeek: string
}

interface Id {
  id: string
}

interface IdAs extends Id {
  userId: string
}

/** The tasks of a school's staff. An urge has been sent only where `success` is the boolean true. */
export const missionApi = {
  getMissionList: get<MissionArgs, unknown, Mission>('/home/getMissionList'),
  getMyMissionPointList: get<WorkArgs, unknown, MissionPoint>('/home/getMyMissionPointList'),
  /** `fileList` belongs to the description, `taskList` holds the attachments. */
  getMissionById: get<
    IdAs,
    { obj?: Mission; fileList?: MissionFile[]; taskList?: MissionFile[]; pointList?: MissionPoint[] }
  >('/home/getMissionById'),
  getReadRecordList: get<Id, unknown, ReadRecord>('/home/getReadMissionUser'),
  urgeTask: get<Id>('/mission/send', { acts: true }),
  applyMission: post<Id & { score: number; apply: string }>('/home/applyMission'),

  /** `readList` holds those who have not read the comments on their submission. */
  getMissionPointById: get<IdAs, { obj?: MissionPoint; readList?: PointUser[] }>('/home/getMissionPointById'),
  /** `status` "1" gives the submissions, "0" the people who have not submitted. */
  getMissionPointReocrdList: get<IdAs & { status: string }, unknown, MissionPointRecord | PointUser>(
    '/home/getMissionPointReocrdList',
  ),
  urgePoint: get<Id>('/mission/sendPoint', { acts: true }),

  getMissionPointRecord: get<Id, MissionPointRecord>('/home/getMissionPointRecord'),
  /** Every version of a submission. */
  getMissionPointRecords: get<Id, unknown, MissionPointRecord>('/home/getMissionPointRecords'),
  /** For one node or, with `isAll` "1", for a whole task. The answer is the id for the files that follow. */
  addMissionPointRecord: post<
    { missionPointId: string; userId: string; content: string; isAll: string; missionId: string },
    string
  >('/home/addMissionPointRecord'),
  /** `ids` names the stored files to remove, joined by ",". */
  editMissionPointRecord: post<Id & { content: string; ids: string; missionPointId: string }, string>(
    '/home/editMissionPointRecord',
  ),
  /** `orderNum` is the file's place among all of the submission, from 0. */
  addMissionPointRecordFile: upload<Id & { orderNum: number }>('/home/addMissionPointRecordFile'),
  deleteMissionPointRecordFile: get('/home/deleteMissionPointRecordFile', { acts: true }),
  applyMissionPointRecord: post<IdAs & { apply: string }>('/home/applyMissionPointRecord'),
  backMissionPointRecord: post<Id & { backContent: string; backMan: string }>('/home/backMissionPointRecord'),

  /** The dates of a month, "2026-03", that hold work. */
  getMissionTime: get<{ time: string; userId: string }, unknown, string>('/home/getMissionTime'),
  getMissionTimeList: get<{ time: string; userId: string }, unknown, MissionPoint>('/home/getMissionTimeList'),

  deptTreeSelect: get<{ institutionId: string }, unknown, DeptNode>('/home/getSysDeptAll'),
  /** `isSubmitTask` "1": only those who publish tasks. */
  getSysUserAll: get<{ deptId: string; institutionId?: string; isSubmitTask?: string }, unknown, StaffUser>(
    '/home/getSysUserAll',
  ),
  getMenuPermission: get<Id, { permissions?: string[] }>('/home/getMenuPermission'),
}
