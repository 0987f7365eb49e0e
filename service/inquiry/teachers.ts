/*
 * Lets teachers list and answer students' questions. The handlers reach questions through
 * `inquiriesFor`, so one from another category looks as if it didn't exist, and users who aren't
 * teachers find none. An answer is written into the shared inquiry itself, which also makes it
 * appear in the students' lists.
 */
import type { UserRecord } from '@/common/api/account'
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { notify } from '../notice/notify'
import { answerNotice } from '../notice/seeds'
import { pageOf, refuse } from '../reply'
import { world } from '../world'
import { inquiryRow } from './handlers'

/** Teachers answer the questions of their own exam category. */
export const inquiriesFor = ({ isTeacher, typeId }: UserRecord) =>
  world.inquiries.filter((inquiry) => isTeacher === '1' && inquiry.typeId === typeId)

const noSuchQuestion = refuse('问题不存在~')

export const teacherAnswerHandlers = {
  getTeacherAnswerList: ({ content = '', isAnswer, page, limit }, { user }) => {
    // `isAnswer` "1" keeps answered questions, "2" open ones, and an empty value both.
    const found = inquiriesFor(user).filter(
      (inquiry) => inquiry.content.includes(content) && (!isAnswer || isAnswer === (inquiry.apply ? '1' : '2')),
    )
    return pageOf(found.map(inquiryRow), page, limit)
  },

  answerAnswer: ({ id, apply }, { user }) => {
    const inquiry = inquiriesFor(user).find((one) => one.id === id)
    if (!inquiry) return noSuchQuestion
    // The first answer stands; a second would overwrite it and notify the asker again.
    if (inquiry.apply) return refuse('该问题已回答~')
    inquiry.apply = apply
    notify(inquiry.userId, answerNotice(inquiry))
    return { obj: id }
  },

  addTeacherAnswerImg: ({ id }, { user, file }) => {
    // Doesn't look at `apply`, so pictures may arrive before or after the text of the answer.
    const inquiry = inquiriesFor(user).find((one) => one.id === id)
    if (!inquiry) return noSuchQuestion
    inquiry.answerImgs.push(file.url)
  },
} satisfies Partial<Handlers<typeof userApi>>
