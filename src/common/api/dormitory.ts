import { get, post, uploadOrPost, type PageOf } from './call'

/** Codes, ids and places come as texts or as numbers. */
export type Code = string | number

/** A building, floor or room: its name, or a record that holds it. */
export type PlaceRow = Code | Record<string, unknown>

/** A boarder on one day. Fields under one comment are names for the same thing, of which any may come. */
export interface DormitoryStudent {
  // Who
  id?: string
  studentId?: string
  student_id?: Code
  userId?: string
  // Name
  name?: string
  studentName?: string
  realName?: string
  // Phone
  phone?: string
  mobile?: string
  tel?: string
  // Campus
  area?: Code
  campus?: Code
  areaId?: string
  // Building
  building?: Code
  buildingName?: Code
  // Floor
  floor?: Code
  // Room
  room?: Code
  dormitory?: Code
  // 1 male, 2 female
  sex?: Code
  gender?: Code
  // Signed in: 1 or true
  status?: Code
  checked?: boolean
  // The day
  time?: string
  date?: string
  // The leave note: an address, several, or records of pictures
  url?: unknown
  leaveFile?: unknown
  leaveImage?: unknown
  leaveImg?: unknown
  // Who has changed the row last
  userName?: string
  updateUser?: string
  lastUpdateUser?: string
  // And when
  lastTime?: string
  updateTime?: string
  signTime?: string

  /** The reason for an absence. */
  remark?: string
  /** The exam category. */
  subjectType?: string
  /** The class. */
  grand?: string
  teacherName?: string
}

/** The counts of a day; `manRate` and `womanRate` are percentages. */
export interface DormitoryTotals {
  /** Due in the dormitory; of them signed in, not signed in, and not signed in without a reason. */
  sum: number
  sign: number
  unSign: number
  unSignRemark: number
  /** Due and signed in on campus "1", and on campus "2". */
  fu: number
  fuSign: number
  xia: number
  xiaSign: number
  man: number
  woman: number
  manRate: number
  womanRate: number
}

/** Which boarders of a day are listed; an empty text filters nothing. */
export interface BoarderFilters {
  time: string
  area: string
  /** "1" signed in, "0" not. */
  status: string
  sex: string
  /** "1": only those without a reason. */
  remark: string
}

interface Floor {
  area: string
  building: Code
  floor: Code
}

/** `time` is a local date: "2026-03-05". */
export interface StudentDay {
  time: string
  studentId: string
}

/** The nightly check of the dormitories. */
export const dormitoryApi = {
  getDormitoryBuilding: get<Pick<Floor, 'area'>, unknown, PlaceRow>('/home/getDormitoryBuilding'),
  getDormitoryFloor: get<Omit<Floor, 'floor'>, unknown, PlaceRow>('/home/getDormitoryFloor'),
  getDormitory: get<Floor, unknown, PlaceRow>('/home/getDormitory'),
  getDormitoryStudent: get<Floor & { dormitory: Code; time: string }, unknown, DormitoryStudent>(
    '/home/getDormitoryStudent',
  ),
  /** `studentId` may hold several, joined by ",". `status` 1 signs in, 0 takes that back. */
  addDormitoryStudentSign: post<StudentDay & { status: number }>('/home/addDormitoryStudentSign'),
  getDormitoryStudentById: get<StudentDay, DormitoryStudent>('/home/getDormitoryStudentById'),
  getDormitoryTotal: get<{ time: string }, Partial<Record<keyof DormitoryTotals, Code>>>('/home/getDormitoryTotal'),
  getDormitoryStudentList: get<PageOf & BoarderFilters, unknown, DormitoryStudent>('/home/getDormitoryStudentList'),
  /** The file is the picture of a leave note. */
  addDormitoryRemark: uploadOrPost<StudentDay & { remark: string }>('/home/addDormitoryRemark'),
}
