import { onScopeDispose, ref } from 'vue'
import type { WordRecord } from '@/common/api/words'
import { onPageHide } from '@/framework'
import { createAudio, type AudioPlayer } from '@/platform/audio'

/** Says one word at a time, while the page is in front. */
export function usePronunciation() {
  const playingId = ref('')
  let audioContext: AudioPlayer | undefined

  function stopAudio(): void {
    audioContext?.destroy()
    audioContext = undefined
    playingId.value = ''
  }

  function playAudio({ id, url }: WordRecord): void {
    if (!url || playingId.value === id) return
    stopAudio()
    playingId.value = id
    audioContext = createAudio(url, {
      onEnd: stopAudio,
      onError(error) {
        console.warn(`Word ${id} has no sound`, error)
        stopAudio()
      },
    })
    audioContext.play()
  }

  onPageHide(stopAudio)
  onScopeDispose(stopAudio)
  return { playingId, playAudio, stopAudio }
}
