import type { Count, Post, Writing } from '@/common/api/community'
import { whole } from '@/common/numbers'

export const postAction = {
  forward: '1',
  follow: '2',
  collect: '3',
  like: '4',
  comment: '5',
  remove: '6',
  removeComment: '7',
} as const

/** Something that the service has accepted, and that every copy of the post has to show. */
export interface PostAction {
  type: (typeof postAction)[keyof typeof postAction]
  /** The post, unless all posts of a user are meant. */
  id?: string
  /** Who is followed, or whose posts are removed. */
  userId?: string
  /** What a follow, collect or like has become. A copy that was loaded since has it already, and stays as it is. */
  flag?: string
}

export const opposite = (flag: string): string => (flag === '1' ? '0' : '1')

const moved = (count: Count, isUp: boolean): number => Math.max(0, whole(count) + (isUp ? 1 : -1))

export function setLike(writing: Pick<Writing, 'isLike' | 'likeCount'>, flag = '0'): void {
  if ((writing.isLike === '1') !== (flag === '1')) writing.likeCount = moved(writing.likeCount, flag === '1')
  writing.isLike = flag
}

function setCollect(post: Post, flag = '0'): void {
  if ((post.isCollect === '1') !== (flag === '1')) post.collectCount = moved(post.collectCount, flag === '1')
  post.isCollect = flag
}

const changes: Partial<Record<PostAction['type'], (post: Post, flag?: string) => void>> = {
  [postAction.forward]: (post) => (post.forwardCount = moved(post.forwardCount, true)),
  [postAction.follow]: (post, flag = '0') => (post.isCollectUser = flag),
  [postAction.collect]: setCollect,
  [postAction.like]: setLike,
  [postAction.comment]: (post) => (post.applyCount = moved(post.applyCount, true)),
  [postAction.removeComment]: (post) => (post.applyCount = moved(post.applyCount, false)),
}

/** Changes the posts in place, so that only their cards are drawn anew. Gives those that remain. */
export function setPageList(posts: Post[], { type, id, userId, flag }: PostAction): Post[] {
  const isMeant = (post: Post) => (userId ? post.userId === userId : post.id === id)
  if (type === postAction.remove) return posts.filter((post) => !isMeant(post))
  for (const post of posts.filter(isMeant)) changes[type]?.(post, flag)
  return posts
}
