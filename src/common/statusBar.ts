import { onPageHide, onPageShow } from '@/framework'
import { setStatusBarText } from '@/platform/system'

/** For a page whose top is dark: the phone's clock and battery are light while it is in front. */
export function useLightStatusBar(): void {
  onPageShow(() => void setStatusBarText('light'))
  onPageHide(() => void setStatusBarText('dark'))
}
