import { ref, type Ref } from 'vue'
import type { ApiReply } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import type { MenuEntry, Slide } from '@/common/api/home'
import { checkUser, contentTarget, dictTarget, type useUser } from '@/common/mixins/util'
import { store } from '@/common/store'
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
  /** The calls come before the drawing, which then takes its time while they travel. */
  const mayDraw = ref(false)
  setTimeout(() => (mayDraw.value = true), 100)
  let newest = 0
  let running = 0
  let isComplete = false

  function showObstacle(text: string): void {
    obstacle.value = text
    feeds.clear()
  }

  /** Gives a target to whoever has none: the first of everything, unless one was chosen meanwhile. */
  async function getInitType(): Promise<boolean> {
    const target = useTargetChoice()
    await target.chooseFirst()
    if (!store.get('province')) storeTarget(target.draft, { isDefault: true })
    readTarget()
    return !!store.get('subjectType')
  }

  async function loadTab(): Promise<void> {
    const mine = ++newest
    const isOutdated = () => mine !== newest
    const fill = async <Row>(place: Ref<Row[] | undefined>, question: Promise<ApiReply<unknown, Row>>) => {
      const rows = await question.then(
        ({ data = [] }) => data,
        () => undefined,
      )
      if (isOutdated()) return
      place.value = rows ?? []
      isComplete &&= !!rows
    }

    running = mine
    isComplete = false
    obstacle.value = ''
    readTarget()
    try {
      if (!(await getUser()) || isOutdated()) return
      void checkUser(userInfo.value)
      const hasTarget = !!store.get('province') || (await getInitType())
      if (isOutdated()) return
      if (!hasTarget) return showObstacle('请先在左上角选择学习目标')
      isComplete = true
      void feeds.searchList()
      const filled = [
        fill(menuEntries, generalApi.getAppMenuList(dictTarget())),
        fill(carouselList, generalApi.getCarousel({ type: '1', ...contentTarget() })),
      ]
      mayDraw.value = true
      await Promise.all(filled)
    } catch (error) {
      // Slides still there are those of another target. One without slides loads at every show, and keeps its feed.
      if (!isOutdated() && carouselList.value?.length !== 0) {
        carouselList.value = undefined
        showObstacle('内容没有加载出来')
      }
      throw error
    } finally {
      if (running === mine) running = 0
    }
  }

  /** Something is missing, or whoever it was for has been signed out and the target is gone. */
  const isLacking = () => !running && !(isComplete && carouselList.value?.length && store.get('province'))

  return { carouselList, menuEntries, obstacle, mayDraw, loadTab, isLacking }
}
