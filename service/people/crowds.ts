import type { UserRecord } from '@/common/api/account'
import { avatar } from '../pictures/addresses'
import { flag } from '../reply'
import { nameOf } from './names'

/** People without an account, who fill long lists. Their ids are numbered from 1, their names from `firstName`. */
const crowd = (kind: string, length: number, firstName: number): UserRecord[] =>
  Array.from({ length }, (_, index) => {
    const [id, name] = [`${kind}${index + 1}`, nameOf(firstName + index)]
    const tel = `15${137_204_581 + (firstName + index) * 193_517}`
    return { id, name, realName: index % 5 ? name : '', head: avatar(id), tel, isMember: flag(index % 8 === 0) }
  })

/** The customers of institutions. */
export const learners = crowd('learner', 160, 3500)

/** Students who are always in the study room: they fill its rooms and its ranks. */
export const regulars = crowd('regular', 121, 4000)
