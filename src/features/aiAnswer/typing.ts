import { onScopeDispose } from 'vue'
import { useHasEnded } from '@/common/mixins/ended'

/** ms for each character: long texts go faster. */
const usualPace = (text: string): number => (text.length < 300 ? 50 : 10)

/** The first characters of a text, without the half of an emoji at their end. */
const firstLetters = (text: string, count: number): string => text.slice(0, count).replace(/[\ud800-\udbff]$/, '')

/** For typing HTML: what has been typed, without a half-typed tag or entity at its end. */
export const withoutHalfTag = (html: string): string => html.replace(/<[^>]*$|&#?\w*$/, '')

/** Types texts out letter by letter, any number at a time, until the page ends. */
export function useTyping() {
  const stops = new Set<() => void>()
  const hasEnded = useHasEnded()
  onScopeDispose(() => stops.forEach((stop) => stop()))

  /** Gives `show` more and more of the text. True when all of it is there, false when the page has ended before. */
  function simulateTyping(text: string, show: (typed: string) => void, pace = usualPace(text)): Promise<boolean> {
    if (hasEnded() || !text) return Promise.resolve(!hasEnded())
    return new Promise((resolve) => {
      const start = performance.now()
      // A fast pace shows several letters at a time: no screen needs a hundred drawings a second.
      const timer = setInterval(
        () => {
          const count = Math.round((performance.now() - start) / pace)
          show(firstLetters(text, count))
          if (count >= text.length) stop(true)
        },
        Math.max(pace, 50),
      )
      function stop(isWhole = false): void {
        clearInterval(timer)
        stops.delete(stop)
        resolve(isWhole)
      }
      stops.add(stop)
    })
  }

  /** Waits for the given ms. False, and at once, when the page has ended. */
  const pause = (duration: number): Promise<boolean> => simulateTyping(' ', () => {}, duration)

  return { simulateTyping, pause }
}
