import { ref, type Ref } from 'vue'
import type { ApiReply } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import type { MenuEntry, Slide } from '@/common/api/home'
import { checkUser, contentTarget, dictTarget, type useUser } from '@/common/mixins/util'
import { store, watchSignIn } from '@/common/store'
import { storeTarget, useTargetChoice } from '@/features/target/targetChoice'
import type { useHomeFeeds } from './feeds'

/**
 * What the home tab shows for the learning target: carousel, menu and feeds. Of loads that overlap
 * only the newest counts.
 */
export function useContent(user: ReturnType<typeof useUser>, feeds: ReturnType<typeof useHomeFeeds>) {
  const { userInfo, getUser, readTarget } = user
  const carouselList = ref<Slide[]>()
  const menuEntries = ref<MenuEntry[]>()
  /** Why there is nothing to show. */
  const obstacle = ref('')
  let newest = 0
  let isRunning = false
  let isComplete = false
  let isSameUser = watchSignIn()

  /** Nothing that has come, or is still to come, is for this user, target and filter. */
  function drop(reason = ''): void {
    newest++
    isRunning = false
    carouselList.value = undefined
    menuEntries.value = undefined
    feeds.clear()
    obstacle.value = reason
  }

  /** Whole: the user's record fills in what is missing. */
  const isTargetStored = () => !!store.get('province') && !!store.get('business') && !!store.get('subjectType')

  /** Gives a target to whoever has none: the first of everything, unless one was chosen meanwhile. */
  async function getInitType(): Promise<boolean> {
    const target = useTargetChoice()
    await target.chooseFirst()
    if (isSameUser() && !store.get('province')) storeTarget(target.draft, { isDefault: true })
    readTarget()
    return !!store.get('subjectType')
  }

  async function fill<Row>(place: Ref<Row[] | undefined>, question: Promise<ApiReply<unknown, Row>>): Promise<void> {
    const mine = newest
    const rows = await question.then(
      ({ data = [] }) => data,
      () => undefined,
    )
    if (mine !== newest) return
    place.value = rows ?? []
    isComplete &&= !!rows
  }

  async function fillTab(): Promise<void> {
    isComplete = true
    void feeds.searchList()
    await Promise.all([
      fill(menuEntries, generalApi.getAppMenuList(dictTarget())),
      fill(carouselList, generalApi.getCarousel({ type: '1', ...contentTarget() })),
    ])
  }

  async function loadTab(): Promise<void> {
    const mine = ++newest
    const isOutdated = () => mine !== newest
    // A target without slides loads at every show, and keeps its feed when that fails.
    const hasNoSlides = carouselList.value?.length === 0

    isRunning = true
    isSameUser = watchSignIn()
    isComplete = false
    obstacle.value = ''
    try {
      const user = getUser()
      const filled = isTargetStored() && !hasNoSlides ? fillTab() : undefined
      if (!(await user) || isOutdated()) return
      void checkUser(userInfo.value)
      const hasTarget = !!store.get('province') || (await getInitType())
      if (isOutdated()) return
      if (!hasTarget) return drop('请先在左上角选择学习目标')
      if (filled) return await filled
      // An institution that was opened meanwhile has a target of its own. The next show loads the rest.
      if (!store.get('jgId')) await fillTab()
    } catch (error) {
      if (!isOutdated() && !hasNoSlides) drop('内容没有加载出来')
      throw error
    } finally {
      if (!isOutdated()) isRunning = false
    }
  }

  const isLacking = () => !isRunning && !(isComplete && carouselList.value?.length && store.get('province'))

  /** At every show: what is for another user, target or filter goes, and what is missing comes. */
  function follow(): void {
    // Here even an institution's own account has a target of its own.
    store.remove('jgId')
    readTarget()
    const isChanged = store.get('isReChooseArea') === '1' || store.get('isFilter') === '1'
    store.remove('isReChooseArea', 'isFilter')
    if (isChanged || !isSameUser()) drop()
    if (isLacking()) void loadTab()
  }

  return { carouselList, menuEntries, obstacle, loadTab, follow }
}
