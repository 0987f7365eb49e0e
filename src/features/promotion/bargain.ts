import { computed } from 'vue'
import type { ApiReply } from '@/common/api/call'
import type { Bargain, Cut } from '@/common/api/promotion'
import { once, showModal2, showToast } from '@/common/common'
import { usePromotion } from './promotion'

/** A bargain of either kind, loaded at once. `sendCut` cuts it for a friend, and gives the words of thanks. */
export function useBargain<Order extends Bargain>(
  ask: () => Promise<ApiReply<Order, Cut>>,
  sendCut: () => Promise<string>,
) {
  const promotion = usePromotion(ask)
  void promotion.load()

  return {
    ...promotion,
    isCompleted: computed(() => promotion.order.value.isWithdrawal === '1'),
    cut: once(async () => {
      if (!(await showModal2('确认砍一刀~'))) return
      showToast(await sendCut())
      await promotion.reload()
    }),
  }
}
