import { computed, onScopeDispose, ref, watch } from 'vue'
import { aiChatApi } from '@/common/api/ai'
import { namedChoices } from '@/common/mixins/util'
import { forSameUser, type Choice } from '@/common/store'
import { guidedPrefix } from '@/features/aiAnswer/prompts'

export const personaList = namedChoices(['温柔模式', '暴躁模式', '阴阳模式'])

export type AiModes = ReturnType<typeof useAiModes>

/** How an AI user is to answer: step by step, as a persona, with a voice. */
export function useAiModes() {
  const mode = ref<'guided' | Choice>()
  const isGuided = computed(() => mode.value === 'guided')
  const persona = computed(() => (mode.value === 'guided' ? undefined : mode.value))
  const voice = ref<Choice>()

  /** The service learns of a mode from the first question in it. */
  let isAnnounced = false
  watch(mode, () => (isAnnounced = false), { flush: 'sync' })

  /** What stands in front of the next question, and a function to call once the service has had it. */
  function nextPrefix(): { prefix: string; announced(): void } {
    const asked = mode.value
    const prefix = isAnnounced || !asked ? '' : asked === 'guided' ? guidedPrefix : `切换${asked.label}：`
    return { prefix, announced: () => void (isAnnounced ||= mode.value === asked) }
  }

  function leaveMode(): void {
    if (mode.value) void aiChatApi.stopAiChat()
    mode.value = undefined
  }
  onScopeDispose(forSameUser(leaveMode))

  function toggleGuided(): void {
    voice.value = undefined
    if (isGuided.value) leaveMode()
    else mode.value = 'guided'
  }

  function chooseVoice(choice: Choice): void {
    voice.value = choice
    isAnnounced = false
    if (isGuided.value) mode.value = undefined
  }

  const choosePersona = (choice: Choice): void => void (mode.value = choice)

  return { isGuided, persona, voice, nextPrefix, leaveMode, toggleGuided, chooseVoice, choosePersona }
}
