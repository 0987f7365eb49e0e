import { refusalText, type ApiReply } from '@/common/api/call'
import type { PaymentOrder, PlacedOrder } from '@/common/api/payment'
import { userApi } from '@/common/api/user'
import { showToast } from '@/common/dialogs'
import { payWithAlipay, payWithWeChat, type Provider } from '@/platform/payment'

/** A way to pay that the user can choose. */
export interface PayWay {
  provider: Provider
  label: string
  icon: string
  /** Asks the service for an order. Gives its number and the step in which the provider takes the money. */
  place(order: PaymentOrder): Promise<{ orderNo: string; pay(keep: () => void): Promise<void> } | undefined>
}

function placing<Info>(
  ask: (order: PaymentOrder) => Promise<ApiReply<PlacedOrder<Info>>>,
  pay: (info: Info, keep: () => void) => Promise<void>,
): PayWay['place'] {
  return async (order) => {
    const reply = await ask(order)
    const { obj } = reply
    if (!obj?.orderNo) return void showToast(refusalText(reply))
    return { orderNo: obj.orderNo, pay: async (keep) => pay(obj.orderInfo, keep) }
  }
}

const alipayGateway = 'https://openapi.alipay.com/gateway.do?'

export const payWays: PayWay[] = [
  {
    provider: 'wxpay',
    label: '微信支付',
    icon: 'i-solar-chat-round-dots-bold text-#29CB95',
    place: placing(userApi.wxPay, ({ appid, partnerid, prepayid, package: kind, noncestr, timestamp, sign }, keep) =>
      payWithWeChat({ appid, partnerid, prepayid, package: kind, noncestr, timestamp: String(timestamp), sign }, keep),
    ),
  },
  {
    provider: 'alipay',
    label: '支付宝支付',
    icon: 'i-solar-wallet-bold text-#478BFF',
    place: placing(userApi.aliPay, (order, keep) => payWithAlipay(order.replace(alipayGateway, ''), keep)),
  },
]
