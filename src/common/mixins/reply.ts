import { ref, shallowRef } from 'vue'
import { latest } from '../calls'
import { withFailureText } from '../dialogs'

/**
 * The newest reply to a question that a page asks again and again. There is none until the first has come.
 *
 *   const { reply, hasFailed, load } = useReply(() => missionApi.getReadRecordList({ id }))
 */
export function useReply<Reply>(ask: () => Promise<Reply>, failureText?: string) {
  const reply = shallowRef<Reply>()
  const hasFailed = ref(false)
  const newest = latest()

  /** Asks the same once more: the reply before stays until the new one is there. Gives nothing when outdated. */
  async function load(): Promise<Reply | undefined> {
    hasFailed.value = false
    try {
      const answer = await withFailureText(newest(ask()), failureText)
      if (answer !== undefined) reply.value = answer
      return answer
    } catch (error) {
      hasFailed.value = true
      throw error
    }
  }

  /** Asks something else, which the reply before doesn't answer. */
  function loadAnew(): Promise<Reply | undefined> {
    reply.value = undefined
    return load()
  }

  return { reply, hasFailed, load, loadAnew }
}
