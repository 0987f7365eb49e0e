import { computed, onScopeDispose, reactive, ref, shallowRef, watch, type Ref } from 'vue'
import type { AudioEpisode } from '@/common/api/audio'
import { showToast } from '@/common/common'
import { hideLoading, showLoading, toast } from '@/framework'
import { createAudio, nameOnLockScreen, type AudioPlayer } from '@/platform/audio'
import { useListening } from './listening'
import { modeOptions, skippedBack, skipSeconds } from './playback'
import { useSleepTimer } from './sleepTimer'

/** The longest that the overlay waits for a sound, in ms. */
const longestWait = 1600

export type Player = ReturnType<typeof usePlayer>

/** Plays the episodes of a list, one at a time. The first stands ready as soon as the list has come. */
export function usePlayer(list: Ref<AudioEpisode[]>) {
  const num = ref(0)
  const isPlaying = ref(false)
  const currentTime = ref(0)
  const duration = ref(0)
  const rate = ref(1)
  const mode = shallowRef(modeOptions[0])
  const episode = computed<AudioEpisode | undefined>(() => list.value[num.value])
  /** None after a failure: the next play tries the sound anew, from where it broke off. */
  let audio: AudioPlayer | undefined
  let waiting: ReturnType<typeof setTimeout> | undefined

  const { note } = useListening(isPlaying)
  const sleepTimer = useSleepTimer(() => {
    plays(false)
    toast('定时结束，已暂停播放')
  })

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

  /** The phone has paused or resumed the sound, for a call or from its lock screen, or the sound has failed. */
  function follow(isSounding: boolean): void {
    if (isPlaying.value === isSounding) return
    isPlaying.value = isSounding
    note(episode.value!.id)
  }

  function load(index: number, from = 0): void {
    audio?.destroy()
    num.value = index
    isPlaying.value = false
    currentTime.value = from
    duration.value = 0
    const { url, name } = list.value[index]
    nameOnLockScreen(name)
    audio = createAudio(url, {
      rate: rate.value,
      onReady(seconds) {
        duration.value = Number.isFinite(seconds) ? seconds : 0
        endWait()
      },
      onTime(seconds) {
        currentTime.value = seconds
        sleepTimer.tick()
      },
      onPlay: () => follow(true),
      onPause: () => follow(false),
      onEnd: next,
      onError(error) {
        console.warn('No sound', url, error)
        audio?.destroy()
        audio = undefined
        endWait()
        if (isPlaying.value) toast('音频加载失败~')
        follow(false)
      },
    })
    audio.seek(from)
  }

  function plays(shallPlay: boolean, isNewPlay = true): void {
    if (shallPlay && !audio) load(num.value, currentTime.value)
    isPlaying.value = shallPlay
    if (shallPlay) audio?.play()
    else audio?.pause()
    note(episode.value!.id, isNewPlay)
  }

  function choose(index: number): void {
    if (!list.value[index]) return showToast(index < 0 ? '到头了~' : '没有更多了~')
    showWait()
    load(index)
    plays(true)
  }

  // No timer stands between two episodes: it might never run while the screen is off.
  function next(): void {
    plays(false)
    const following = mode.value.after(num.value, list.value.length)
    if (following === undefined) return
    load(following)
    plays(true)
  }

  function seek(seconds: number): void {
    currentTime.value = duration.value ? Math.min(seconds, duration.value) : seconds
    audio?.seek(currentTime.value)
  }

  function skipTo(seconds: number): void {
    // Playing a sound that stands at its end would begin it anew, so the seek comes last.
    plays(true)
    seek(seconds)
  }

  watch(
    () => list.value.length > 0,
    (hasEpisodes) => {
      if (!hasEpisodes) return
      showWait()
      load(0)
    },
  )
  onScopeDispose(() => {
    audio?.destroy()
    endWait()
    nameOnLockScreen()
  })

  return reactive({
    list,
    num,
    episode,
    isPlaying,
    currentTime,
    duration,
    rate,
    mode,
    sleepTimer,
    choose,
    toggle: () => plays(!isPlaying.value),
    /** A tap on an episode's row. Going on with the present one is no new play. */
    tapRow(id: string): void {
      const index = list.value.findIndex((one) => one.id === id)
      if (index === num.value) plays(!isPlaying.value, !currentTime.value)
      else choose(index)
    },
    skipBack: () => skipTo(skippedBack(currentTime.value)),
    skipForward: () => skipTo(currentTime.value + skipSeconds),
    /** Letting go of the slider starts a paused episode. */
    slideTo(seconds: number): void {
      if (!isPlaying.value) plays(true)
      seek(seconds)
    },
    setMode: (chosen: (typeof modeOptions)[number]) => void (mode.value = chosen),
    setRate(value: number): void {
      rate.value = value
      audio?.setRate(value)
    },
  })
}
