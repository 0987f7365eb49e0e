import { onScopeDispose, ref } from 'vue'
import { communityApi, type Post, type PostFilters } from '@/common/api/community'
import { appShare, communityShare, onceEach, shareLink, showModal2 } from '@/common/common'
import { usePagedList } from '@/common/mixins/util'
import { store } from '@/common/store'
import { createChannel, onPageShow, usePage } from '@/framework'
import { opposite, postAction, setPageList, type PostAction } from './postAction'

/*
 * A post can stand on several open pages at once: the feed, its author's home, its own page. Whatever the
 * service has accepted is told to all of them, once, even when the page that asked has closed meanwhile.
 */
const channel = createChannel<{ action: PostAction }>()

export const tellPosts = (action: PostAction): void => channel.emit('action', action)

export const onPostAction = (run: (action: PostAction) => void): void => onScopeDispose(channel.on('action', run))

const byPost = ({ id }: Pick<Post, 'id'>) => id

/**
 * Posts page by page, kept in step with what the user does to them anywhere. Unless the filters say
 * otherwise they are everybody's, the newest first.
 */
export function usePosts(filters: () => Partial<PostFilters>, { reloadsOnShow = false } = {}) {
  const posts = usePagedList(communityApi.getPostList, {
    args: () => ({ userId: store.get('userId'), title: '', order: '3', ...filters() }),
    limit: 10,
    start: reloadsOnShow ? 'call' : 'load',
  })
  if (reloadsOnShow) onPageShow(posts.reloadList)
  onPostAction((action) => (posts.list.value = setPageList(posts.list.value, action)))
  return posts
}

/** Posts under a search field, whose text is `title`. */
export function useSearchedPosts(filters: () => Partial<PostFilters>, options?: { reloadsOnShow: boolean }) {
  const page = usePage()
  const title = ref('')
  /** Later pages belong to what was searched for, whatever has been typed since. */
  let searched = ''
  const posts = usePosts(() => ({ title: searched, ...filters() }), options)

  function search(text = title.value): Promise<void> {
    title.value = searched = text
    page.scrollToTop()
    return posts.searchList()
  }

  // The tap that leaves the field may be meant for a post, which must not run away under the finger.
  const changeInput = () => (title.value === searched ? posts.reloadList() : search())

  return { ...posts, title, search, changeInput }
}

/** What the tabs of a user's home show. */
export const homeTabs = [
  { value: '1', label: '发帖', filter: { isUser: '1' } },
  { value: '2', label: '收藏', filter: { isCollect: '1' }, shownBy: 'isShowCollect' },
  { value: '3', label: '点赞', filter: { isLike: '1' }, shownBy: 'isShowLike' },
] as const

/** Counts whether or not the user goes through with the share. */
export const postForward = onceEach(byPost, async (post: Post) => {
  const href = shareLink('pages/community/detail/detail', { postId: post.id })
  void appShare(communityShare({ ...post, href }))
  await communityApi.postForward({ postId: post.id })
  tellPosts({ type: postAction.forward, id: post.id })
})

export const postCollect = onceEach(byPost, async ({ id, isCollect }: Post) => {
  const flag = opposite(isCollect)
  await communityApi.postCollect({ postId: id, type: flag })
  tellPosts({ type: postAction.collect, id, flag })
})

export const postLike = onceEach(byPost, async ({ id, isLike }: Pick<Post, 'id' | 'isLike'>) => {
  const flag = opposite(isLike)
  await communityApi.postLike({ postId: id, type: flag })
  tellPosts({ type: postAction.like, id, flag })
  return flag
})

export const deletePost = onceEach(byPost, async ({ id }: Post) => {
  if (!(await showModal2('确认删除~'))) return
  await communityApi.deletePost({ id })
  tellPosts({ type: postAction.remove, id })
})

/** Follows a user who isn't followed, and the other way round. Gives the new flag; nothing for a second tap. */
export const userCollect = onceEach(
  (authorId: string, _isFollowed: string) => authorId,
  async (authorId, isFollowed) => {
    const flag = opposite(isFollowed)
    await communityApi.userCollect({ authorId, type: flag })
    tellPosts({ type: postAction.follow, userId: authorId, flag })
    return flag
  },
)
