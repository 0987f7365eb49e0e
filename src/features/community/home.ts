/*
 * Supplies the two halves of a user's home: the profile with its failure flag, and a list of posts
 * under tabs. They share no state; tabsOf is handed the loaded profile to decide which tabs
 * appear.
 */
import { reactive, ref, shallowRef } from 'vue'
import { communityApi } from '@/common/api/community'
import type { UserHome } from '@/common/api/people'
import { latest } from '@/common/common'
import { isViewer } from '@/common/store'
import { onPageShow } from '@/framework'
import { homeTabs, usePosts } from './postMixin'

/** A user's profile, read anew whenever the page shows. */
export function useUserHome(userId: string) {
  const userHome = ref<UserHome>()
  const hasFailed = ref(false)
  const newest = latest()

  async function getUserHomeById(): Promise<void> {
    hasFailed.value = false
    try {
      const reply = await newest(communityApi.getUserHomeById({ id: userId }))
      if (!reply) return
      // A reply without obj keeps the profile from an earlier load and still sets hasFailed, so
      // both can be present at once.
      userHome.value = reply.obj ?? userHome.value
      hasFailed.value = !reply.obj
    } catch {
      hasFailed.value = true
    }
  }
  onPageShow(getUserHomeById)

  return reactive({ userHome, hasFailed, getUserHomeById })
}

type Tab = (typeof homeTabs)[number]

/** What a user has posted, collected and liked, as far as the viewer may see it. */
export function useHomePosts(userId: string) {
  const tab = shallowRef<Tab>(homeTabs[0])
  const { list, loadingTip, searchAnew } = usePosts(() => ({ userId, ...tab.value.filter }), { reloadsOnShow: true })

  // Tabs without shownBy appear for everyone; the others need the user's own visit or a '1' in the
  // profile.
  const tabsOf = (userHome: UserHome) =>
    homeTabs.filter((one) => !('shownBy' in one) || isViewer(userId) || userHome[one.shownBy] === '1')

  function changeType(chosen: Tab): Promise<void> {
    // The filters are read through a getter, so the tab must change before the search starts.
    tab.value = chosen
    return searchAnew()
  }

  return { tab, tabsOf, changeType, list, loadingTip }
}
