import { onScopeDispose } from 'vue'

/** For work that a reply takes up again: tells whether the calling component has gone meanwhile. */
export function useHasEnded(): () => boolean {
  let hasEnded = false
  onScopeDispose(() => (hasEnded = true))
  return () => hasEnded
}
