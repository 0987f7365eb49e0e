import { ref } from 'vue'
import type { PkRecord } from '@/common/api/battle'
import { generalApi } from '@/common/api/general'
import { withLoading } from '@/common/common'
import { watchSignIn } from '@/common/store'
import { toast, usePage } from '@/framework'

/**
 * Brings a record to the service. However often that is asked for, only one that has failed goes again. While the
 * player's sign-in has ended it would be filed as somebody else's.
 */
export function useHandIn() {
  const page = usePage()
  const isPlayerIn = watchSignIn()
  const status = ref<'none' | 'sending' | 'failed' | 'stored'>('none')
  let last = Promise.resolve()

  async function send(record: PkRecord): Promise<void> {
    if (!isPlayerIn()) return void (status.value = 'failed')
    status.value = 'sending'
    try {
      const call = () => generalApi.addPkRecord(record)
      // What the user does on another page meanwhile is not held up.
      await (page.shown ? withLoading(call, '正在提交...') : call())
      status.value = 'stored'
      toast('您已提交成功，请等待PK结果！')
    } catch {
      status.value = 'failed'
    }
  }

  const handIn = (record: PkRecord) => (['none', 'failed'].includes(status.value) ? (last = send(record)) : last)

  return { status, handIn }
}
