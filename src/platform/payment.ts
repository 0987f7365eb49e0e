import { registerPlugin } from '@capacitor/core'
import { ask } from './ask'
import { isDenied, isPaymentOpen, play } from './browser'
import { answerOf } from './otherApp'
import { platform, playedPlatform } from './system'
import { WeChat, type LateAnswer, type WeChatOrder } from './weChat'

export type Provider = 'wxpay' | 'alipay' | 'appleiap'

interface AlipayPlugin {
  isThere(): Promise<{ isThere: boolean }>
  pay(options: { order: string }): Promise<{ resultStatus: string }>
}

export interface ApplePurchase {
  productId: string
  username: string
}

interface AppleStorePlugin {
  isThere(): Promise<{ isThere: boolean }>
  /** Gives nothing while a parent has yet to approve of it. */
  buy(purchase: ApplePurchase): Promise<{ id: string } | undefined>
  /** What was paid and not finished, also in earlier runs. Apple may have dropped the name. */
  unfinished(): Promise<{ transactions: (ApplePurchase & { id: string })[] }>
  finish(transaction: { id: string }): Promise<void>
  /** Apple has taken money that nobody waits for any more. */
  addListener(name: 'lateCharge', run: () => void): Promise<unknown>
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

/** Runs `keep` or `drop` at the provider's answer, and neither while that leaves the payment open. */
const settled = (paying: Promise<unknown>, keep: () => void, drop: () => void) =>
  paying.then(keep, (error) => {
    if (!(error instanceof PaymentOpen)) drop()
    throw error
  })

/**
 * Plays the provider's own screen. With `isPaymentOpen` of the browser's phone, the answer comes with the window's
 * event "payment". The stand-in service counts what is taken.
 */
async function payInBrowser(
  provider: Provider,
  title: string,
  order: unknown,
  ...answer: [keep: () => void, drop: () => void]
): Promise<void> {
  const isAgreed = await ask({ title, text: '演示付款，不会产生扣款', answers: ['取消', '确认支付'] })
  async function takeMoney(): Promise<void> {
    if (!isAgreed) throw new Error('The payment was cancelled')
    play('pay', { provider, order })
    await fetch('/_control/charge', { method: 'POST', body: JSON.stringify({ provider, order }) }).catch(
      () => undefined,
    )
  }
  if (!isAgreed || !isPaymentOpen()) return settled(takeMoney(), ...answer)
  addEventListener('payment', () => void settled(takeMoney(), ...answer).catch(() => undefined), { once: true })
  throw new PaymentOpen('The browser plays a provider that answers later')
}

const untilBack = (paying: Promise<void>) => answerOf(paying, new PaymentOpen('The user came back without an answer'))

/**
 * Runs `keep` and resolves when the money is taken; runs `drop` and rejects when the payment fails or is cancelled.
 * Rejects with `PaymentOpen` while nobody knows: the user who came back by hand may have paid, or still go and pay.
 * An answer after that runs `keep` or `drop` all the same.
 */
export async function payWithWeChat(order: WeChatOrder, keep: () => void, drop = () => {}): Promise<void> {
  if (platform === 'web') return payInBrowser('wxpay', '微信支付', order, keep, drop)
  await untilBack(settled(WeChat.pay(order), keep, drop))
}

/** The phone may have ended the app while the user paid. WeChat's answer then comes with the next start. */
export function onLateAnswer(run: (answer: LateAnswer) => void): void {
  if (platform === 'android') void WeChat.addListener('lateAnswer', run)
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
  if (platform === 'web') return payInBrowser('alipay', '支付宝', order, keep, drop)
  const paying = settled(askAlipay(order), keep, drop)
  // On Android the kit always answers.
  await (platform === 'ios' ? untilBack(paying) : paying)
}

/** Names a transaction that the app has taken up, for good: signing out spares keys that begin like this. */
const markOf = (id: string) => `device.takenFromApple.${id}`

async function finish(id: string): Promise<void> {
  localStorage.setItem(markOf(id), '1')
  await AppleStore.finish({ id })
}

/** What the user has paid Apple for and the app hasn't noted: its run ended, or a parent has approved of it since. */
async function findPaid({ productId, username }: ApplePurchase): Promise<{ id: string } | undefined> {
  const { transactions } = await AppleStore.unfinished()
  const isTaken = ({ id }: { id: string }) => !!localStorage.getItem(markOf(id))
  // Apple goes on naming them until it has heard, which the end of the app can prevent.
  for (const { id } of transactions.filter(isTaken)) await AppleStore.finish({ id })
  const left = transactions.filter((one) => one.productId === productId && !isTaken(one))
  // One that has lost its name may be another user's.
  return left.find((one) => one.username === username) ?? left.find((one) => !one.username)
}

async function askApple(purchase: ApplePurchase): Promise<string> {
  const paid = (await findPaid(purchase)) ?? (await AppleStore.buy(purchase))
  if (!paid) throw new PaymentOpen('A parent is asked')
  return paid.id
}

/**
 * As `payWithWeChat`. Apple holds a paid transaction until it is finished, which happens only after `keep` has noted
 * it. One that an earlier run paid and couldn't note is taken in place of a new one.
 */
export async function buyFromApple(purchase: ApplePurchase, keep: () => void, drop = () => {}): Promise<void> {
  if (platform === 'web') return payInBrowser('appleiap', 'App Store', purchase, keep, drop)
  const buying = askApple(purchase)
  await settled(buying, keep, drop)
  await finish(await buying)
}

/** Runs when Apple takes the money for a purchase that was left open or has failed, while the app is open. */
export function onLateCharge(run: () => void): void {
  if (platform === 'ios') void AppleStore.addListener('lateCharge', run)
}

/** For a purchase that was left open or has failed: runs `keep` if Apple has taken the money since. */
export async function takeUpFromApple(purchase: ApplePurchase, keep: () => void): Promise<void> {
  const paid = platform === 'web' ? undefined : await findPaid(purchase)
  if (!paid) return
  keep()
  await finish(paid.id)
}
