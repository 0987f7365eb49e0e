/*
 * Holds the mode and the voice of a chat and ends the service's conversation when a mode is left.
 * Choosing a voice clears the mode, and tapping any mode but 'guided' clears the voice, so only
 * guided mode can go with a voice. The 'isGuide' mark is removed at the start and whenever a
 * conversation has ended.
 */
import { onScopeDispose, ref } from 'vue'
import { aiChatApi } from '@/common/api/ai'
import { forSameUser, store, type Choice } from '@/common/store'

export type AiChatMode = 'guided' | 'deepThink' | 'translate'

/** How the next questions are asked: in one mode at a time, and perhaps for a spoken answer. */
export function useModes() {
  const mode = ref<AiChatMode>()
  const voice = ref<Choice>()
  store.remove('isGuide')

  async function endConversation(): Promise<void> {
    // The mark goes only after the stop has succeeded; a failed call leaves it in place.
    await aiChatApi.stopAiChat()
    store.remove('isGuide')
  }
  onScopeDispose(forSameUser(() => mode.value && endConversation()))

  function toggle(tapped: AiChatMode): void {
    const wasOn = mode.value === tapped
    if (tapped !== 'guided') voice.value = undefined
    // Deep thinking ends the conversation when switched on as well as off; the other modes do so
    // only when switched off by a second tap.
    if (wasOn || tapped === 'deepThink') void endConversation()
    mode.value = wasOn ? undefined : tapped
  }

  function chooseVoice(choice: Choice): void {
    voice.value = choice
    mode.value = undefined
  }

  return { mode, voice, toggle, chooseVoice }
}
