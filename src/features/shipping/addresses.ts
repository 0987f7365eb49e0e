import { computed } from 'vue'
import { userApi } from '@/common/api/user'
import { useReply } from '@/common/mixins/reply'
import { onPageShow } from '@/framework'

/** The user's saved addresses, read anew whenever the page shows. There is no list until the first reply. */
export function useAddresses() {
  const { reply, hasFailed, load: loadAddresses } = useReply(() => userApi.getAddressList())
  const addresses = computed(() => reply.value && (reply.value.data ?? []))
  onPageShow(loadAddresses)

  return { addresses, hasFailed, loadAddresses }
}
