import { quietly } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { userApi } from '@/common/api/user'
import { inTurn } from '@/common/calls'
import { showToast } from '@/common/dialogs'
import { isViewer, store, type NotedPayment } from '@/common/store'
import { createChannel } from '@/framework'
import { onAppShow } from '@/platform/app'
import { takeUpFromApple } from '@/platform/payment'

/*
 * Payments on their way to the service. Each is noted before its provider is asked for the money, and reported until
 * the service accepts it. The notes outlast the page, the run and the sign-in: nobody pays twice for a lost report.
 */

/** A tier or a course. */
type Product = Pick<NotedPayment, 'payType' | 'memberId'>

/** ms for which a payment is noted */
const lifetime = 30 * 24 * 60 * 60 * 1000
const startTime = Date.now()
const events = createChannel<{ accepted: NotedPayment }>()

const isFor = ({ payType, memberId }: Product) => {
  return (payment: NotedPayment) => payment.payType === payType && payment.memberId === memberId
}

const noted = (): NotedPayment[] =>
  Object.values(store.get('device.paidOrders') ?? {}).filter(({ time }) => Date.now() - time < lifetime)

const notedWithout = (orderNo: string) => noted().filter((payment) => payment.orderNo !== orderNo)

const keepOnly = (payments: NotedPayment[]): void =>
  store.set('device.paidOrders', Object.fromEntries(payments.map((payment) => [payment.orderNo, payment])))

const note = (payment: NotedPayment): void => keepOnly([...notedWithout(payment.orderNo), payment])

/** Only its own user's sign-in may report a payment. */
const ownPayments = () => noted().filter(({ userId }) => isViewer(userId))
const ownPayment = (orderNo: string) => ownPayments().find((payment) => payment.orderNo === orderNo)

/** What the user has paid for a product, or may have paid, and the service has not accepted yet. */
export const waitingFor = (product: Product): NotedPayment[] => ownPayments().filter(isFor(product))

/** Runs whenever the service has accepted a payment for the product. Gives a function that ends that. */
export const onAccepted = (product: Product, run: () => void): (() => void) =>
  events.on('accepted', (payment) => isFor(product)(payment) && run())

function accept(payment: NotedPayment): void {
  const afterThis = (other: NotedPayment): NotedPayment[] => {
    if (other.userId !== payment.userId) return [other]
    // Whoever has paid anew no longer waits for an older answer. It counts all the same, should it come.
    if (!other.isPaid && other.time < payment.time && isFor(payment)(other)) return []
    // A membership's end that this payment has moved says nothing about the others.
    return [payment.payType === '1' ? { ...other, endTime: undefined } : other]
  }
  keepOnly(notedWithout(payment.orderNo).flatMap(afterThis))
  if (!isViewer(payment.userId)) return
  showToast('支付成功~')
  events.emit('accepted', payment)
}

async function send(orderNo: string): Promise<void> {
  const payment = ownPayment(orderNo)
  if (!payment) return
  const { provider, memberId } = payment
  if (provider === 'appleiap') await userApi.applePay({ memberId }, quietly)
  else await (provider === 'wxpay' ? userApi.wxPayBack : userApi.aliPayBack)({ orderNo }, quietly)
  accept(payment)
}

/** Gives the membership's end. A later one than before a report to Apple's tier tells that the report was heard. */
async function readEndTime(): Promise<string> {
  const { obj } = await generalApi.getUser({}, quietly)
  if (!isViewer(obj?.id)) throw new Error('Another user has signed in')
  const endTime = obj?.endTime ?? ''
  const heard = ownPayments().find((payment) => payment.endTime !== undefined && endTime > payment.endTime)
  if (heard) accept(heard)
  return endTime
}

/**
 * Apple's report names only the tier, so each one may grant again, and only the membership's end tells whether one was
 * heard. Reports that move it go out one after the other.
 */
const sendWithApples = inTurn(async (orderNo: string) => {
  const endTime = await readEndTime()
  const payment = ownPayment(orderNo)
  if (payment?.provider === 'appleiap') note({ endTime, ...payment })
  await send(orderNo)
})

const reports = new Map<string, Promise<void>>()

/** Sees to it that one report of the payment is on its way. Rejects unless the service accepts it. */
export function report({ orderNo, payType }: NotedPayment): Promise<void> {
  const running = reports.get(orderNo)
  if (running) return running
  const isWithApples = payType === '1' && ownPayments().some(({ provider }) => provider === 'appleiap')
  const sending = (isWithApples ? sendWithApples : send)(orderNo).finally(() => reports.delete(orderNo))
  reports.set(orderNo, sending)
  return sending
}

const keepToLog = (error: unknown) => console.info('A payment still waits', error)

function settle(payment: NotedPayment): void {
  note({ ...payment, isPaid: true })
  report(payment).catch(keepToLog)
}

/**
 * Notes an order before its provider's app opens, because the phone may end ours meanwhile. Gives what the provider's
 * answer does, however late it comes.
 */
export function openPayment(order: Omit<NotedPayment, 'userId' | 'time'>) {
  const payment = { ...order, userId: store.get('userId'), time: Date.now() }
  note(payment)
  return { payment, keep: () => settle(payment), drop: () => keepOnly(notedWithout(order.orderNo)) }
}

/** Apple can still tell of a purchase during which an earlier run was ended. */
const takeUp = ({ orderNo, apple }: NotedPayment) =>
  takeUpFromApple(apple!, () => {
    const payment = ownPayment(orderNo)
    if (payment && !payment.isPaid) settle(payment)
  })

/** The user has not asked for this, so a failure is kept to the log. */
export function reportAll(): void {
  for (const payment of ownPayments()) {
    if (payment.isPaid) report(payment).catch(keepToLog)
    else if (payment.apple && payment.time < startTime) takeUp(payment).catch(keepToLog)
  }
}

/** What waits is reported now, and whenever the line or the user is back. */
export function startOutbox(): void {
  reportAll()
  onAppShow(reportAll)
  addEventListener('online', reportAll)
}
