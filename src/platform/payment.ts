import { registerPlugin } from '@capacitor/core'
import { ask } from './ask'
import { isDenied, isPaymentOpen, play } from './browser'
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

/** The provider hasn't said whether the money is taken: it may be. */
export class PaymentOpen extends Error {}

async function payInBrowser(provider: Provider, title: string, order: unknown): Promise<void> {
  const isPaid = await ask({ title, text: '演示付款，不会产生扣款', answers: ['取消', '确认支付'] })
  if (!isPaid) throw new Error('The payment was cancelled')
  if (isPaymentOpen()) throw new PaymentOpen('The browser plays a payment without a result')
  play('pay', { provider, order })
}

/** Runs `keep` or `drop` at the provider's answer, and neither while that leaves the payment open. */
const settled = (paying: Promise<void>, keep: () => void, drop: () => void) =>
  paying.then(keep, (error) => {
    if (!(error instanceof PaymentOpen)) drop()
    throw error
  })

const untilBack = (paying: Promise<void>) => answerOf(paying, new PaymentOpen('The user came back without an answer'))

/**
 * Runs `keep` and resolves when the money is taken; runs `drop` and rejects when the payment fails or is cancelled.
 * Rejects with `PaymentOpen` while nobody knows: the user who came back by hand may have paid, or still go and pay.
 * An answer after that runs `keep` or `drop` all the same.
 */
export async function payWithWeChat(order: WeChatOrder, keep: () => void, drop = () => {}): Promise<void> {
  if (platform === 'web') return settled(payInBrowser('wxpay', '微信支付', order), keep, drop)
  await untilBack(settled(WeChat.pay(order), keep, drop))
}

/** Being processed, and unknown: Alipay's own words for a payment that may have gone through. */
const openStatuses = ['8000', '6004']

async function askAlipay(order: string): Promise<void> {
  const { resultStatus } = await Alipay.pay({ order })
  const answer = `Alipay answers ${resultStatus}`
  if (openStatuses.includes(resultStatus)) throw new PaymentOpen(answer)
  if (resultStatus !== '9000') throw new Error(answer)
}

/** As `payWithWeChat`. */
export async function payWithAlipay(order: string, keep: () => void, drop = () => {}): Promise<void> {
  if (platform === 'web') return settled(payInBrowser('alipay', '支付宝', order), keep, drop)
  const paying = settled(askAlipay(order), keep, drop)
  // On Android the kit always answers.
  await (platform === 'ios' ? untilBack(paying) : paying)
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
