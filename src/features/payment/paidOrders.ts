import type { PayType } from '@/common/api/payment'
import { userApi } from '@/common/api/user'
import { CallFailure } from '@/common/request'
import { store } from '@/common/store'
import type { Provider } from '@/platform/payment'

type PaidOrder = { provider: Provider; orderNo?: string }

/**
 * The signed-in user's order of a product, from when the provider has taken the money until the service has heard of
 * it. It outlasts the page, the run and the sign-in, so that nobody pays twice for a report that was lost.
 */
export function paidOrderOf(payType: PayType, productId: string) {
  const key = `${store.get('userId')} ${payType} ${productId}`
  const all = () => store.get('device.paidOrders') ?? {}
  const keep = (order: PaidOrder | undefined) => store.set('device.paidOrders', { ...all(), [key]: order })

  function send({ provider, orderNo = '' }: PaidOrder) {
    if (provider === 'appleiap') return userApi.applePay({ memberId: productId })
    return (provider === 'wxpay' ? userApi.wxPayBack : userApi.aliPayBack)({ orderNo })
  }

  return {
    isKept: () => key in all(),
    keep,
    /** Rejects unless the service accepts. Only its answer ends the matter; an expired sign-in is none. */
    async report(): Promise<void> {
      try {
        await send(all()[key]!)
        keep(undefined)
      } catch (error) {
        if (error instanceof CallFailure && error.data && Number(error.data.code) !== 403) keep(undefined)
        throw error
      }
    },
  }
}
