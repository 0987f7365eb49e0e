import { computed, reactive, ref } from 'vue'
import { pages, type PagePath } from './table'

export const tabs = computed(() =>
  Object.entries(pages.table).flatMap(([path, { tab }]) => (tab ? [{ path: path as PagePath, ...tab }] : [])),
)

export const badges = reactive(new Map<number, string>())

export const setTabBadge = (index: number, text: string): void => void badges.set(index, text)
export const removeTabBadge = (index: number): void => void badges.delete(index)

const covers = ref(0)
export const isTabBarHidden = computed(() => covers.value > 0)

/** Hides the tab bar under a popup. The function it gives shows it again 300 ms later, unless another popup is open. */
export function hideTabBar(): () => void {
  covers.value++
  let hidden = true
  return () => {
    if (hidden) setTimeout(() => covers.value--, 300)
    hidden = false
  }
}
