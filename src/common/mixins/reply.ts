import { ref, shallowRef } from 'vue'
import { latest } from '../calls'

/**
 * What the service last answered to one question. Only the newest asking counts, and a failure
 * leaves the answer before it in place.
 *
 *   const { reply, hasFailed, load } = useReply(() => generalApi.getOpenClassById({ id }))
 */
export function useReply<Reply>(ask: () => Promise<Reply>) {
  const reply = shallowRef<Reply>()
  const hasFailed = ref(false)
  const newest = latest()

  /** Gives the new reply; nothing when it is outdated. */
  async function load(): Promise<Reply | undefined> {
    hasFailed.value = false
    try {
      const answer = await newest(ask())
      if (answer) reply.value = answer
      return answer
    } catch (error) {
      hasFailed.value = true
      throw error
    }
  }

  return { reply, hasFailed, load }
}
