import { refusalText, type ApiReply } from '@/common/api/call'
import type { PaymentOrder, PlacedOrder, WeChatOrderInfo } from '@/common/api/payment'
import { userApi } from '@/common/api/user'
import { showToast } from '@/common/dialogs'
import type { NotedPayment } from '@/common/store'
import { payWithAlipay, payWithWeChat, type Provider } from '@/platform/payment'

/** An order that the provider can be asked for, with what is noted of it meanwhile. */
export interface Order extends Pick<NotedPayment, 'provider' | 'orderNo' | 'prepayId' | 'apple'> {
  /** The step in which the provider takes the money. Its answer runs `keep` or `drop`, however late it comes. */
  pay(keep: () => void, drop: () => void): Promise<void>
}

/** A way to pay that the user can choose. */
export interface PayWay {
  provider: Provider
  label: string
  icon: string
  /** Asks the service for an order. */
  place(order: PaymentOrder): Promise<Omit<Order, 'provider'> | undefined>
}

function placing<Info extends WeChatOrderInfo | string>(
  ask: (order: PaymentOrder) => Promise<ApiReply<PlacedOrder<Info>>>,
  pay: (info: Info, ...answer: Parameters<Order['pay']>) => Promise<void>,
): PayWay['place'] {
  return async (order) => {
    const reply = await ask(order)
    const { obj } = reply
    if (!obj?.orderNo || !obj.orderInfo) return void showToast(refusalText(reply))
    const { orderNo, orderInfo } = obj
    const prepayId = typeof orderInfo === 'string' ? undefined : orderInfo.prepayid
    return { orderNo, prepayId, pay: (...answer) => pay(orderInfo, ...answer) }
  }
}

const alipayGateway = 'https://openapi.alipay.com/gateway.do?'

export const payWays: PayWay[] = [
  {
    provider: 'wxpay',
    label: '微信支付',
    icon: 'i-solar-chat-round-dots-bold text-#29CB95',
    place: placing(
      userApi.wxPay,
      ({ appid, partnerid, prepayid, package: kind, noncestr, timestamp, sign }, ...answer) =>
        payWithWeChat(
          { appid, partnerid, prepayid, package: kind, noncestr, timestamp: String(timestamp), sign },
          ...answer,
        ),
    ),
  },
  {
    provider: 'alipay',
    label: '支付宝支付',
    icon: 'i-solar-wallet-bold text-#478BFF',
    place: placing(userApi.aliPay, (order, ...answer) => payWithAlipay(order.replace(alipayGateway, ''), ...answer)),
  },
]
