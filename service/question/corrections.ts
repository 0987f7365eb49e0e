/*
 * Takes users' reports of mistakes in questions from submission to verdict. A new report is added
 * as waiting to world.corrections, and its id is what later picture uploads refer to. Teachers
 * list and decide the reports, and decide both stores the verdict and notifies the sender. The
 * handlers change the shared records in place, and since new ones are appended, the last is the
 * newest.
 */
import { correctionStates, type ErrorRecovery } from '@/common/api/mine'
import { noticeType } from '@/common/api/notice'
import type { questionApi } from '@/common/api/question'
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { notify } from '../notice/notify'
import { pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { questionById, subjectName, subjectOf } from './bank'
import type { Correction } from './seeds'

export const correctionHandlers = {
  addErrorRecovery: ({ questId, realName, account, content }, { user }) => {
    if (!questionById(questId)) return refuse('原题已删除~')
    const id = newId()
    world.corrections.push({
      id,
      userId: user.id,
      questId,
      realName,
      account,
      content,
      imgs: [],
      status: correctionStates.waiting,
      createTime: timeText(),
      apply: '',
      applyImgs: [],
    })
    return { obj: id }
  },

  addErrorRecoveryImg: ({ id }, { user, file }) => {
    // The owner is part of the search, so somebody else's report gets the same answer as an
    // unknown id.
    const correction = world.corrections.find((one) => one.id === id && one.userId === user.id)
    if (!correction) return refuse('纠错申请不存在~')
    correction.imgs.push(file.url)
  },
} satisfies Partial<Handlers<typeof questionApi>>

/**
 * Fields taken out by name here are kept from the spread and reach the row only in converted form.
 * If the user is not found, the name given in the report stands in and the head is empty.
 */
function rowOf({ userId, realName, imgs, applyImgs, ...correction }: Correction): ErrorRecovery {
  const { name = realName, head = '' } = world.users.find(({ id }) => id === userId) ?? {}
  return {
    ...correction,
    head,
    userName: name,
    subjectName: subjectName(subjectOf(correction.questId)),
    imgList: imgs.map((url) => ({ url })),
    applyImgList: applyImgs.map((url) => ({ url })),
  }
}

function listOf(corrections: Correction[], args: { name: string; status: string; page: string; limit: string }) {
  const { name = '', status, page, limit } = args
  // status may list several states separated by commas, and an empty one lets all through. The
  // search for name comes after rowOf because the subject and user names exist only on the row.
  const rows = corrections
    .filter((correction) => !status || status.split(',').includes(correction.status))
    .map(rowOf)
    .filter((row) => (row.content + row.subjectName + row.userName).includes(name))
  // Reversing puts the newest first. It works on the array made by the filters, so
  // world.corrections keeps its order.
  return pageOf(rows.reverse(), page, limit)
}

function decide(correction: Correction, status: string, apply: string): void {
  Object.assign(correction, { status, apply })
  const outcome = status === correctionStates.refused ? '未通过' : '已通过'
  notify(correction.userId, { type: noticeType.correction, content: `你提交的题目纠错${outcome}审核：${apply}` })
}

/** Teachers review everybody's reports. */
const reviewedBy = ({ isTeacher }: { isTeacher?: string }) => (isTeacher === '1' ? world.corrections : [])

export const correctionReviewHandlers = {
  getErrorRecoveryList: (args, { user }) =>
    listOf(
      world.corrections.filter(({ userId }) => userId === user.id),
      args,
    ),

  getTeacherErrorRecoveryList: (args, { user }) => listOf(reviewedBy(user), args),

  auditErrorRecovery: ({ id, apply, status }, { user }) => {
    const correction = reviewedBy(user).find((one) => one.id === id)
    // Only a waiting report can be decided, so a second audit neither replaces the verdict nor
    // sends another notice. For a user who is not a teacher the list is empty, and the report
    // counts as not existing.
    if (correction?.status !== correctionStates.waiting) return refuse(correction ? '该纠错已审核~' : '纠错申请不存在~')
    decide(correction, status, apply)
    return { obj: id }
  },

  addTeacherErrorRecoveryImg: ({ id }, { user, file }) => {
    const correction = reviewedBy(user).find((one) => one.id === id)
    if (!correction) return refuse('纠错申请不存在~')
    // The reviewer's pictures go to applyImgs, apart from the sender's own in imgs.
    correction.applyImgs.push(file.url)
  },
} satisfies Partial<Handlers<typeof userApi>>

export const correctionControls = {
  /** Decides a correction, or the newest one: it is approved unless another `status` is given. */
  approveCorrection({ id, status = correctionStates.approved, apply = '感谢反馈，已核实。' }: Partial<Correction>) {
    // Unlike auditErrorRecovery this does not look at the present status, so a decided report can
    // be decided again, with a new notice. With no match nothing happens.
    const correction = id ? world.corrections.find((one) => one.id === id) : world.corrections.at(-1)
    if (correction) decide(correction, status, apply)
  },
}
