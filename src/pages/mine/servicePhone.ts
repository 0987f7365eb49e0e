import { ref, type Ref } from 'vue'
import { quietly } from '@/common/api/call'
import { userApi } from '@/common/api/user'
import { SERVICE_PHONE } from '@/common/appConfig'

/** The number of the customer service: empty while it is asked for, the built-in one when the service tells none. */
export function useServicePhone(): Ref<string> {
  const phone = ref('')
  void userApi
    .getTel({}, quietly)
    .catch(() => undefined)
    .then((reply) => (phone.value = String(reply?.obj || SERVICE_PHONE)))
  return phone
}
