import { computed, ref, watchEffect } from 'vue'

/**
 * A switch whose position the service keeps. It moves at the tap, and returns to what the service last accepted when
 * a save fails. One save runs at a time, so quick taps can't overtake each other: the last position is the one kept.
 *
 * `told` gives the position in the service's record, and nothing while that record is still to come.
 */
export function useSwitch(told: () => boolean | undefined, save: (isOn: boolean) => Promise<unknown>) {
  const accepted = ref<boolean>()
  /** Only while a save runs. */
  const wanted = ref<boolean>()
  watchEffect(() => (accepted.value = told()))

  const isReady = computed(() => accepted.value !== undefined)
  const isOn = computed(() => wanted.value ?? accepted.value ?? false)

  async function turn(position = !isOn.value): Promise<void> {
    if (!isReady.value) return
    const isSaving = wanted.value !== undefined
    wanted.value = position
    if (isSaving) return
    try {
      while (wanted.value !== accepted.value) {
        const sent: boolean = wanted.value
        await save(sent)
        accepted.value = sent
      }
    } finally {
      wanted.value = undefined
    }
  }

  return { isOn, isReady, turn }
}
