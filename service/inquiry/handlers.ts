/*
 * Lets students ask questions, attach pictures and browse what has been answered. Everything works
 * on `world.inquiries`: `addAnswer` stores an open question and returns its id, which
 * `addAnswerImg` needs for the pictures. The question joins the public lists once `apply` is
 * filled, which happens on the teachers' side. `inquiryRow` shapes a stored question for both
 * sides.
 */
import type { generalApi } from '@/common/api/general'
import type { AskedQuestion } from '@/common/api/inquiry'
import type { Handlers } from '../handlers'
import { avatar } from '../pictures/addresses'
import { flag, pageOf, refuse } from '../reply'
import { subjectsOf } from '../target/target'
import { allCategories } from '../target/tracks'
import { timeText } from '../time'
import { newId, world } from '../world'
import type { Inquiry } from './seeds'

/** A question as the lists of students and of teachers send it. */
export function inquiryRow({
  id,
  userId,
  typeId,
  subjectId,
  content,
  apply,
  createTime,
  ...inquiry
}: Inquiry): AskedQuestion {
  // Seeded questions may have no asker. No user is found for them, so the row falls back to an
  // anonymous name and an avatar made from the question's id.
  const user = world.users.find((one) => one.id === userId)
  return {
    id,
    content,
    apply,
    createTime,
    questList: inquiry.questImgs.map((url) => ({ url })),
    answerList: inquiry.answerImgs.map((url) => ({ url })),
    isAnswer: flag(apply),
    head: user?.head ?? avatar(id),
    userName: user?.name ?? '匿名同学',
    typeName: allCategories.find((one) => one.id === typeId)?.name ?? '',
    subjectName: subjectsOf(typeId).find((one) => one.id === subjectId)?.name ?? '',
  }
}

/** Everybody reads a question once it is answered; until then only who has asked it, and the teachers. */
const answered = (typeId: string, word = '') =>
  world.inquiries.filter((one) => one.typeId === typeId && one.apply && one.content.includes(word))

export const inquiryHandlers = {
  getAnswerList: ({ typeId, subjectId, content, page, limit }) => {
    const found = answered(typeId, content).filter((one) => !subjectId || one.subjectId === subjectId)
    return pageOf(found.map(inquiryRow), page, limit)
  },

  // The check of `user.id` matters: without it a visitor with an empty id would own the seeded
  // questions whose `userId` is empty.
  getMyAnswerList: ({ page, limit }, { user }) =>
    pageOf(world.inquiries.filter(({ userId }) => user.id && userId === user.id).map(inquiryRow), page, limit),

  // Suggests texts for the search box: the same wording asked twice appears once, and ten are
  // enough.
  getAnswerQuest: ({ typeId, keyWord }) => ({
    data: [...new Set(answered(typeId, keyWord).map(({ content }) => content))].slice(0, 10),
  }),

  addAnswer: ({ typeId, subjectId, content }, { user }) => {
    const id = newId()
    // Made anew for each question, because later uploads push into these arrays; a shared constant
    // would mix the pictures of all questions.
    const empty = { questImgs: [], apply: '', answerImgs: [] }
    // Put at the front, since the lists keep the stored order and nothing sorts them by time.
    world.inquiries.unshift({ id, userId: user.id, typeId, subjectId, content, createTime: timeText(), ...empty })
    return { obj: id }
  },

  addAnswerImg: ({ id }, { user, file }) => {
    // Somebody else's question gets the same refusal as an unknown id.
    const inquiry = world.inquiries.find((one) => one.id === id && one.userId === user.id)
    if (!inquiry) return refuse('问题不存在~')
    inquiry.questImgs.push(file.url)
  },
} satisfies Partial<Handlers<typeof generalApi>>
