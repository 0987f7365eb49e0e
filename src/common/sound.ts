import { createAudio, type AudioPlayer } from '@/platform/audio'

let player: AudioPlayer | undefined

export function stopAudio(): void {
  player?.destroy()
  player = undefined
}

/** Plays on the one shared player, in place of what it played before. */
export function playAudio({ url }: { url?: string }, loop = false): void {
  stopAudio()
  if (!url) return
  player = createAudio(url, { loop })
  player.play()
}
