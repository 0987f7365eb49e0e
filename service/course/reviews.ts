/*
 * Lists, adds and deletes the reviews of courses and lessons, which share one store and differ
 * just in the id they are about. Reviews written in this run live in world.reviews; older ones are
 * computed from the id at each reading and stored nowhere. Reading joins both, drops the deleted
 * ids and adds the writer's profile.
 */
import type { LessonKey, OpenClassApply } from '@/common/api/course'
import type { generalApi } from '@/common/api/general'
import type { Context, Handlers } from '../handlers'
import { userOf } from '../people/people'
import { numberOf } from '../random'
import { pageOf, refuse } from '../reply'
import { minutesAgo, timeText } from '../time'
import { newId, world } from '../world'
import type { Review } from './seeds'

/**
 * Each user id here must be known to userOf, as reviewsOf reads the profile without a check.
 */
const opinions: [userId: string, score: string, content: string][] = [
  ['member', '5', '老师把每一步为什么这样想都讲出来了，跟着做完例题，课后题基本都能自己写出来。'],
  ['friend', '4', '节奏刚好，讲义也很清楚。要是每章再多几道综合题就更好了。'],
  ['newcomer', '5', '零基础也听得懂，已经推荐给室友了。'],
]

/**
 * Gives one to three reviews, depending on the id. Their ids are the same at every call, so a
 * deletion keeps its effect. The days lie 4000, 8000 and 12000 minutes back, newest first, at
 * 21:10, 21:27 and 21:44.
 */
const olderReviews = (aboutId: string): Review[] =>
  opinions.slice(0, 1 + (numberOf(aboutId) % opinions.length)).map(([userId, score, content], index) => ({
    id: `${aboutId}r${index}`,
    aboutId,
    userId,
    score,
    content,
    createTime: `${minutesAgo((index + 1) * 4000).slice(0, 10)} 21:${10 + index * 17}:08`,
  }))

function reviewsOf(aboutId: string): OpenClassApply[] {
  return [...world.reviews.filter((review) => review.aboutId === aboutId), ...olderReviews(aboutId)]
    .filter(({ id }) => !world.deletedReviews.has(id))
    .map(({ aboutId: _, ...review }) => {
      const { name, head, memberImg, isMember } = userOf(review.userId)!
      return { ...review, name, imgUrl: head, memberImg, isMember }
    })
}

function add(aboutId: string, { content, score }: { content: string; score: string }, { user }: Context) {
  if (!content || content.length > 120) return refuse('评价内容须为 1 到 120 字~')
  // Putting it in front keeps the newest first, as reviewsOf does not sort.
  world.reviews.unshift({
    id: `${aboutId}r${newId()}`,
    aboutId,
    userId: user.id,
    score,
    content,
    createTime: timeText(),
  })
}

/** A review's id begins with the id of what it is about. */
function remove({ id }: { id: string }, { user }: Context) {
  // This needs an id without the letter r in front: '5001r0' leads back to '5001'.
  const review = reviewsOf(id.split('r')[0]).find((one) => one.id === id)
  if (review?.userId !== user.id) return refuse('只能删除自己的评价~')
  // The id is marked rather than the review removed, since a computed review would return at the
  // next reading.
  world.deletedReviews.add(id)
}

/**
 * Takes the first of the three names that is present; an empty text counts as present and ends the
 * search.
 */
const lessonOf = (args: Partial<Record<LessonKey, string>>) =>
  args.subsectionId ?? args.liveRoomSubsectionId ?? args.qrcodeDetailId ?? ''

export const reviewHandlers = {
  getOpenClassApplyList: ({ classId, page, limit }) => pageOf(reviewsOf(classId), page, limit),
  addOpenClassApply: (args, context) => add(args.classId, args, context),
  deleteOpenClassApply: remove,
  getSubsectionApplyList: (args) => pageOf(reviewsOf(lessonOf(args)), args.page, args.limit),
  addSubsectionApply: (args, context) => add(lessonOf(args), args, context),
  deleteSubsectionApply: remove,
} satisfies Partial<Handlers<typeof generalApi>>
