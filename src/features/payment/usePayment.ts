import { computed, ref, shallowRef } from 'vue'
import { generalApi } from '@/common/api/general'
import type { Coupon, PaymentOrder, PayType } from '@/common/api/payment'
import { userApi } from '@/common/api/user'
import { latest, once } from '@/common/calls'
import { showModal2, showToast, withLoading } from '@/common/dialogs'
import { useHasEnded } from '@/common/mixins/ended'
import { numberSubtract } from '@/common/numbers'
import { store } from '@/common/store'
import { sleep } from '@/common/timers'
import { onPageShow, switchTab } from '@/framework'
import { buyFromApple, hasProvider } from '@/platform/payment'
import { playedPlatform } from '@/platform/system'
import { paidOrderOf } from './paidOrders'
import { payWays } from './payWays'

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
  const couponList = ref<Coupon[]>([])
  const coupon = shallowRef<Coupon>()
  const payWay = shallowRef(payWays[0])
  const isCalculated = ref(false)
  /** The price shows as the service wrote it until the coupon sheet was confirmed. */
  const totalPrice = computed(() => (isCalculated.value ? numberSubtract(price, coupon.value?.money ?? 0) : price))
  const isApplePay = useAppleSwitch()
  const hasEnded = useHasEnded()

  if (id) void generalApi.getCouponList({ type: payType, id }).then(({ data }) => (couponList.value = data ?? []))

  function chooseCoupon(chosen?: Coupon): void {
    coupon.value = chosen
    isCalculated.value = true
  }

  type PaidOrder = ReturnType<typeof paidOrderOf>

  async function payByChosenWay(paid: PaidOrder): Promise<void> {
    const { provider, place } = payWay.value
    const order = await whilePaying(async () => {
      const placed = await place({ memberId: id, payType, couponId: coupon.value?.id ?? '', ...purchase.group })
      return placed && (await hasProvider(provider)) ? placed : undefined
    })
    // An earlier payment may have come through meanwhile.
    if (!order || hasEnded() || paid.isKept()) return
    await order.pay(() => paid.keep({ provider, orderNo: order.orderNo })).catch(purchase.onUnpaid)
  }

  async function payThroughApple(paid: PaidOrder): Promise<void> {
    if (payType !== '1') return showToast('功能开发中,敬请期待~')
    const product = { productId: purchase.appleProductId ?? '', username: store.get('userInfo')?.name ?? '' }
    await whilePaying(async () => {
      if (!product.productId || !(await hasProvider('appleiap'))) return
      await buyFromApple(product, () => paid.keep({ provider: 'appleiap' }))
    }).catch((error) => console.info('Not bought', error))
  }

  async function takeMoney(paid: PaidOrder): Promise<void> {
    if (!(Number(totalPrice.value) > 0)) return showToast('价格有误~')
    const isApple = await isApplePay()
    if (hasEnded() || !(await showModal2(`${purchase.question}${isApple ? '，苹果支付暂不支持退款' : ''}~`)) || !id)
      return
    await (isApple ? payThroughApple : payByChosenWay)(paid)
  }

  /** What "立即支付" does. */
  const pay = once(async () => {
    const paid = paidOrderOf(payType, id)
    if (!paid.isKept()) await takeMoney(paid)
    if (!paid.isKept()) return
    await whilePaying(paid.report)
    showToast('支付成功~')
    await sleep(500)
    if (!hasEnded()) switchTab('pages/mine/index')
  })

  return { couponList, coupon, chooseCoupon, totalPrice, payWay, pay }
}
