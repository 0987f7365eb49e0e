/*
 * Answers the community requests by reading and changing the arrays kept in the shared world.
 * Readers pick rows through the lookups of the posts module and turn them into replies with
 * showPost and showComment, usually after pageOf has cut out one page. Writers first look their
 * target up and refuse when it is gone or, for edits and deletions, belongs to someone else.
 * Content with files is made in steps: addPost or a comment handler returns the new id, and the
 * upload handlers then attach files to the row with that id.
 */
import { imgType, type CommentText, type communityApi } from '@/common/api/community'
import { noticeType } from '@/common/api/notice'
import type { userApi } from '@/common/api/user'
import type { Context, Handler, Handlers } from '../handlers'
import { notify } from '../notice/notify'
import { followsOf, hasBlocked, personOf, setRow } from '../people/people'
import { deed } from '../people/seeds'
import { picture } from '../pictures/addresses'
import { decline, pageOf, refuse } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { stickers } from './content'
import { commentsOf, findPosts, hotTopics, markedBy, postOf, postsOf, showComment, showPost } from './posts'
import type { Mark, StoredComment } from './seeds'

const postIsGone = '帖子不存在或已删除~'
const commentIsGone = '评论不存在或已删除~'

const commentOf = (id: string) => world.postComments.find((comment) => comment.id === id)
const ownPost = (id: string, { user }: Context) => postsOf(user.id).find((post) => post.id === id)
/**
 * An undefined comment fails the comparison too, so a missing comment and someone else's get the
 * same refusal. The type guard lets callers use the comment without another check.
 */
const isOwn = (comment: StoredComment | undefined, { user }: Context): comment is StoredComment =>
  comment?.userId === user.id

/**
 * For a comment like, the target is a comment and its post is found through it; for the other
 * kinds the target is the post itself.
 */
function mark(kind: Mark['kind'], targetId: string, type: string, { user }: Context) {
  const comment = kind === 'commentLike' ? commentOf(targetId) : undefined
  const post = postOf(comment?.postId ?? targetId)
  if (!post) return refuse(kind === 'commentLike' ? commentIsGone : postIsGone)
  // The row also keeps the post's id, even for a comment like, so that deletePost can drop all
  // marks under a post by that one field.
  const row = { ...deed(user.id, (comment ?? post).userId, 0), kind, targetId, postId: post.id }
  // User, target and kind together identify a mark, so liking and collecting the same post are two
  // separate rows.
  setRow(world.marks, type, (one) => one.userId === user.id && one.targetId === targetId && one.kind === kind, row)
}

function addComment(
  { content = '', img = '' }: CommentText,
  place: Pick<StoredComment, 'postId' | 'toId' | 'applyId' | 'otherId'>,
  { user }: Context,
) {
  // The block that counts is the one set by the person addressed: the post's owner for a comment,
  // the answered user for a reply.
  if (hasBlocked(place.toId, user.id)) return refuse('对方设置了权限，无法评论~')
  const id = newId()
  // Appending keeps the comments oldest first, which getPostApplyList relies on when it reverses
  // them. An image sent along with the text is stored as a sticker; without one, imgType stays an
  // empty string as well.
  world.postComments.push({
    ...deed(user.id, place.toId, 0),
    ...place,
    id,
    content,
    img,
    imgType: img && imgType.sticker,
  })
  return { obj: id }
}

const addPhoto: Handler<typeof communityApi.addPostApplyFile> = ({ id }, context) => {
  const comment = commentOf(id)
  if (!isOwn(comment, context)) return refuse(commentIsGone)
  // Changes the stored comment in place. It replaces a sticker, if there was one, and its type
  // together, since a comment has room for one image.
  Object.assign(comment, { img: context.file.url, imgType: imgType.photo })
}

const deleteComment: Handler<typeof communityApi.deletePostApply> = ({ id }, context) => {
  if (!isOwn(commentOf(id), context)) return refuse(commentIsGone)
  // Replies carry the id of their comment in applyId, so they go with it. One level is enough,
  // because addPostApplyApply doesn't accept a reply as the parent.
  world.postComments = world.postComments.filter((comment) => comment.id !== id && comment.applyId !== id)
  // Must run after the comments are filtered: a comment like is kept only if commentOf still finds
  // its target. This also clears the likes of the replies just removed.
  world.marks = world.marks.filter(({ kind, targetId }) => kind !== 'commentLike' || commentOf(targetId))
}

export const communityHandlers = {
  getPostList: ({ page, limit, ...filters }, { user }) => {
    const { data, count } = pageOf(findPosts(filters, user.id), page, limit)
    return { count, data: data.map((post) => showPost(post, user.id)) }
  },

  getHotTalk: () => ({ data: hotTopics() }),

  getUserPostHome: (_, { user }) => ({
    obj: {
      postCount: postsOf(user.id).length,
      collectCount: markedBy(user.id, 'collect').length,
      likeCount: markedBy(user.id, 'like').length,
    },
  }),

  getPostById: ({ postId }, { user }) => {
    const post = postOf(postId)
    if (!post) return decline(postIsGone)
    // Looks aren't part of the reply; hotTopics adds them up by topic.
    post.lookCount++
    return { obj: showPost(post, user.id) }
  },

  postForward: ({ postId }) => {
    const post = postOf(postId)
    if (!post) return refuse(postIsGone)
    post.forwardCount++
  },

  postCollect: ({ postId, type }, context) => mark('collect', postId, type, context),
  postLike: ({ postId, type }, context) => mark('like', postId, type, context),
  postApplyLike: ({ applyId, type }, context) => mark('commentLike', applyId, type, context),
  postApplyApplyLike: ({ applyId, type }, context) => mark('commentLike', applyId, type, context),

  deletePost: ({ id }, context) => {
    if (!ownPost(id, context)) return refuse(postIsGone)
    // Comments, marks and mentions all have a postId, so one test cleans up all three lists.
    const isAboutOther = ({ postId }: { postId: string }) => postId !== id
    world.posts = world.posts.filter((post) => post.id !== id)
    world.postComments = world.postComments.filter(isAboutOther)
    world.marks = world.marks.filter(isAboutOther)
    world.mentions = world.mentions.filter(isAboutOther)
  },

  postReport: ({ postId }, { user }) => {
    const post = postOf(postId)
    if (!post) return refuse(postIsGone)
    // A post may have no title, but addPost demands content, so there are always words to quote.
    const content = `你对「${post.title || post.content}」的举报已收到，我们会尽快核实。`
    notify(user.id, { type: noticeType.report, content, relationId: postId })
  },

  addPost: ({ title = '', content, tag = '', fansId = '', type }, { user }) => {
    if (!content) return refuse('请填写内容~')
    const id = newId()
    // Goes to the front because the posts are kept newest first, the order findPosts falls back
    // on. Pictures and video start empty and are filled by the upload handlers.
    world.posts.unshift({
      ...{ id, userId: user.id, title, content, tag, type, createTime: timeText() },
      ...{ pictures: [], videoUrl: '', forwardCount: 0, lookCount: 1, isRecommended: false },
    })
    // Splitting an empty string gives one empty entry, which the filter drops; "a,,b" therefore
    // makes two mentions.
    for (const toId of fansId.split(',').filter(Boolean)) world.mentions.push({ ...deed(user.id, toId, 0), postId: id })
    return { obj: id }
  },

  addPostImg: ({ id, orderNum }, context) => {
    const post = ownPost(id, context)
    if (!post) return refuse(postIsGone)
    const added = { img: context.file.url, orderNum: Number(orderNum) }
    // A second upload with the same orderNum replaces the first instead of adding a picture.
    post.pictures = [...post.pictures.filter((one) => one.orderNum !== added.orderNum), added]
    // Uploads may arrive in any order: 2, 0, 1 still ends up as 0, 1, 2.
    post.pictures.sort((one, other) => one.orderNum - other.orderNum)
  },

  addPostVideo: ({ id }, context) => {
    const post = ownPost(id, context)
    if (!post) return refuse(postIsGone)
    post.videoUrl = context.file.url
  },

  getTeachingGroupList: () => ({ data: world.teachingGroups }),
  getPostUserList: (_, { user }) => ({ data: followsOf(user.id).map(personOf) }),
  getExpressionList: () => ({ data: stickers.map((name) => ({ url: picture(name) })) }),

  getPostApplyList: ({ postId, page, limit }, { user }) => {
    const all = commentsOf(postId)
    const { data, count } = pageOf(all.filter(({ applyId }) => !applyId).reverse(), page, limit)
    // obj counts replies too, while count covers only the comments that are paged: three comments
    // with two replies give 5 and 3.
    return { obj: all.length, count, data: data.map((comment) => showComment(comment, user.id)) }
  },

  addPostApply: ({ postId, ...text }, context) => {
    const post = postOf(postId)
    return post ? addComment(text, { postId, toId: post.userId }, context) : refuse(postIsGone)
  },

  addPostApplyApply: ({ applyId, otherId, ...text }, context) => {
    const comment = commentOf(applyId)
    // Only a top-level comment can be replied to. An answer to a reply names the comment above it
    // in applyId and the answered user in otherId.
    if (!comment || comment.applyId) return refuse(commentIsGone)
    return addComment(text, { postId: comment.postId, toId: otherId || comment.userId, applyId, otherId }, context)
  },

  addPostApplyFile: addPhoto,
  addPostApplyApplyFile: addPhoto,
  deletePostApply: deleteComment,
  deletePostApplyApply: deleteComment,
} satisfies Partial<Handlers<typeof userApi> & Handlers<typeof communityApi>>
