/*
 * Buys memberships on the order page through three payment providers, and judges the outcome by
 * what the user reads and by the till, which counts charges and grants at the service. Tests share
 * a path: sign in, `openOrder`, `order`, a tap on the provider's screen, and then a report from
 * the app to the service. The provider is steered through `window.zembritPhone` and events inside
 * the page, the service through `phone.control`, which has to be set before the request it is
 * meant for. Several tests break the path between payment and report, and expect the app to finish
 * it later without charging or granting twice.
 */
import { expect, test, type Phone } from './journey'
import { see, signInByTaps, take, type Step } from './steps'
import { askAs } from './visit'

const orderPage = 'pages/mine/vipBenefits/vipConfirmOrder'
const iPhone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148'

/**
 * Takes the tier at that index from the service's own list, so the order page gets ids and prices
 * the service knows. A given `money` overwrites that field alone, because it is spread last: `{
 * money: '5.00' }` opens tier 1 at a price of 5.00.
 */
async function openOrder(phone: Phone, { tier = 1, money = '' } = {}): Promise<void> {
  const { data: tiers } = await (await fetch(`${phone.url}/app/home/getMemberList`)).json()
  const detail = { ...tiers[tier], ...(money && { money }) }
  // The tier travels as JSON within the query. Unencoded, a `&` or `#` in one of its texts would
  // cut the parameter short.
  await phone.open(`${orderPage}?detail=${encodeURIComponent(JSON.stringify(detail))}`)
  await phone.answered()
}

/** Up to the provider's own screen. */
async function order(phone: Phone): Promise<void> {
  // The first tap opens a confirmation and the second agrees to it. Where a test expects a
  // question about an earlier payment at this point, it has to press the buttons one by one.
  await phone.press('立即支付')
  await phone.press('确定')
}

/**
 * Replaces the whole set, so denying 'pay' after a provider also lifts the denial of that
 * provider. The callback runs in the page and can't see the test's variables, hence the operation
 * is handed over as an argument.
 */
const deny = (phone: Phone, operation: 'pay' | 'wxpay' | 'alipay' | 'appleiap') =>
  phone.page.evaluate((operation) => void (window.zembritPhone!.deny = new Set([operation])), operation)
/**
 * Needs an earlier `deny` in the same page, for there is no set to clear without one.
 */
const allowAll = (phone: Phone) => phone.page.evaluate(() => window.zembritPhone!.deny!.clear())

/** The provider keeps its answers until `answer`. */
const keepAnswers = (phone: Phone, isPaymentOpen: boolean) =>
  phone.page.evaluate((isOpen) => void (window.zembritPhone!.isPaymentOpen = isOpen), isPaymentOpen)
const answer = (phone: Phone) => phone.page.evaluate(() => void dispatchEvent(new Event('payment')))
/**
 * Announces a connection without changing it: whether requests get through is still up to the
 * routes and controls of the test.
 */
const beOnline = (phone: Phone) => phone.page.evaluate(() => void dispatchEvent(new Event('online')))

/**
 * Asked by the test itself and not by the page, so neither the app's state nor a route set on the
 * page can colour the numbers.
 */
const till = async (phone: Phone) => (await fetch(`${phone.url}/_control/till`)).json()

/**
 * `way` is the label tapped on the order page, `report` the path whose calls are counted, and
 * `given` what the provider must have received. WeChat and Apple share one label, so it is the
 * iPhone's user agent that leads to Apple. `as const` keeps the provider names literal, as `deny`
 * requires.
 */
const providers = [
  {
    provider: 'wxpay',
    way: '微信支付',
    report: '/home/wxPayBack',
    unpaid: '网络延迟,请重试~',
    given: { package: 'Sign=WXPay', timestamp: expect.stringMatching(/^\d+$/) },
  },
  {
    provider: 'alipay',
    way: '支付宝支付',
    report: '/home/aliPayBack',
    unpaid: '网络延迟,请重试~',
    given: expect.stringMatching(/^out_trade_no=/),
  },
  {
    provider: 'appleiap',
    way: '微信支付',
    report: '/home/applePayBack',
    unpaid: '',
    given: { productId: expect.stringMatching(/./), username: expect.stringMatching(/./) },
  },
] as const

/** What becomes of a report, what the user reads of it, and what they do then. */
const losses: {
  /**
   * Completes the title "a report …: one charge, one grant".
   */
  loss: string
  /**
   * Runs before the order is placed and spoils one report, so that the repeated one gets through.
   */
  lose(phone: Phone, path: string): Promise<unknown>
  told: string
  comeBack(phone: Phone): Promise<unknown>
}[] = [
  {
    loss: 'is lost, and the app starts anew',
    lose: (phone, path) => phone.control('next', { path, drop: true }),
    told: '网络异常，请稍后再试',
    // A reload wipes the app's memory, so the report can be repeated only from what the app has
    // stored on the phone.
    comeBack: (phone) => phone.page.reload(),
  },
  {
    loss: 'loses its reply, and the user tries again',
    // `route.fetch()` lets the service carry out the report before the page is told that it
    // failed. The grant exists by then, and the repeated report must not add a second one. `times:
    // 1` lets that repetition pass.
    lose: (phone, path) =>
      phone.page.route(`**${path}`, async (route) => route.fetch().then(() => route.abort()), { times: 1 }),
    told: '网络异常，请稍后再试',
    // The same button that starts a purchase must here repeat the waiting report instead of
    // charging again.
    comeBack: (phone) => phone.press('立即支付'),
  },
  {
    loss: 'meets a busy service, and the phone is back online',
    // The service does answer this time, so the user reads its own message and not the one about
    // the network.
    lose: (phone, path) => phone.control('next', { path, reply: { code: 500, msg: '系统繁忙' } }),
    told: '系统繁忙',
    comeBack: beOnline,
  },
  {
    loss: 'is declined, and the user has been on another page',
    lose: (phone, path) => phone.control('next', { path, reply: { success: 2, msg: '订单处理中' } }),
    told: '订单处理中',
    // Leaves the order page and opens it again. No button is pressed, so opening the page has to
    // be enough to repeat the report.
    async comeBack(phone) {
      await phone.back()
      await openOrder(phone)
    },
  },
]

for (const { provider, way, report, unpaid, given } of providers) {
  test.describe(`paying by ${provider}`, () => {
    // Has to stand in the describe block, since `test.use` can't be called within a test. It holds
    // for the tests of this provider alone.
    if (provider === 'appleiap') test.use({ userAgent: iPhone })

    test.beforeEach(async ({ phone }) => {
      await phone.control('isPay', { isPay: '1' })
      await phone.signIn('student')
      await openOrder(phone)
      await phone.press(way)
    })

    test('is missing, is cancelled, fails and then succeeds', async ({ phone }) => {
      // With the provider itself denied, its screen can't open. The user must be left neither
      // waiting nor with a message that blames the network.
      await deny(phone, provider)
      await order(phone)
      // The three checks below would pass at once on a page that has not reacted yet, so the
      // replies are awaited first.
      await phone.answered()
      await phone.dontSee('支付中~')
      await phone.dontSee('确认支付')
      await phone.dontSee('网络延迟,请重试~')

      await deny(phone, 'pay')
      // The first round cancels. The second agrees, but fails because 'pay' is still denied.
      // `answer` hides the helper of the same name inside this loop.
      for (const answer of ['取消', '确认支付']) {
        await order(phone)
        await phone.see('确认支付')
        await phone.press(answer)
        if (unpaid) await phone.see(unpaid)
        await phone.dontSee('支付中~')
      }
      // Covers all three attempts so far: without a payment there is nothing to report.
      expect(await phone.calls(report)).toEqual([])

      await allowAll(phone)
      await order(phone)
      await phone.press('确认支付')
      await phone.see('支付成功~')
      await phone.isOn('pages/mine/index')
      expect(await phone.page.evaluate(() => window.zembritPhone!.done!.pay)).toMatchObject({ provider, order: given })
      // Four orders were placed in this test and one of them was paid, hence a single report.
      expect(await phone.calls(report)).toHaveLength(1)
    })

    // Three providers times four losses make twelve tests.
    for (const { loss, lose, told, comeBack } of losses) {
      test(`a report ${loss}: one charge, one grant`, async ({ phone }) => {
        // Set up before the order, because the report follows the payment without another tap.
        await lose(phone, report)
        await order(phone)
        await phone.press('确认支付')
        await phone.see(told)
        await comeBack(phone)
        await phone.see('支付成功~')
        await phone.isOn('pages/mine/index')
        await phone.see('立即续费')
        // One charge shows that coming back did not pay anew, one grant that a report which
        // arrived twice counted once.
        expect(await till(phone)).toEqual({ charges: 1, grants: 1 })
      })
    }
  })
}

for (const { provider, report } of providers) {
  test.describe(`with ${provider}`, () => {
    if (provider === 'appleiap') test.use({ userAgent: iPhone })

    test('another product can be bought while a report waits, and both are granted', async ({ phone }) => {
      await phone.control('isPay', { isPay: '1' })
      await phone.signIn('student')
      await openOrder(phone)
      // Only Alipay has to be chosen here; the other two providers are reached without a tap on a
      // way to pay.
      if (provider === 'alipay') await phone.press('支付宝支付')
      let isLineDead = true
      let first: string | null = null
      // Blocks the first payment's report alone. The body of the first request is remembered, and
      // requests with that body fail while the line is dead. The second order's report has another
      // body and passes. This relies on a repeated report having the same body as the first try.
      await phone.page.route(`**${report}`, (route) => {
        first ??= route.request().postData()
        return isLineDead && route.request().postData() === first ? route.abort() : route.continue()
      })
      await order(phone)
      await phone.press('确认支付')
      await phone.see('网络异常，请稍后再试')

      // Tier 0 instead of the default 1 makes it another product. For the same one, a tap on 立即支付
      // would repeat the waiting report, as in the table of losses.
      await openOrder(phone, { tier: 0 })
      if (provider === 'alipay') await phone.press('支付宝支付')
      // Spelled out instead of calling `order`, to see that the usual confirmation appears and no
      // question about the earlier payment.
      await phone.press('立即支付')
      await phone.see(/^确认开通会员/)
      await phone.press('确定')
      await phone.press('确认支付')
      await phone.isOn('pages/mine/index')
      expect(await till(phone)).toEqual({ charges: 2, grants: 1 })
      // The line has to work before the event is fired, since the event is what sets off the
      // repetition.
      isLineDead = false
      await beOnline(phone)
      await expect.poll(() => till(phone)).toEqual({ charges: 2, grants: 2 })
    })
  })
}

test('a payment outlasts an ended sign-in, and is reported by its own user alone', async ({ phone }) => {
  // Signs in without the login page: fetches an id and a token from the service and puts them into
  // the app's storage. Other entries stay there, among them what the app has noted about payments.
  // The visit to about:blank ends the running app, so that `openOrder` starts it with the new
  // account.
  async function comeBackAs(account: 'student' | 'friend'): Promise<void> {
    const body = new URLSearchParams({ account, password: 'zembrit' })
    const { obj } = await (await fetch(`${phone.url}/app/home/accountLog`, { method: 'POST', body })).json()
    await phone.page.evaluate(
      ({ id, token }) => void Object.assign(localStorage, { 'userId': id, 'secret.authToken': token }),
      obj,
    )
    await phone.page.goto('about:blank')
    await openOrder(phone)
  }

  await phone.signIn('student')
  await openOrder(phone)
  await order(phone)
  await phone.see('确认支付')
  // The sign-in ends while the provider's screen is open, so the money is taken but the report
  // that follows is refused.
  await phone.control('expire', { userId: 'student' })
  await phone.press('确认支付')
  await phone.press('确定')
  await phone.isOn('pages/login/login')

  await comeBackAs('friend')
  await phone.press('立即支付')
  await phone.see('确认开通会员~')
  expect(await till(phone)).toEqual({ charges: 1, grants: 0 })
  // This is still the student's refused attempt. Neither the start of the app nor the friend's tap
  // has added one.
  expect(await phone.calls('/home/wxPayBack')).toHaveLength(1)

  await comeBackAs('student')
  // No button was pressed since the start, so the report goes out by itself once its owner is
  // signed in.
  await phone.see('支付成功~')
  expect(await till(phone)).toEqual({ charges: 1, grants: 1 })
})

// The two lists differ in the way to the login page: agreeing to the question leads there
// directly, while declining it means giving up the order and going by the tab 我的.
for (const [place, toSignIn] of Object.entries<Step[]>({
  'at their order': ['确定'],
  'after giving up the order': ['再看看', see('未提交的内容会丢失，确定放弃吗？'), '确定', '我的', '未登录'],
}))
  test(`a payment whose sign-in has ended is reported when its user is back, ${place}`, async ({ phone }) => {
    await phone.signIn('student')
    await openOrder(phone)
    await order(phone)
    await phone.see('确认支付')
    await phone.control('expire', { userId: 'student' })
    await take(phone, '确认支付', see('再看看'), ...toSignIn, 'pages/login/login')
    await signInByTaps(phone, 'student')
    await phone.see('支付成功~')
    expect(await till(phone)).toEqual({ charges: 1, grants: 1 })
  })

test('a payment without a result is not reported, and settled by the late answer', async ({ phone }) => {
  await phone.signIn('student')
  await openOrder(phone)
  await phone.press('支付宝支付')
  // Has to precede the tap on 确认支付. From then on the app can't know whether money was taken.
  await keepAnswers(phone, true)
  await order(phone)
  await phone.press('确认支付')
  await phone.see('支付结果确认中~')
  // Neither a connection nor another tap may report the payment while its result is unknown; the
  // empty list of calls below proves it.
  await beOnline(phone)
  await phone.press('立即支付')
  await phone.see(/^上一笔支付还在确认中/)
  expect(await phone.calls('/home/aliPayBack')).toEqual([])

  // Its report is declined, so the user is asked anew, and accepted while they think about it.
  await phone.control('next', { path: '/home/aliPayBack', reply: { success: 2, msg: '订单处理中' }, times: 2 })
  await answer(phone)
  await expect.poll(() => phone.calls('/home/aliPayBack')).toHaveLength(1)
  await phone.press('确定')
  await phone.see(/^上一笔支付还在确认中：订单处理中/)
  await beOnline(phone)
  await phone.see('支付成功~')
  // The question is still open although the payment has been settled meanwhile. Agreeing to it
  // must not charge again, so the till stays at one and one.
  await phone.press('确定')
  await phone.isOn('pages/mine/index')
  expect(await till(phone)).toEqual({ charges: 1, grants: 1 })
})

test('who agrees to pay a second time gets both, and is not asked again', async ({ phone }) => {
  await phone.signIn('student')
  await openOrder(phone)
  await order(phone)
  await phone.see('确认支付')

  // The phone has ended the app meanwhile.
  await phone.page.reload()
  // The first payment was left at the provider's screen. After the reload the app finds its note
  // without a result, and asks before it takes more money.
  await phone.press('立即支付')
  await phone.see(/^上一笔支付还在确认中/)
  await keepAnswers(phone, true)
  await phone.press('确定')
  await phone.press('确认支付')
  await phone.see('支付结果确认中~')
  // Later payments are answered at once again, while the one already kept still waits for
  // `answer`.
  await keepAnswers(phone, false)
  await order(phone)
  await phone.press('确认支付')
  await phone.isOn('pages/mine/index')
  await answer(phone)
  // Three payments were begun. The first was never confirmed, so the two charges are the one kept
  // back and the one after it.
  await expect.poll(() => till(phone)).toEqual({ charges: 2, grants: 2 })
  await phone.answered()

  await openOrder(phone)
  await phone.press('立即支付')
  // The usual confirmation appears, so no note of the settled payments is left to ask about.
  await phone.see('确认开通会员~')
})

test('the copy on the web sends buyers to the app before it orders anything', async ({ phone }) => {
  // Init scripts run before the page's own, so the app finds the flag as soon as it starts.
  await phone.page.addInitScript(() => (window.zembritPhone = { isPublic: true }))
  await phone.signIn('student')
  await openOrder(phone)
  await phone.press('立即支付')
  await phone.see('请在 Zembrit App 中购买~')
  await phone.dontSee('温馨提示')
})

test('a guest, for whom nothing could be reported, signs in first', async ({ phone }) => {
  await openOrder(phone)
  await phone.press('立即支付')
  await signInByTaps(phone, 'student')
  // Signing in leads back to the order page but does not resume the purchase, so `order` presses
  // both buttons again.
  await phone.isOn(orderPage)
  await order(phone)
  await phone.see('确认支付')
})

/** What the app waits for, between the tap on "立即支付" and the provider's screen. */
const waits = [
  {
    work: 'an earlier payment was reported',
    path: '/home/wxPayBack',
    // Leaves a payment that is charged but not reported, so that the next tap has to wait for its
    // report.
    async begin(phone: Phone) {
      await phone.control('next', { path: '/home/wxPayBack', drop: true })
      await order(phone)
      await phone.press('确认支付')
      await phone.see('网络异常，请稍后再试')
    },
    // One tap is enough, as the waiting report goes out before the confirmation. In the other row
    // the order is placed after 确定, which takes both taps.
    tap: (phone: Phone) => phone.press('立即支付'),
  },
  { work: 'their order was placed', path: '/home/wxPay', begin: async () => {}, tap: order },
]

for (const { work, path, begin, tap } of waits) {
  test(`who has signed out while ${work} is not asked for money`, async ({ phone }) => {
    await phone.signIn('student')
    await openOrder(phone)
    await begin(phone)
    let answer = () => {}
    const answering = new Promise<void>((resolve) => (answer = resolve))
    // The service handles the request at once, but the page gets the reply only after `answer()`.
    // The end of the pattern matters: without it, `/home/wxPay` would match `/home/wxPayBack` too.
    await phone.page.route(new RegExp(`${path}(\\?|$)`), async (route) => {
      const response = await route.fetch()
      await answering
      await route.fulfill({ response })
    })
    await tap(phone)
    await phone.see('支付中~')
    // Ends the sign-in while the reply is held: returning to the app asks for the configuration,
    // and that request is refused.
    await phone.control('next', { path: '/home/getConfig', reply: { code: 403, msg: '请重新登录' } })
    await phone.leave()
    await phone.comeBack()
    await phone.see('请重新登录')
    await phone.back()
    await phone.dontSee('请重新登录')
    // The held reply arrives for a user who is gone. It must not lead on to the provider's screen.
    answer()
    await phone.answered()
    await phone.dontSee('支付中~')
    await phone.dontSee('确认支付')
    await phone.dontSee('温馨提示')
  })
}

test('a coupon counts only once confirmed, and can’t make a thing free', async ({ phone }) => {
  await phone.signIn('student')
  await phone.control('next', { path: '/home/getCouponList', drop: true })
  // The price equals the coupon's worth, so 5 − 5 gives the ￥0 that is refused below.
  await openOrder(phone, { money: '5.00' })
  await phone.press('加载失败，点击重试')
  await phone.dontSee('加载失败，点击重试')
  await phone.dontSee('暂无优惠券')
  // The first round cancels and the second confirms. The check at the start of the second round
  // shows that the cancelled choice was not applied.
  for (const button of ['取消', '确定']) {
    await phone.dontSee('减￥5')
    await phone.press('优惠券')
    await phone.press('会员立减券')
    await phone.press('限购买会员可用')
    await phone.press(button)
    await phone.dontSee('选择优惠券')
  }
  await phone.see('￥0')
  await phone.press('立即支付')
  await phone.see('价格有误~')

  // A second tap on a chosen coupon takes it off again, which brings the price back to ￥5.
  await phone.press('减￥5')
  await phone.press('会员立减券')
  await phone.press('确定')
  await phone.dontSee('选择优惠券')
  await phone.see('￥5')
})

test('a coupon that was used on another phone is given up after the refused order, and a good one stays', async ({
  phone,
}) => {
  await phone.signIn('student')
  await openOrder(phone)
  await phone.press('优惠券')
  await phone.press('会员立减券')
  await phone.press('确定')
  await phone.see('￥25')
  // A refusal that has nothing to do with the coupon. The coupon must stay chosen, with the price
  // at 30 − 5 = 25.
  await phone.control('next', { path: '/home/wxPay', reply: { code: 1, msg: '服务繁忙' } })
  await order(phone)
  await phone.see('服务繁忙')
  await phone.answered()
  await phone.see('减￥5')

  // Plays the other phone: the same user orders and pays with the coupon straight at the service,
  // using the ids that the page has sent. The coupon is used up while the page still shows it.
  const ask = askAs(phone.url, 'student')
  const [{ memberId, couponId }] = await phone.sent('wxPay')
  const { obj } = await ask('/home/wxPay', { memberId, couponId, payType: '1' })
  await ask('/home/wxPayBack', { orderNo: obj.orderNo }, 'POST')
  await order(phone)
  await phone.see('优惠券不可用~')
  await phone.see('暂无优惠券')
  await phone.see('￥30')
  // The coupon is gone and the full ￥30 is back, so the next order gets through to the provider.
  await order(phone)
  await phone.see('确认支付')
})

test.describe('on an iPhone', () => {
  test.use({ userAgent: iPhone })

  const lengthenings = [
    {
      thing: 'a member card',
      // Adds membership without a payment, so the till ends with the one charge and one grant of
      // the Apple purchase.
      async lengthen(phone: Phone) {
        await phone.open('pages/mine/memberCard/memberCard')
        await phone.press('去使用')
        await phone.press('确定')
        await phone.see('使用成功')
      },
      taken: { charges: 1, grants: 1 },
    },
    {
      thing: 'another payment whose reply was lost',
      async lengthen(phone: Phone) {
        // With this setting the iPhone's purchase is reported to `/home/wxPayBack`, so the dead
        // line to `/home/applePayBack` does not touch it. Its reply is lost after the service has
        // granted it, which leaves two reports to repeat and exactly two grants to expect.
        await phone.control('isPay', { isPay: '0' })
        await openOrder(phone, { tier: 0 })
        await phone.page.route('**/wxPayBack', async (route) => route.fetch().then(() => route.abort()), { times: 1 })
        await order(phone)
        await phone.press('确认支付')
        await phone.see('网络异常，请稍后再试')
      },
      taken: { charges: 2, grants: 2 },
    },
  ]
  for (const { thing, lengthen, taken } of lengthenings) {
    test(`a lost report is repeated although ${thing} has lengthened the membership`, async ({ phone }) => {
      await phone.control('isPay', { isPay: '1' })
      await phone.signIn('student')
      await openOrder(phone)
      let isLineDead = true
      await phone.page.route('**/applePayBack', (route) => (isLineDead ? route.abort() : route.continue()))
      await order(phone)
      await phone.press('确认支付')
      await phone.see('网络异常，请稍后再试')
      await lengthen(phone)
      isLineDead = false
      await beOnline(phone)
      await expect.poll(() => till(phone)).toEqual(taken)
    })
  }

  test('who is charged for a failed purchase while being asked for another learns of it first', async ({ phone }) => {
    await phone.control('isPay', { isPay: '1' })
    await phone.signIn('student')
    await openOrder(phone)
    await order(phone)
    await phone.press('取消')
    await phone.press('立即支付')
    await phone.see('确认开通会员，苹果支付暂不支持退款~')
    // No browser plays this part of Apple: it has taken the money after all, and the app has noted so.
    await phone.page.evaluate(() => {
      // Takes the one noted order and marks it as paid. `JSON.stringify` leaves out fields that
      // are undefined, so `isRefused` vanishes from the note.
      const [[orderNo, payment]] = Object.entries<object>(JSON.parse(localStorage.getItem('device.paidOrders')!))
      const paid = { ...payment, isPaid: true, isRefused: undefined }
      localStorage.setItem('device.paidOrders', JSON.stringify({ [orderNo]: paid }))
    })
    await phone.control('next', { path: '/home/applePayBack', reply: { success: 2, msg: '订单处理中' } })
    // Agrees to the new purchase. The app has to look at its notes again at this moment, and
    // report the old payment before it opens the provider.
    await phone.press('确定')
    await phone.see(/^上一笔支付还在确认中：订单处理中/)
  })

  for (const { word, reply, seen } of [
    { word: 'word on the way to pay', reply: undefined, seen: '确认开通会员，苹果支付暂不支持退款~' },
    {
      word: 'word, which may be that the sign-in has ended',
      reply: { code: 403, msg: '请重新登录' },
      seen: '请重新登录',
    },
  ]) {
    test(`a quick tap waits for the service’s ${word}`, async ({ phone }) => {
      await phone.control('isPay', { isPay: '1' })
      await phone.signIn('student')
      await openOrder(phone)
      // The request is held from the start of the app, so the tap comes before the service has
      // said anything. A refusal set while it is held still becomes its reply.
      const answer = await phone.hold('/home/getConfig')
      await phone.page.reload()
      await phone.press('立即支付')
      await phone.see('加载中...')
      if (reply) await phone.control('next', { path: '/home/getConfig', reply })
      answer()
      await phone.see(seen)
      await phone.press('确定')
      // Agreeing leads to the login page if the sign-in has ended, otherwise to the provider's
      // screen.
      await phone.see(reply ? '账号密码登录' : '确认支付')
      await phone.dontSee('温馨提示')
    })
  }
})
