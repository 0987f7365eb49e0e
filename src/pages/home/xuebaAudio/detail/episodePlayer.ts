import { onScopeDispose, ref } from 'vue'
import { hideLoading, showLoading, toast } from '@/framework'
import { createAudio, type AudioPlayer } from '@/platform/audio'

/** The longest that the overlay waits for a sound, in ms. */
const longestWait = 1600

interface Listeners {
  onTime(): void
  onEnd(): void
  /** The phone has paused or resumed the sound, for a call or from its lock screen, or the sound has failed. */
  onInterfered(): void
}

/** One sound at a time, and where it stands. */
export function useEpisodePlayer({ onTime, onEnd, onInterfered }: Listeners) {
  const isPlaying = ref(false)
  const currentTime = ref(0)
  const duration = ref(0)
  const rate = ref(1)
  let audio: AudioPlayer | undefined
  /** The address of a sound that has failed: the next play tries it anew. */
  let failed: string | undefined
  let waiting: ReturnType<typeof setTimeout> | undefined

  function endWait(): void {
    if (waiting) hideLoading()
    clearTimeout(waiting)
    waiting = undefined
  }

  /** Covers the screen until the sound can start. */
  function showWait(): void {
    clearTimeout(waiting)
    showLoading('音频缓存中~')
    waiting = setTimeout(endWait, longestWait)
  }

  function follow(isSounding: boolean): void {
    if (isPlaying.value === isSounding) return
    isPlaying.value = isSounding
    onInterfered()
  }

  function initAudio(url: string): void {
    audio?.destroy()
    failed = undefined
    isPlaying.value = false
    currentTime.value = duration.value = 0
    audio = createAudio(url, {
      rate: rate.value,
      onReady(seconds) {
        duration.value = Number.isFinite(seconds) ? seconds : 0
        endWait()
      },
      onTime(seconds) {
        currentTime.value = seconds
        onTime()
      },
      onPlay: () => follow(true),
      onPause: () => follow(false),
      onEnd,
      onError(error) {
        console.warn('No sound', url, error)
        failed = url
        endWait()
        if (isPlaying.value) toast('音频加载失败~')
        follow(false)
      },
    })
  }

  function setPlaying(shallPlay: boolean): void {
    if (shallPlay && failed !== undefined) initAudio(failed)
    isPlaying.value = shallPlay
    if (shallPlay) audio?.play()
    else audio?.pause()
  }

  function seek(seconds: number): void {
    currentTime.value = duration.value ? Math.min(seconds, duration.value) : seconds
    audio?.seek(currentTime.value)
  }

  function setRate(value: number): void {
    rate.value = value
    audio?.setRate(value)
  }

  onScopeDispose(() => {
    audio?.destroy()
    endWait()
  })

  return { isPlaying, currentTime, duration, rate, initAudio, showWait, setPlaying, seek, setRate }
}
