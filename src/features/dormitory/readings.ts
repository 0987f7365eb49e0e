import type { ApiReply } from '@/common/api/call'
import type { Code, DormitoryStudent, DormitoryTotals } from '@/common/api/dormitory'

/* The service has several names and forms for most of what it knows about boarders. These functions give it one. */

export const campusOptions = [
  { label: '福州', value: '1' },
  { label: '厦门', value: '2' },
]

export const campusLabel = (area?: Code): string =>
  campusOptions.find(({ value }) => value === String(area))?.label ?? ''
const sexLabel = (sex?: Code): string => ({ 1: '男', 2: '女' })[String(sex)] ?? ''
const isSignedIn = ({ status }: DormitoryStudent): boolean => String(status) === '1'

/** The first that is not empty, as a text. */
const first = (...values: unknown[]): string => String(values.find(Boolean) ?? '')

/** The rows of a reply, wherever it has put them. */
export function listOf<Row>(reply: ApiReply<unknown, Row>): Row[] {
  const { data, list } = reply as { data?: { list?: unknown }; list?: unknown }
  return [data, data?.list, list].find(Array.isArray) ?? []
}

/** Where a record of each kind of place may hold its name. */
export const placeFields = {
  building: ['building', 'name', 'label', 'value'],
  floor: ['floor', 'name', 'label', 'value'],
  room: ['room', 'dormitory', 'name', 'label', 'value'],
}

export function normalizeOptions(rows: unknown, fields: string[]): string[] {
  if (!Array.isArray(rows)) return []
  return rows
    .map((row) => (row && typeof row === 'object' ? first(...fields.map((field) => row[field])) : first(row)))
    .filter(Boolean)
}

export interface RosterEntry {
  /** Opens the student's detail. Both ids are empty for a row that has none. */
  id: string
  signId: string
  name: string
  phone: string
  checked: boolean
}

export const rosterEntry = (row: DormitoryStudent): RosterEntry => ({
  id: row.id ?? row.studentId ?? row.userId ?? '',
  signId: row.studentId ?? row.id ?? row.userId ?? '',
  name: row.name ?? row.studentName ?? row.realName ?? '',
  phone: row.phone ?? row.mobile ?? row.tel ?? '',
  checked: row.checked ?? isSignedIn(row),
})

const nameAndPlace = (row: DormitoryStudent) => ({
  name: first(row.name, row.studentName, row.realName),
  phone: first(row.phone, row.mobile, row.tel),
  building: first(row.building, row.buildingName),
  floor: first(row.floor),
  room: first(row.room, row.dormitory),
})

/** A row of the list of a day. */
export const normalizeStudent = (row: DormitoryStudent, time: string) => ({
  ...nameAndPlace(row),
  id: first(row.id, row.studentId, row.student_id),
  floorText: first(row.floor, '--'),
  areaLabel: campusLabel(row.area ?? row.campus ?? row.areaId),
  sexLabel: sexLabel(row.sex ?? row.gender),
  statusValue: isSignedIn(row) ? 1 : 0,
  time: first(row.time, time),
})

export interface LeaveFile {
  url: string
}

function itemsOf(text: string): unknown[] {
  try {
    const parsed: unknown = JSON.parse(text)
    if (Array.isArray(parsed)) return parsed
  } catch {
    // It holds addresses then.
  }
  return text.split(',')
}

export function normalizeLeaveFiles(value: unknown): LeaveFile[] {
  const items = typeof value === 'string' ? itemsOf(value.trim()) : [value].flat()
  return items
    .map((item) => {
      const { url, path, fileID } = (typeof item === 'string' ? { url: item } : (item ?? {})) as Record<string, unknown>
      return { url: first(url, path, fileID) }
    })
    .filter(({ url }) => url)
}

/** The detail of a student on a day. An unknown campus or sex counts as the second one here. */
export const detailOf = (row: DormitoryStudent, time: string) => ({
  ...nameAndPlace(row),
  date: first(row.date, row.time, time),
  campus: campusLabel(row.area) || campusOptions[1].label,
  gender: sexLabel(row.sex) || '女',
  checked: isSignedIn(row),
  remark: first(row.remark),
  leaveFiles: normalizeLeaveFiles(row.url || row.leaveFile || row.leaveImage || row.leaveImg),
  subjectType: first(row.subjectType),
  grand: first(row.grand),
  teacher: first(row.teacherName),
  userName: first(row.userName, row.updateUser, row.lastUpdateUser),
  lastTime: first(row.lastTime, row.updateTime, row.signTime),
})

/** One of a day's totals; 0 for what is missing or no number. */
export function figureOf(
  totals: Partial<Record<keyof DormitoryTotals, Code>> | undefined,
  name: keyof DormitoryTotals,
): number {
  const figure = Number(totals?.[name])
  return Number.isFinite(figure) ? figure : 0
}

/** A percentage as the service tells it, else as the counts do. */
export function shareText(rate: number, count: number, sum: number): string {
  if (rate > 0) return rate.toFixed(2)
  return sum > 0 ? ((count / sum) * 100).toFixed(2) : '0'
}
