import type { FollowRow } from '@/common/api/people'
import { showToast } from '@/common/common'
import { userCollect } from './postMixin'

/** Follows or unfollows a user of a home or a list, says so, and lets the page read its counts anew. */
export async function toggleFollow(user: FollowRow, reload: () => Promise<void>): Promise<void> {
  const flag = await userCollect(user.id, user.isCollect)
  if (!flag) return
  user.isCollect = flag
  showToast(flag === '1' ? '关注成功~' : '取消关注成功~')
  await reload()
}
