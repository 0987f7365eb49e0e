import { onScopeDispose, ref } from 'vue'
import { useHasEnded } from '@/common/mixins/ended'
import { useTimer } from '@/common/timers'
import { onPageHide, toast } from '@/framework'
import { releaseFile } from '@/platform/files'
import { startRecorder, type Recorder } from '@/platform/recorder'

/** A finished recording on the phone, with its length in whole seconds. `releaseFile` frees it. */
export interface RecordedVoice {
  path: string
  time: number
}

export interface RecordingRules {
  maxSeconds: number
  /** The toasts for a recording that is dropped. */
  cancelledText: string
  tooShortText: string
  onRecorded(voice: RecordedVoice): void
  /** It was cancelled by the user, or too short. */
  onDropped(): void
}

/** Records while a finger is down. However a recording ends, it is reported once at most. */
export function useVoiceRecording(rules: RecordingRules) {
  const isRecording = ref(false)
  const isCancelState = ref(false)
  const recordTime = ref(0)
  let recorder: Recorder | undefined
  const counter = useTimer()

  /** Ends what the user sees of the recording, and gives its recorder. */
  function finish(): Recorder | undefined {
    const running = recorder
    counter.stop()
    recorder = undefined
    isRecording.value = isCancelState.value = false
    return running
  }

  const cancelRecord = (): void => finish()?.cancel()

  function drop(text: string): void {
    cancelRecord()
    toast(text)
    rules.onDropped()
  }

  const hasEnded = useHasEnded()

  function startRecord(): void {
    cancelRecord()
    isRecording.value = true
    recordTime.value = 0
    counter.every(1000, () => (recordTime.value = Math.min(recordTime.value + 1, rules.maxSeconds)))
    const own: Recorder = startRecorder({
      maxDuration: rules.maxSeconds * 1000,
      onStop(recording) {
        // At its limit, or when a call comes in, the recorder stops while the finger is still down.
        const isCancelled = recorder === own && isCancelState.value
        if (recorder === own) finish()
        if (!recording) return
        if (isCancelled || hasEnded()) return releaseFile(recording.path)
        rules.onRecorded({ path: recording.path, time: Math.max(1, Math.round(recording.seconds)) })
      },
      onError(error) {
        console.warn('录音失败', error)
        if (recorder === own) finish()
        toast('录音失败')
      },
    })
    recorder = own
  }

  function stopRecord(): void {
    if (!recorder) return
    if (isCancelState.value) drop(rules.cancelledText)
    else if (recordTime.value < 1) drop(rules.tooShortText)
    else finish()?.stop()
  }

  onPageHide(cancelRecord)
  onScopeDispose(cancelRecord)

  return { isRecording, isCancelState, recordTime, startRecord, stopRecord, cancelRecord }
}
