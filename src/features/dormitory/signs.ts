import { shallowReactive } from 'vue'
import { quietly } from '@/common/api/call'
import { dormitoryApi } from '@/common/api/dormitory'
import { isRefusal } from '@/common/request'
import { detailOf } from './readings'

/*
 * What is ticked must be true, also on a slow line. So the sign-ins are kept here and not by a page: they outlast a
 * change of room and a visit to a student's detail, and they hold over a reply that was asked for before they ended.
 */

/** By day and student: what the box shows while its call runs. */
const running = shallowReactive(new Map<string, boolean>())
/** How the last call has ended. Without a reply it is in doubt: the service may have taken it or not. */
const outcomes = shallowReactive(new Map<string, { checked: boolean; at: number; isInDoubt?: boolean }>())

/** ms for which the service may still tell what was before a change */
const lag = 1000

/** To be taken when students are asked for. */
export const now = (): number => performance.now()

/** A student's state as a reply has told it. */
export interface Told {
  time: string
  id: string
  signId: string
  checked: boolean
  askedAt: number
}

const keyOf = ({ time, signId }: Told) => `${time} ${signId}`

export const isSigning = (student: Told): boolean => running.has(keyOf(student))

function outcomeSince(student: Told) {
  const outcome = outcomes.get(keyOf(student))
  return outcome && outcome.at > student.askedAt ? outcome : undefined
}

export const isChecked = (student: Told): boolean =>
  running.get(keyOf(student)) ?? (outcomeSince(student) ?? student).checked

export const isInDoubt = (student: Told): boolean => !isSigning(student) && !!outcomeSince(student)?.isInDoubt

/** Asks once what the service holds. Where that fails too, the doubt stays until the next tap or load. */
async function doubt(student: Told): Promise<void> {
  const { time, id: studentId } = student
  const outcome = { checked: (outcomeSince(student) ?? student).checked, at: now(), isInDoubt: true }
  outcomes.set(keyOf(student), outcome)
  const { obj } = await dormitoryApi.getDormitoryStudentById({ time, studentId }, quietly)
  if (obj && outcomes.get(keyOf(student)) === outcome)
    outcomes.set(keyOf(student), { checked: detailOf(obj, time).checked, at: outcome.at })
}

async function sign(students: Told[], checked: boolean, shownMeanwhile: (student: Told) => boolean): Promise<void> {
  for (const student of students) running.set(keyOf(student), shownMeanwhile(student))
  try {
    const studentId = students.map(({ signId }) => signId).join(',')
    await dormitoryApi.addDormitoryStudentSign({ time: students[0].time, studentId, status: checked ? 1 : 0 })
    for (const student of students) outcomes.set(keyOf(student), { checked, at: now() + lag })
  } catch (error) {
    if (!isRefusal(error)) for (const student of students) void doubt(student)
    throw error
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
