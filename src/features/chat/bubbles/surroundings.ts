import { inject, provide, type InjectionKey } from 'vue'
import type { VoicePlayer } from '@/features/voice/player'
import type { Channel } from '../channels'

/** What all bubbles of a screen share. */
interface Surroundings {
  channel: Channel
  player: VoicePlayer
  isAiChat(): boolean
}

const key: InjectionKey<Surroundings> = Symbol('chat')

export const provideSurroundings = (surroundings: Surroundings): void => provide(key, surroundings)
export const useSurroundings = (): Surroundings => inject(key)!
