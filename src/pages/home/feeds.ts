import { reactive, ref } from 'vue'
import { categoryTarget } from '@/common/mixins/util'
import { store } from '@/common/store'
import { useFeed, type FeedType } from '@/features/feed/feed'

/** Lessons, courses, institutions and articles for the user's learning target, one list at a time. */
export function useHomeFeeds() {
  const type = ref<FeedType>('1')

  const { list, loadingTip, searchList, searchAnew, clear } = useFeed(type, 10, () => {
    const filter = type.value === '1' ? store.get : () => ''
    return {
      ...categoryTarget(),
      classType: filter('selectedTypes'),
      priceStart: filter('priceStart'),
      priceEnd: filter('priceEnd'),
    }
  })

  function changeType(value: FeedType): void {
    if (value === type.value) return
    type.value = value
    void searchAnew()
  }

  return reactive({ type, list, loadingTip, searchList, clear, changeType })
}
