import { aside, quietly, type CallOptions } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { userApi } from '@/common/api/user'
import { inTurn } from '@/common/calls'
import { showToast } from '@/common/dialogs'
import { isRefusal } from '@/common/request'
import { isViewer, store, type NotedPayment } from '@/common/store'
import { createChannel } from '@/framework'
import { onAppShow } from '@/platform/app'
import { onLateAnswer, onLateCharge, takeUpFromApple } from '@/platform/payment'

/*
 * Payments on their way to the service. Each is noted before its provider is asked for the money, and reported until
 * the service accepts it. The notes outlast the page, the run and the sign-in: nobody pays twice for a lost report.
 */

/** A tier or a course. */
type Product = Pick<NotedPayment, 'payType' | 'memberId'>

const day = 24 * 60 * 60 * 1000

/**
 * Whoever comes back from WeChat or Alipay by hand brings no answer. By the next day the service has heard of the
 * payment from them, or there was none.
 */
const isCurrent = ({ time, isPaid, apple }: NotedPayment): boolean =>
  Date.now() - time < (isPaid || apple ? 30 * day : day)

const events = createChannel<{ accepted: NotedPayment }>()

const isFor = ({ payType, memberId }: Product) => {
  return (payment: NotedPayment) => payment.payType === payType && payment.memberId === memberId
}

const noted = (): NotedPayment[] => Object.values(store.get('device.paidOrders') ?? {}).filter(isCurrent)

const notedWithout = (orderNo: string) => noted().filter((payment) => payment.orderNo !== orderNo)

const keepOnly = (payments: NotedPayment[]): void =>
  store.set('device.paidOrders', Object.fromEntries(payments.map((payment) => [payment.orderNo, payment])))

const note = (payment: NotedPayment): void => keepOnly([...notedWithout(payment.orderNo), payment])

/** Only its own user's sign-in may report a payment. */
const ownPayments = () => noted().filter(({ userId }) => isViewer(userId))
const ownPayment = (orderNo: string) => ownPayments().find((payment) => payment.orderNo === orderNo)

/** What the user has paid for a product, or may have paid, and the service has not accepted yet. */
export const waitingFor = (product: Product): NotedPayment[] =>
  ownPayments().filter((payment) => isFor(product)(payment) && !payment.isRefused)

/** Runs whenever the service has accepted a payment, for one product or for any. Gives a function that ends that. */
export const onAccepted = (run: () => void, product?: Product): (() => void) =>
  events.on('accepted', (payment) => (!product || isFor(product)(payment)) && run())

function accept(payment: NotedPayment): void {
  // Whoever has paid anew no longer waits for an older answer. It counts all the same, should it come. But Apple gives
  // none: it has to be asked about a purchase that a parent may still approve.
  const isOutdated = (other: NotedPayment): boolean =>
    other.userId === payment.userId &&
    !other.isPaid &&
    !other.apple &&
    other.time < payment.time &&
    isFor(payment)(other)
  keepOnly(notedWithout(payment.orderNo).filter((other) => !isOutdated(other)))
  if (!isViewer(payment.userId)) return
  showToast('支付成功~')
  events.emit('accepted', payment)
}

async function send(orderNo: string): Promise<void> {
  const payment = ownPayment(orderNo)
  if (!payment) return
  const { provider, memberId } = payment
  try {
    if (provider === 'appleiap') await userApi.applePay({ memberId }, quietly)
    else await (provider === 'wxpay' ? userApi.wxPayBack : userApi.aliPayBack)({ orderNo }, quietly)
  } catch (error) {
    // A refused report has granted nothing, so a later end of the membership is not its doing.
    if (isRefusal(error)) note({ ...payment, endTime: undefined })
    throw error
  }
  accept(payment)
}

/** Tells by the membership's end whether Apple's last report was heard, and notes that end before the `next` one. */
async function settleDoubt(options: CallOptions, next?: string): Promise<void> {
  const { obj } = await generalApi.getUser({}, options)
  if (!isViewer(obj?.id)) throw new Error('Another user has signed in')
  const end = obj?.endTime ?? ''
  const heard = ownPayments().find(({ endTime }) => endTime !== undefined && end > endTime)
  if (heard) accept(heard)
  for (const payment of ownPayments()) {
    note({ ...payment, endTime: payment.orderNo === next ? end : undefined })
  }
}

/*
 * Apple's report names only the tier, so each one may grant again, and only a later end of the membership tells that it
 * was heard. So it runs alone: it waits for all that moves that end, and all that moves it waits for the report.
 */
let allMoves: Promise<unknown> = Promise.resolve()
let lastAlone = allMoves

function moveAfter(earlier: Promise<unknown>, move: () => Promise<void>): Promise<void> {
  const moving = earlier.then(move)
  const settled = moving.catch(() => undefined)
  allMoves = allMoves.then(() => settled)
  return moving
}

/** For all that moves the membership's end, but for Apple's reports. */
export const moveMembership = (move: () => Promise<unknown>, options = aside): Promise<void> =>
  moveAfter(lastAlone, async () => {
    if (ownPayments().some(({ endTime }) => endTime !== undefined)) await settleDoubt(options)
    await move()
  })

function sendAlone(orderNo: string): Promise<void> {
  const sending = moveAfter(allMoves, async () => {
    if (ownPayment(orderNo)) await settleDoubt(quietly, orderNo)
    await send(orderNo)
  })
  lastAlone = allMoves
  return sending
}

function sendInTurn({ orderNo, provider, payType }: NotedPayment): Promise<void> {
  if (provider === 'appleiap') return sendAlone(orderNo)
  return payType === '1' ? moveMembership(() => send(orderNo), quietly) : send(orderNo)
}

const reports = new Map<string, Promise<void>>()

/** Sees to it that one report of the payment is on its way. Rejects unless the service accepts it. */
export function report(payment: NotedPayment): Promise<void> {
  const { orderNo } = payment
  const running = reports.get(orderNo)
  if (running) return running
  const report = sendInTurn(payment).finally(() => reports.delete(orderNo))
  reports.set(orderNo, report)
  return report
}

const keepToLog = (error: unknown) => console.info('A payment still waits', error)

function settle(payment: NotedPayment): void {
  note({ ...payment, isPaid: true, isRefused: undefined })
  report(payment).catch(keepToLog)
}

/** Apple may still take the money: once its user has added a card, or agreed to new terms. */
function drop(payment: NotedPayment): void {
  if (payment.apple) note({ ...payment, isRefused: true })
  else keepOnly(notedWithout(payment.orderNo))
}

/**
 * Notes an order before its provider's app opens, because the phone may end ours meanwhile. Gives what the provider's
 * answer does, however late it comes.
 */
export function openPayment(order: Omit<NotedPayment, 'userId' | 'time'>) {
  const payment = { ...order, userId: store.get('userId'), time: Date.now() }
  note(payment)
  return { payment, keep: () => settle(payment), drop: () => drop(payment) }
}

/** A purchase and a look at what Apple holds wait for each other, so that neither takes what the other has paid. */
export const inTurnAtApple = inTurn((ask: () => Promise<void>) => ask())

/** Apple may still take the money for what has failed, what a parent approves later, and what an earlier run left. */
export const takeUpOpen = (): Promise<void> =>
  inTurnAtApple(async () => {
    // Of two purchases of one product, the money is for the one that has not failed.
    const payments = ownPayments().sort((one, other) => Number(!!one.isRefused) - Number(!!other.isRefused))
    for (const payment of payments) {
      if (payment.apple && !payment.isPaid) await takeUpFromApple(payment.apple, () => settle(payment))
    }
  }).catch(keepToLog)

/** The user has not asked for this, so a failure is kept to the log. */
export function reportAll(): void {
  for (const payment of ownPayments()) if (payment.isPaid) report(payment).catch(keepToLog)
  void takeUpOpen()
}

/** What waits is reported now, and whenever the line or the user is back. */
export function startOutbox(): void {
  reportAll()
  onAppShow(reportAll)
  addEventListener('online', reportAll)
  onLateCharge(takeUpOpen)
  const atWeChat = noted().filter(({ prepayId, isPaid }) => prepayId && !isPaid)
  if (!atWeChat.length) return
  onLateAnswer(({ prepayId, isPaid }) => {
    const payment = atWeChat.find((one) => one.prepayId === prepayId)
    if (payment) (isPaid ? settle : drop)(payment)
  })
}
