/*
 * Serves two kinds of messages: news, which is what other users did to someone, and system
 * notices. News has no list of its own. newsOf gathers it at each request from marks, follows,
 * comments and mentions, and since these are the stored objects, readNews can flag them in place.
 * Notices do have their own list in the world, and each request sees just the caller's.
 */
import type { userApi } from '@/common/api/user'
import { hasMarked, postOf } from '../community/posts'
import type { Handlers } from '../handlers'
import { authorOf } from '../people/people'
import type { Deed } from '../people/seeds'
import { flag, pageOf, refuse } from '../reply'
import { world } from '../world'
import { notify } from './notify'
import type { NewNotice } from './seeds'

/** What others did to a user, the latest first. */
const doneTo = <Row extends Deed>(id: string, deeds: Row[]): Row[] =>
  deeds
    .filter(({ userId, toId }) => toId === id && userId !== id)
    .reverse()
    .sort((one, other) => other.createTime.localeCompare(one.createTime))

/** By the kinds that are read at once. */
const newsOf = (id: string) => ({
  1: doneTo(id, world.marks),
  2: doneTo(id, world.follows),
  3: doneTo(id, [...world.postComments, ...world.mentions]),
})

/**
 * A deed that has no isRead yet counts as unread.
 */
const unread = (deeds: Deed[]) => deeds.filter(({ isRead }) => !isRead).length

/**
 * Joins a deed with its doer and the first picture of its post. The picture is empty if the post
 * is gone or has none.
 */
function received({ userId, postId, createTime }: Deed & { postId: string }) {
  return { ...authorOf(userId), postId, createTime, img: postOf(postId)?.pictures[0]?.img ?? '' }
}

const markTypes = { collect: '1', like: '2', commentLike: '3' }

const noticesOf = (id: string) => world.notices.filter(({ userId }) => userId === id)

export const noticeHandlers = {
  // The counts with "Read" in their names hold how many are still unread, next to the totals.
  myNewsTotal: (_, { user }) => {
    const { 1: marks, 2: follows, 3: comments } = newsOf(user.id)
    return {
      obj: {
        collectCount: marks.length,
        collectReadCount: unread(marks),
        fansCount: follows.length,
        fansReadCount: unread(follows),
        applyCount: comments.length,
        applyReadCount: unread(comments),
      },
    }
  },

  readNews: ({ type }, { user }) => {
    // The keys 1 to 3 are strings at run time, so a type of '1' finds the marks. An unknown type
    // marks nothing.
    const news: Record<string, Deed[]> = newsOf(user.id)
    for (const deed of news[type] ?? []) deed.isRead = true
  },

  getMyLikeList: ({ page, limit }, { user }) => {
    // The id is put together from kind, target and doer. The content is the text of the marked
    // comment, and stays empty when the target matches no comment.
    const rows = newsOf(user.id)[1].map((mark) => ({
      ...received(mark),
      id: `${mark.kind}-${mark.targetId}-${mark.userId}`,
      type: markTypes[mark.kind],
      content: world.postComments.find(({ id }) => id === mark.targetId)?.content ?? '',
    }))
    return pageOf(rows, page, limit)
  },

  getMyApplyList: ({ page, limit }, { user }) => {
    const rows = newsOf(user.id)[3].map((deed) => {
      // Relies on the post still being there for each comment and mention.
      const post = postOf(deed.postId)!
      // Comparing by identity tells a comment from a mention. It works because newsOf passes on
      // the stored objects and not copies.
      const comment = world.postComments.find((one) => one === deed)
      // The type is '3' for a mention, '2' for a comment that carries an applyId, and '1' for any
      // other comment. A mention has no text of its own here, so the post's content and like state
      // are used.
      return {
        ...received(deed),
        id: comment?.id ?? `mention-${post.id}`,
        type: !comment ? '3' : comment.applyId ? '2' : '1',
        applyId: comment?.applyId,
        content: (comment ?? post).content,
        isAuthor: flag(post.userId === deed.userId),
        isLike: flag(comment ? hasMarked(user.id, comment.id, 'commentLike') : hasMarked(user.id, post.id, 'like')),
      }
    })
    return pageOf(rows, page, limit)
  },

  noticeList: ({ page, limit }, { user }) => pageOf(noticesOf(user.id), page, limit),

  readNotice: ({ id }, { user }) => {
    const notice = noticesOf(user.id).find((one) => one.id === id)
    if (!notice) return refuse('消息不存在~')
    notice.isRead = '1'
  },

  deleteNotice: ({ id }, { user }) => {
    // Only a notice that matches in both id and owner is dropped; an unknown id leaves the list as
    // it was.
    world.notices = world.notices.filter((notice) => notice.id !== id || notice.userId !== user.id)
  },
} satisfies Partial<Handlers<typeof userApi>>

export const noticeControls = {
  notice: ({ userId, ...notice }: NewNotice & { userId: string }) => notify(userId, notice),
}
