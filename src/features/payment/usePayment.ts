import { computed, onScopeDispose, reactive, ref, shallowRef } from 'vue'
import { generalApi } from '@/common/api/general'
import type { PaymentOrder, PayType } from '@/common/api/payment'
import { userApi } from '@/common/api/user'
import { latest } from '@/common/calls'
import { showModal2, showToast, takesApp, withLoading } from '@/common/dialogs'
import { useHasEnded } from '@/common/mixins/ended'
import { useLater } from '@/common/mixins/later'
import { useReply } from '@/common/mixins/reply'
import { numberSubtract } from '@/common/numbers'
import { isRefusal, tellFailure } from '@/common/request'
import { toLoginPage } from '@/common/signIn'
import { store, watchSignIn } from '@/common/store'
import { backTo, hasModal, onPageShow, switchTab } from '@/framework'
import { buyFromApple, hasProvider, PaymentOpen } from '@/platform/payment'
import { playedPlatform } from '@/platform/system'
import { inTurnAtApple, onAccepted, openPayment, report, reportAll, takeUpOpen, waitingFor } from './outbox'
import { payWays, type Order } from './payWays'

/** What an order page sells, and in what its payment differs from the other's. */
export interface Purchase {
  payType: PayType
  /** Of the tier or the course. */
  id: string
  /** Before a coupon. */
  price: string
  /** A course's order always has both, empty where they don't apply. */
  group?: Required<Pick<PaymentOrder, 'groupNum' | 'groupId'>>
  /** The tier's product in the App Store, which sells no courses. */
  appleProductId?: string
  /** Begins the question before paying: "确认购买". */
  question: string
  /** WeChat Pay or Alipay has failed or was cancelled. */
  onUnpaid(): void
}

const whilePaying = <Result>(work: () => Promise<Result>) => withLoading(work, '支付中~')

/** Whether the service has this phone pay through Apple. It is asked on every show, and an answer on its way counts. */
function useAppleSwitch(): () => Promise<boolean> {
  const newest = latest()
  let isOn = false
  let asking: Promise<void> | undefined

  async function read(): Promise<void> {
    const reply = await newest(userApi.getConfig()).catch(() => undefined)
    if (reply) isOn = reply.obj?.isPay === '1'
  }
  onPageShow(() => (asking = read()))

  return async () => {
    if (playedPlatform !== 'ios') return false
    await withLoading(async () => asking)
    return isOn
  }
}

/** The payment of an order page: order, provider, report. `OrderForm` shows it. */
export function usePayment(purchase: Purchase) {
  const { payType, id, price } = purchase
  const product = { payType, memberId: id }
  const coupons = reactive(useReply(() => generalApi.getCouponList({ type: payType, id })))
  /** Of the chosen one, as long as the list holds it. */
  const couponId = ref<string>()
  const coupon = computed(() => coupons.reply?.data?.find(({ id }) => id === couponId.value))
  const payWay = shallowRef(payWays[0])
  const isCalculated = ref(false)
  /** The price shows as the service wrote it until the coupon sheet was confirmed. */
  const totalPrice = computed(() => (isCalculated.value ? numberSubtract(price, coupon.value?.money) : price))
  const isApplePay = useAppleSwitch()
  const hasEnded = useHasEnded()
  const later = useLater()
  let isPaying = false
  let isBought = false

  if (id) void coupons.load()

  function chooseCoupon(chosenId?: string): void {
    couponId.value = chosenId
    isCalculated.value = true
  }

  const countPaid = () => waitingFor(product).filter(({ isPaid }) => isPaid).length
  // The tab would close an exam from which the user has come.
  const leave = () =>
    later(() => backTo('pages/question/practice/index', { type: 'exam' }) || switchTab('pages/mine/index'), 500)

  // An earlier payment may come through at any time. The user learns of it before paying again.
  onPageShow(reportAll)
  onScopeDispose(
    onAccepted(() => {
      isBought = true
      if (!isPaying) leave()
    }, product),
  )

  /** Gives the service's words where it doesn't accept what was paid for this before. */
  async function reportEarlier(): Promise<string | undefined> {
    let refusal: string | undefined
    // A parent may have approved of one since the page came.
    await takeUpOpen()
    for (const payment of waitingFor(product).filter(({ isPaid }) => isPaid)) {
      await whilePaying(() => report(payment)).catch((error) => {
        // An ended sign-in comes first.
        if (error.data?.code === 403) throw error
        refusal = error.data?.msg
      })
    }
    return refusal
  }

  /** Who has paid for this already, or may have, decides about a second time. */
  function ask(isApple: boolean, refusal?: string): Promise<boolean> {
    const question = waitingFor(product).length
      ? `上一笔支付还在确认中${refusal ? `：${refusal}` : '~'}\n是否再付一次？可能会重复扣款`
      : purchase.question
    return showModal2(`${question}${isApple ? '，苹果支付暂不支持退款' : ''}~`)
  }

  async function place(): Promise<Order | undefined> {
    const { provider, place } = payWay.value
    const asked = { ...product, couponId: coupon.value?.id ?? '', ...purchase.group }
    const order = await place(asked).catch((failure) => {
      // The coupon may have been used on another phone, or have run out.
      if (asked.couponId && isRefusal(failure)) void coupons.load()
      throw failure
    })
    return order && (await hasProvider(provider)) ? { ...order, provider } : undefined
  }

  async function placeAtApple(): Promise<Order | undefined> {
    const apple = { productId: purchase.appleProductId ?? '', username: store.get('userInfo')?.name ?? '' }
    if (!apple.productId || !(await hasProvider('appleiap'))) return undefined
    return {
      provider: 'appleiap',
      orderNo: `apple${Date.now()}`,
      apple,
      pay: (...answer) => whilePaying(() => inTurnAtApple(() => buyFromApple(apple, ...answer))),
    }
  }

  async function payOrder({ pay, ...order }: Order): Promise<void> {
    const { payment, keep, drop } = openPayment({ ...product, ...order })
    try {
      await pay(keep, drop)
    } catch (error) {
      if (error instanceof PaymentOpen) showToast('支付结果确认中~')
      else if (order.provider !== 'appleiap') purchase.onUnpaid()
      return
    }
    await whilePaying(() => report(payment)).catch(tellFailure)
  }

  async function buy(): Promise<void> {
    // A payment is reported by its own user alone, so a guest's never would be.
    if (!store.get('userId')) return toLoginPage()
    const isSameUser = watchSignIn()
    // A modal that came meanwhile may tell that the sign-in has ended.
    const isOver = () => isBought || hasEnded() || hasModal() || !isSameUser()
    const refusal = await reportEarlier()
    if (isOver()) return
    if (!(Number(totalPrice.value) > 0)) return showToast('价格有误~')
    const isApple = await isApplePay()
    const paid = countPaid()
    if (isOver() || !(await ask(isApple, refusal)) || !id) return
    if (isApple && payType !== '1') return showToast('功能开发中,敬请期待~')
    const order = await whilePaying(isApple ? placeAtApple : place)
    if (!order || isOver()) return
    // An earlier payment has come through since the user was asked.
    if (countPaid() !== paid) return buy()
    await payOrder(order)
  }

  /** What "立即支付" does. */
  async function pay(): Promise<void> {
    if (isPaying || takesApp('购买')) return
    isPaying = true
    try {
      await buy()
    } finally {
      isPaying = false
      if (isBought) leave()
    }
  }

  return { coupons, coupon, chooseCoupon, totalPrice, payWay, pay }
}
