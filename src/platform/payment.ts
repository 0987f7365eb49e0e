import { registerPlugin } from '@capacitor/core'
import { ask } from './ask'
import { isDenied, play } from './browser'
import { answerOf } from './otherApp'
import { platform, playedPlatform } from './system'
import { WeChat, type WeChatOrder } from './weChat'

export type Provider = 'wxpay' | 'alipay' | 'appleiap'

interface AlipayPlugin {
  isThere(): Promise<{ isThere: boolean }>
  pay(options: { order: string }): Promise<{ resultStatus: string }>
}

interface Purchase {
  productId: string
  username: string
}

interface AppleStorePlugin {
  isThere(): Promise<{ isThere: boolean }>
  buy(purchase: Purchase): Promise<{ id: string }>
  /** What was paid and not finished, also in earlier runs. Apple may have dropped the name. */
  unfinished(): Promise<{ transactions: (Purchase & { id: string })[] }>
  finish(transaction: { id: string }): Promise<void>
}

const Alipay = registerPlugin<AlipayPlugin>('Alipay')
const AppleStore = registerPlugin<AppleStorePlugin>('AppleStore')

/** Whether the phone has the provider's app, and the build its kit. */
export async function hasProvider(provider: Provider): Promise<boolean> {
  if (provider === 'appleiap' && playedPlatform !== 'ios') return false
  if (platform === 'web') return !isDenied(provider)
  const plugin = { wxpay: WeChat, alipay: Alipay, appleiap: AppleStore }[provider]
  return (await plugin.isThere().catch(() => undefined))?.isThere ?? false
}

async function payInBrowser(provider: Provider, title: string, order: unknown): Promise<void> {
  const isPaid = await ask({ title, text: '演示付款，不会产生扣款', answers: ['取消', '确认支付'] })
  if (!isPaid) throw new Error('The payment was cancelled')
  play('pay', { provider, order })
}

/**
 * Runs `keep` and resolves when the money is taken; rejects when the payment fails or is cancelled. A user who came
 * back without paying may still go and pay: then `keep` runs after the rejection.
 */
export async function payWithWeChat(order: WeChatOrder, keep: () => void): Promise<void> {
  if (platform === 'web') return payInBrowser('wxpay', '微信支付', order).then(keep)
  await answerOf(WeChat.pay(order).then(keep))
}

/** As `payWithWeChat`. */
export async function payWithAlipay(order: string, keep: () => void): Promise<void> {
  if (platform === 'web') return payInBrowser('alipay', '支付宝', order).then(keep)
  const paying = Alipay.pay({ order }).then(({ resultStatus }) => {
    if (resultStatus !== '9000') throw new Error(`Alipay answers ${resultStatus}`)
    keep()
  })
  // On Android the kit always answers.
  await (platform === 'ios' ? answerOf(paying) : paying)
}

/**
 * As `payWithWeChat`. Apple holds a paid transaction until it is finished, which happens only after `keep` has noted
 * it. One that an earlier run paid and couldn't note is taken in place of a new one.
 */
export async function buyFromApple(purchase: Purchase, keep: () => void): Promise<void> {
  if (platform === 'web') return payInBrowser('appleiap', 'App Store', purchase).then(keep)
  const { transactions } = await AppleStore.unfinished()
  const paid = transactions.find(
    ({ productId, username }) => productId === purchase.productId && (!username || username === purchase.username),
  )
  const { id } = paid ?? (await AppleStore.buy(purchase))
  keep()
  await AppleStore.finish({ id })
}
