import { communityApi, type CommentText } from '@/common/api/community'
import { createsOnce, isOwnWriting, onceEach, sendsWithPictures } from '@/common/common'
import { opposite, postAction, setLike } from './postAction'
import { tellPosts } from './postMixin'

/** Where a comment goes: on a post, or as a reply under its comment `applyId`, there perhaps to the user `otherId`. */
export interface CommentTarget {
  postId: string
  applyId?: string
  otherId?: string
}

type Comment = CommentTarget & CommentText

/** Writes on a post, or under one of its comments. */
const writerAt = ({ postId, applyId }: CommentTarget) =>
  createsOnce({
    create: ({ otherId, content, img }: Comment) =>
      applyId
        ? communityApi.addPostApplyApply({ applyId, otherId, content, img })
        : communityApi.addPostApply({ postId, content, img }),
    async list(options) {
      const { data = [] } = await communityApi.getPostApplyList({ postId, page: 1, limit: 100 }, options)
      return { data: applyId ? data.find(({ id }) => id === applyId)?.applyApplyList : data }
    },
    isOf: isOwnWriting,
  })

/** Sends comments and replies with their photo. One whose photo or reply was lost is completed, not written twice. */
export function commentSender() {
  // What was lost at one place is not looked for at another.
  const writers: Record<string, ReturnType<typeof writerAt>> = {}
  return sendsWithPictures(
    async (comment: Comment) => {
      const write = (writers[`${comment.postId} ${comment.applyId}`] ??= writerAt(comment))
      const reply = await write(comment)
      tellPosts({ type: postAction.comment, id: comment.postId })
      return reply
    },
    (id, photo, { fields }) =>
      fields.applyId ? communityApi.addPostApplyApplyFile({ id }, photo) : communityApi.addPostApplyFile({ id }, photo),
  )
}

export const likeComment = onceEach(
  // Comments and replies are numbered apart.
  (comment: { id: string; isLike: string }, isReply: boolean) => `${isReply} ${comment.id}`,
  async (comment, isReply) => {
    const args = { applyId: comment.id, type: opposite(comment.isLike) }
    await (isReply ? communityApi.postApplyApplyLike(args) : communityApi.postApplyLike(args))
    setLike(comment, args.type)
  },
)
