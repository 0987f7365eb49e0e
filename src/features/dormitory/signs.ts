import { shallowReactive } from 'vue'
import { dormitoryApi } from '@/common/api/dormitory'

/*
 * What is ticked must be true, also on a slow line. So the sign-ins are kept here and not by a page: they outlast a
 * change of room and a visit to a student's detail, and they hold over a reply that was asked for before they ended.
 */

/** By day and student: what the box shows while its call runs. */
const running = shallowReactive(new Map<string, boolean>())
const accepted = shallowReactive(new Map<string, { checked: boolean; at: number }>())

let moments = 0

/** To be taken when students are asked for. */
export const now = (): number => ++moments

/** A student's state as a reply has told it. */
export interface Told {
  time: string
  signId: string
  checked: boolean
  askedAt: number
}

const keyOf = ({ time, signId }: Told) => `${time} ${signId}`

export const isSigning = (student: Told): boolean => running.has(keyOf(student))

export function isChecked(student: Told): boolean {
  const sign = accepted.get(keyOf(student))
  return running.get(keyOf(student)) ?? (sign && sign.at > student.askedAt ? sign.checked : student.checked)
}

async function sign(students: Told[], checked: boolean, shownMeanwhile: (student: Told) => boolean): Promise<void> {
  for (const student of students) running.set(keyOf(student), shownMeanwhile(student))
  try {
    const studentId = students.map(({ signId }) => signId).join(',')
    await dormitoryApi.addDormitoryStudentSign({ time: students[0].time, studentId, status: checked ? 1 : 0 })
    for (const student of students) accepted.set(keyOf(student), { checked, at: now() })
  } finally {
    for (const student of students) running.delete(keyOf(student))
  }
}

/** Signs a student in or takes that back, which the box shows at once. Gives the words for what was done. */
export async function toggleSign(student: Told): Promise<string> {
  const checked = !isChecked(student)
  await sign([student], checked, () => checked)
  return checked ? '签到成功' : '取消签到成功'
}

/** Signs in several students of one day. Their boxes wait for the reply. */
export const signAll = (students: Told[]): Promise<void> => sign(students, true, isChecked)
