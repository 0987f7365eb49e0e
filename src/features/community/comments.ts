import { communityApi, type CommentText } from '@/common/api/community'
import { onceEach, sendsWithPictures } from '@/common/common'
import { opposite, postAction, setLike } from './postAction'
import { tellPosts } from './postMixin'

/** Where a comment goes: on a post, or as a reply under its comment `applyId`, there perhaps to the user `otherId`. */
export interface CommentTarget {
  postId: string
  applyId?: string
  otherId?: string
}

async function create({ postId, applyId, otherId, ...text }: CommentTarget & CommentText) {
  const reply = await (applyId
    ? communityApi.addPostApplyApply({ applyId, otherId, ...text })
    : communityApi.addPostApply({ postId, ...text }))
  tellPosts({ type: postAction.comment, id: postId })
  return reply
}

/** Sends comments and replies with their photo. One whose photo was lost is completed, not written twice. */
export const commentSender = () =>
  sendsWithPictures(create, (id, photo, { fields }) =>
    fields.applyId ? communityApi.addPostApplyApplyFile({ id }, photo) : communityApi.addPostApplyFile({ id }, photo),
  )

export const likeComment = onceEach(
  // Comments and replies are numbered apart.
  (comment: { id: string; isLike: string }, isReply: boolean) => `${isReply} ${comment.id}`,
  async (comment, isReply) => {
    const args = { applyId: comment.id, type: opposite(comment.isLike) }
    await (isReply ? communityApi.postApplyApplyLike(args) : communityApi.postApplyLike(args))
    setLike(comment, args.type)
  },
)
