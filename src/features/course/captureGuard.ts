import { onScopeDispose } from 'vue'
import { currentPage, usePage } from '@/framework'
import { holdCapture } from '@/platform/capture'
import { isScreenRecorded, onScreenRecording } from '@/platform/screenRecording'

export const recordingTip = '检测到您正在录屏，请停止录屏后再继续观看。'

/**
 * Keeps screen capture blocked while the page lives, and tells of a recording that starts while it is on top.
 * Gives the recording check: it tells of a running recording in the same way, and answers whether there is one.
 */
export function useCaptureGuard(onRecorded: () => void): () => Promise<boolean> {
  const page = usePage()

  async function judgeCapturedTip(): Promise<boolean> {
    const isRecorded = await isScreenRecorded().catch(() => false)
    if (isRecorded && currentPage() === page) onRecorded()
    return isRecorded
  }

  onScopeDispose(holdCapture())
  onScopeDispose(onScreenRecording((isRecorded) => isRecorded && void judgeCapturedTip()))
  return judgeCapturedTip
}
