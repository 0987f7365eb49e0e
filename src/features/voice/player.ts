import { onScopeDispose, reactive, ref } from 'vue'
import { whole } from '@/common/numbers'
import { useTimer } from '@/common/timers'
import { createAudio, type AudioPlayer } from '@/platform/audio'

/** A recording as a list holds it. `time` is its length in whole seconds. */
export interface Voice {
  id: string
  url?: string
  time?: number | string
}

export type VoicePlayer = ReturnType<typeof useVoicePlayer>

const lengthOf = ({ time }: Voice): number => Math.floor(Number(time)) || 0

/**
 * Plays the voices of a page, one at a time, and counts their seconds down. What was heard and where a voice was
 * paused is kept here by id, since the rows of a list come and go. Without `resumes` every tap begins anew.
 */
export function useVoicePlayer({ resumes = true } = {}) {
  const playingId = ref<string>()
  const countdownTime = ref(0)
  /** The seconds already played, of every voice that was tapped. */
  const pausedTimes = reactive(new Map<string, number>())
  let playing: { voice: Voice; audio: AudioPlayer } | undefined
  const countdown = useTimer()

  function stopPlayingVoice(): void {
    countdown.stop()
    playing?.audio.destroy()
    playing = playingId.value = undefined
  }

  const isPlaying = (voice: Voice): boolean => playingId.value === voice.id
  const pausedTime = (voice: Voice): number => pausedTimes.get(voice.id) ?? 0

  function start(voice: Voice): void {
    const from = pausedTime(voice)
    // A call or another sound pauses it as a tap does.
    const audio = createAudio(voice.url ?? '', { onPause: () => playVoice(voice), onEnd: stopPlayingVoice })
    // A voice that can't be played ends with its count.
    countdown.every(1000, () => (countdownTime.value > 0 ? countdownTime.value-- : stopPlayingVoice()))
    playing = { voice, audio }
    playingId.value = voice.id
    countdownTime.value = lengthOf(voice) - from
    pausedTimes.set(voice.id, 0)
    if (from) audio.seek(from)
    audio.play()
  }

  /** Plays a voice, or pauses it while it plays. Another one that plays is paused. */
  function playVoice(voice: Voice): void {
    const before = playing?.voice
    if (before && resumes && countdownTime.value > 0) pausedTimes.set(before.id, lengthOf(before) - countdownTime.value)
    stopPlayingVoice()
    if (before?.id !== voice.id) start(voice)
  }

  onScopeDispose(stopPlayingVoice)

  return {
    playVoice,
    stopPlayingVoice,
    isPlaying,
    isPaused: (voice: Voice): boolean => pausedTime(voice) > 0,
    wasPlayed: (voice: Voice): boolean => pausedTimes.has(voice.id),
    /** The seconds that are still to be heard. */
    secondsOf: (voice: Voice): number => (isPlaying(voice) ? countdownTime.value : lengthOf(voice) - pausedTime(voice)),
  }
}

/** A spoken answer travels as its seconds, its address and its transcript, joined by "#". */
export function readSpoken(content = ''): { time: number; url: string; chinese: string } {
  const [seconds, url = '', ...transcript] = content.split('#')
  return { time: whole(seconds), url, chinese: transcript.join('#') }
}
