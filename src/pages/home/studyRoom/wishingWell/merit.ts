import { computed, ref } from 'vue'
import { inTurn } from '@/common/calls'

interface MeritService {
  read(): Promise<number>
  /** Replaces the total. */
  write(total: number): Promise<unknown>
}

/**
 * A user's merit. The service only takes whole totals, so taps wait apart until its total is known, and the
 * calls go one after the other.
 */
export function createMerit(service: MeritService) {
  const total = ref<number>()
  const unsent = ref(0)
  /** The total holds taps of which the service may not know. */
  let isOwed = false
  const queued = inTurn((step: () => Promise<void>) => step())

  async function read(): Promise<void> {
    // Merit only grows: a lower count is one from before the last taps were sent.
    total.value = Math.max(await service.read(), total.value ?? 0)
  }

  async function write(): Promise<void> {
    if (!unsent.value && !isOwed) return
    if (total.value === undefined) await read()
    total.value = total.value! + unsent.value
    unsent.value = 0
    isOwed = true
    await service.write(total.value)
    isOwed = false
    await read()
  }

  return {
    meritCount: computed(() => (total.value ?? 1) + unsent.value),
    tap: () => void unsent.value++,
    getWoodenCount: () => queued(read),
    addWooden: () => queued(write),
  }
}

export type Merit = ReturnType<typeof createMerit>
