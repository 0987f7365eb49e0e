import { quietly } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { effectiveTarget } from '@/common/mixins/util'
import { forSameUser } from '@/common/store'
import { onPageHide, onPageShow } from '@/framework'

/** Tells the service how long the page was in front, each time that it hides: the phone may end a hidden app. */
export function usePracticeTime(): void {
  /** ms; unset while the page is hidden. It hides once more when another one opens over it in a hidden app. */
  let shownAt: number | undefined
  /** ms that the service has yet to hear of. */
  let untold = 0

  const tell = forSameUser(() => {
    const time = untold
    const seconds = Math.round(time / 1000)
    if (!seconds) return
    untold = 0
    const track = { type: '8', time: seconds, relationId: effectiveTarget().subjectType }
    generalApi.addTrack(track, quietly).catch(() => (untold += time))
  })

  onPageShow(() => (shownAt = Date.now()))
  onPageHide(() => {
    if (shownAt) untold += Date.now() - shownAt
    shownAt = undefined
    tell()
  })
}
