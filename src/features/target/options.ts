import { reactive } from 'vue'
import type { ApiReply } from '@/common/api/call'
import type { Choice } from '@/common/store'

export interface Option extends Choice {
  /** Of learning tracks. */
  compulsory?: string | number
}

export type OptionList = ReturnType<typeof useOptions>

/**
 * A list of options from the service. Only the newest question counts; `load` tells whether it was that.
 * `take` goes on with the options that came, also when they had to be asked for again.
 */
export function useOptions(
  ask: () => Promise<ApiReply<unknown, { id: string; name: string; compulsory?: string | number }>>,
  take?: (options: Option[]) => unknown,
) {
  let asked = 0
  const list = reactive({
    options: [] as Option[],
    isLoading: false,
    hasFailed: false,

    clear(): void {
      asked++
      Object.assign(list, { options: [], isLoading: false, hasFailed: false })
    },

    async load(): Promise<boolean> {
      const mine = ++asked
      Object.assign(list, { isLoading: true, hasFailed: false })
      try {
        const { data = [] } = await ask()
        if (mine !== asked) return false
        list.options = data.map(({ id, name, compulsory }) => ({ value: id, label: name, compulsory }))
      } catch (error) {
        if (mine === asked) list.hasFailed = true
        throw error
      } finally {
        if (mine === asked) list.isLoading = false
      }
      await take?.(list.options)
      return true
    },
  })
  return list
}
