/*
 * Looks up posts, comments and marks in the shared world and shapes them for the client. Nothing
 * here changes the world; counts and flags are worked out anew from the stored rows each time.
 * findPosts chooses and orders the posts of a feed, and showPost and showComment then add what
 * depends on the viewer, such as whether they liked something. hotTopics ranks topics by the looks
 * of their posts.
 */
import type { HotTopic, Post, PostComment, PostFilters } from '@/common/api/community'
import { authorOf, hasBlocked, isFollowing, userOf } from '../people/people'
import { flag } from '../reply'
import { world } from '../world'
import type { Mark, StoredComment, StoredPost } from './seeds'

export const postOf = (id: string): StoredPost | undefined => world.posts.find((post) => post.id === id)

export const postsOf = (id: string): StoredPost[] => world.posts.filter(({ userId }) => userId === id)

export const commentsOf = (id: string): StoredComment[] => world.postComments.filter(({ postId }) => postId === id)

const marksOn = (id: string, kind: Mark['kind']) =>
  world.marks.filter((mark) => mark.targetId === id && mark.kind === kind)

export const hasMarked = (userId: string, id: string, kind: Mark['kind']): boolean =>
  marksOn(id, kind).some((mark) => mark.userId === userId)

/** The ids of what a user has liked or collected. */
export const markedBy = (userId: string, kind: Mark['kind']): string[] =>
  world.marks.filter((mark) => mark.userId === userId && mark.kind === kind).map(({ targetId }) => targetId)

/**
 * The applyCount includes replies, as commentsOf doesn't tell them apart. Despite its name,
 * isCollectUser says whether the viewer follows the author and has nothing to do with collect
 * marks.
 */
export function showPost(post: StoredPost, viewerId: string): Post {
  const { id, userId, title, content, tag, type, videoUrl, createTime, forwardCount } = post
  return {
    ...authorOf(userId),
    ...{ id, title, content, tag, type, videoUrl, createTime, forwardCount },
    imgList: post.pictures.map(({ img }) => ({ img })),
    applyCount: commentsOf(id).length,
    collectCount: marksOn(id, 'collect').length,
    likeCount: marksOn(id, 'like').length,
    isCollect: flag(hasMarked(viewerId, id, 'collect')),
    isLike: flag(hasMarked(viewerId, id, 'like')),
    isCollectUser: flag(isFollowing(viewerId, userId)),
  }
}

export function showComment(comment: StoredComment, viewerId: string): PostComment {
  const { id, userId, postId, otherId, content, img = '', imgType = '', createTime } = comment
  // Replies have none of their own, so the recursion below ends after one level.
  const replies = world.postComments.filter(({ applyId }) => applyId === id)
  return {
    ...authorOf(userId),
    ...{ id, content, img, imgType, createTime },
    isAuthor: flag(postOf(postId)?.userId === userId),
    likeCount: marksOn(id, 'commentLike').length,
    isLike: flag(hasMarked(viewerId, id, 'commentLike')),
    otherName: otherId ? authorOf(otherId).userName : '',
    applyApplyList: replies.map((reply) => showComment(reply, viewerId)),
  }
}

/**
 * Keyed by the order asked for: 1 ranks by comments, 2 by likes. Any other order gives each post
 * weight 0, and the stable sort then leaves them newest first.
 */
const weights: Record<string, (post: StoredPost) => number> = {
  1: ({ id }) => commentsOf(id).length,
  2: ({ id }) => marksOn(id, 'like').length,
}

export function findPosts(filters: PostFilters, viewerId: string): StoredPost[] {
  const { userId, title = '', order } = filters
  const owner = userOf(userId)
  // Someone else's marks show only if their owner has switched that on; otherwise the list is
  // empty and the isLike or isCollect filter finds nothing.
  const shownMarks = (kind: Mark['kind'], isShown?: string) =>
    userId === viewerId || isShown === '1' ? markedBy(userId, kind) : []
  const collected = shownMarks('collect', owner?.isShowCollect)
  const liked = shownMarks('like', owner?.isShowLike)
  const tests = {
    isRecommend: (post) => post.isRecommended,
    isCollectUser: (post) => isFollowing(viewerId, post.userId),
    isHome: (post) => post.userId === userId || [...collected, ...liked].includes(post.id),
    isUser: (post) => post.userId === userId,
    isCollect: (post) => collected.includes(post.id),
    isLike: (post) => liked.includes(post.id),
  } satisfies Partial<Record<keyof PostFilters, (post: StoredPost) => boolean>>
  // Only filters sent as '1' apply, and a post must pass all of them. With none asked for, every
  // post passes.
  const asked = Object.entries(tests).filter(([name]) => filters[name as keyof PostFilters] === '1')

  // Posts by people the viewer has blocked are left out. An empty title matches every text.
  // Weights are computed once per post before sorting, as each one scans a whole list.
  return world.posts
    .filter((post) => !hasBlocked(viewerId, post.userId) && asked.every(([, passes]) => passes(post)))
    .filter((post) => [post.title, post.content, post.tag].some((text) => text.includes(title)))
    .map((post) => ({ post, weight: weights[order]?.(post) ?? 0 }))
    .sort((one, other) => other.weight - one.weight)
    .map(({ post }) => post)
}

/** The topics whose posts were looked at most. */
export function hotTopics(): HotTopic[] {
  const looks = new Map<string, number>()
  for (const { tag, lookCount } of world.posts) {
    // A name runs from a # to the next # or @. A post tagged "#a#b" with 5 looks adds 5 to both a
    // and b.
    for (const [, name] of tag.matchAll(/#([^#@]+)/g)) looks.set(name, (looks.get(name) ?? 0) + lookCount)
  }
  return [...looks]
    .sort(([, one], [, other]) => other - one)
    .slice(0, 10)
    .map(([name, lookCount]) => ({ name, lookCount }))
}
