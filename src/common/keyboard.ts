import { onScopeDispose } from 'vue'
import { onPageHide, onPageShow } from '@/framework'
import { setKeyboardBar } from '@/platform/keyboard'

/** While the calling page is in front, the keyboard has no bar above it. */
export function useBareKeyboard(): void {
  onPageShow(() => setKeyboardBar(false))
  onPageHide(() => setKeyboardBar(true))
  onScopeDispose(() => setKeyboardBar(true))
}
