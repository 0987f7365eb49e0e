import { communityApi, type CommentText } from '@/common/api/community'
import { createsOnce, onceEach, sendsWithPictures } from '@/common/common'
import { isViewer } from '@/common/store'
import { opposite, postAction, setLike } from './postAction'
import { tellPosts } from './postMixin'

/** Where a comment goes: on a post, or as a reply under its comment `applyId`, there perhaps to the user `otherId`. */
export interface CommentTarget {
  postId: string
  applyId?: string
  otherId?: string
}

/** Sends comments and replies with their photo. One whose photo or reply was lost is completed, not written twice. */
export function commentSender() {
  const create = createsOnce({
    create: ({ postId, applyId, otherId, ...text }: CommentTarget & CommentText) =>
      applyId
        ? communityApi.addPostApplyApply({ applyId, otherId, ...text })
        : communityApi.addPostApply({ postId, ...text }),
    async list(options, { postId, applyId }) {
      const { data = [] } = await communityApi.getPostApplyList({ postId, page: 1, limit: 20 }, options)
      const rows = applyId ? data.find(({ id }) => id === applyId)?.applyApplyList : data
      return { data: rows?.filter(({ userId }) => isViewer(userId)) }
    },
  })
  return sendsWithPictures(
    async (comment: CommentTarget & CommentText) => {
      const reply = await create(comment)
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
