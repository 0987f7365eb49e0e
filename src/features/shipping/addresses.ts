import { ref } from 'vue'
import type { ShippingAddress } from '@/common/api/mine'
import { userApi } from '@/common/api/user'
import { latest } from '@/common/common'
import { onPageShow } from '@/framework'

/** The user's saved addresses, read anew whenever the page shows. There is no list until the first reply. */
export function useAddresses() {
  const addresses = ref<ShippingAddress[]>()
  const hasFailed = ref(false)
  const newest = latest()

  async function loadAddresses(): Promise<void> {
    hasFailed.value = false
    try {
      const reply = await newest(userApi.getAddressList())
      if (reply) addresses.value = reply.data ?? []
    } catch {
      hasFailed.value = true
    }
  }
  onPageShow(loadAddresses)

  return { addresses, hasFailed, loadAddresses }
}
