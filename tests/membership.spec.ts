import { pickPictures } from './album'
import { expect, test, type Phone } from './journey'

const tab = 'pages/mine/index'

/** The end of the membership, as the tab shows it. */
const endShown = async (phone: Phone) => Date.parse((await phone.find(/ 到期$/).innerText()).slice(0, 10))
const day = 24 * 60 * 60 * 1000

async function chooseCoupon(phone: Phone): Promise<void> {
  await phone.see('合计')
  await phone.answered()
  await phone.press('优惠券')
  await phone.press('会员立减券')
  await phone.press('确定')
  await phone.see('减￥5')
}

test('a guest can tick the agreement, and is asked to sign in', async ({ phone }) => {
  await phone.open('pages/mine/vipBenefits/index')
  await phone.press('立即开通')
  await phone.see('请先阅读并同意相关协议~')
  await phone.tap(phone.page.getByRole('radio'))
  await phone.press('立即开通')
  await phone.see(/^请先登录，/)
})

test('a membership is bought with a coupon, which is spent, and stands in the orders', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open(tab)
  await phone.press('立即开通')
  await phone.press('连续3个月')
  await phone.tap(phone.page.getByRole('radio'))
  await phone.press('立即开通')
  await chooseCoupon(phone)
  await phone.press('立即支付')
  await phone.see('确认开通会员~')
  await phone.press('确定')
  await phone.press('取消')
  await phone.see('网络延迟,请重试~')

  await phone.press('支付宝支付')
  await phone.press('立即支付')
  await phone.press('确定')
  await phone.press('确认支付')
  await phone.isOn(tab)
  await phone.see('季度会员')
  await phone.press('我的订单')
  await phone.see('￥73.00')
  await phone.back()
  await phone.press('立即续费')
  await phone.see('会员特权')
  await expect(phone.page.getByRole('radio')).toHaveCount(0)
  await phone.press('立即续费')
  await phone.see('合计')
  await phone.answered()
  await phone.see('季度会员')
  await phone.see('暂无优惠券')
})

test.describe('on an iPhone', () => {
  test.use({ userAgent: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148' })

  test('a member renews the tier held through Apple, and keeps the coupon', async ({ phone }) => {
    await phone.control('isPay', { isPay: '1' })
    await phone.signIn('member')
    await phone.open(tab)
    const before = await endShown(phone)
    const toOrder = async () => {
      await phone.press('立即续费')
      await phone.see('会员特权')
      await phone.press('立即续费')
      await chooseCoupon(phone)
    }
    await toOrder()
    await phone.press('立即支付')
    await phone.see('确认续费会员，苹果支付暂不支持退款~')
    await phone.press('确定')
    await phone.press('确认支付')
    await phone.isOn(tab)
    await expect.poll(async () => ((await endShown(phone)) - before) / day).toBeGreaterThanOrEqual(365)
    expect(await phone.page.evaluate(() => JSON.stringify(window.zembritPhone?.done?.pay))).toContain(
      'zembrit.member.3',
    )
    await toOrder()
  })
})

test('a claim is refused, sent again and passed, and its card makes a member', async ({ phone }) => {
  test.slow()
  await phone.signIn('friend')
  await phone.open(tab)
  await phone.press('抢会员')
  await expect(phone.page.getByAltText('活动海报')).toBeVisible()
  await phone.press('保存海报')
  await phone.see('保存成功')
  await pickPictures(phone, ['first.png'])
  await phone.control('next', { path: '/home/addUserGrabMember', reply: { code: 0, success: 0 } })
  await phone.press('提交')
  await phone.see('提交失败')
  await phone.press('提交')
  await phone.see('提交成功')
  await phone.press('抢会员')
  await phone.see('审核中')
  await phone.press('我知道了')

  await phone.control('memberClaim', { userId: 'friend', status: '3', remark: '截图不完整' })
  await phone.press('抢会员')
  await phone.see('截图不完整')
  await phone.press('提交')
  await phone.see('请上传朋友圈截图')
  await phone.pressNamed('删除')
  await pickPictures(phone, ['second.png'])
  await phone.press('提交')
  await phone.see('提交成功')
  expect((await phone.calls('/home/addUserGrabMember')).at(-1)?.files[0].name).toBe('second.png')

  await phone.control('memberClaim', { userId: 'friend', status: '2' })
  await phone.press('抢会员')
  await phone.see('您已经抢过啦，点击去使用')
  await phone.press('去使用')
  await phone.see('会员有效期：1周')
  await phone.press('去使用')
  await phone.press('确定')
  await phone.see(/^使用时间：/)
  await phone.dontSee('去使用')
  await phone.back()
  await phone.see('立即续费')
  expect(Math.abs((await endShown(phone)) - Date.now() - 7 * day)).toBeLessThan(2 * day)
})

/** The service does what it is asked, and its reply is lost. */
const loseReply = (phone: Phone, path: string) =>
  phone.page.route(`**${path}*`, async (route) => route.fetch().then(() => route.abort()), { times: 1 })

test('a card and a claim that have arrived are not told as lost', async ({ phone }) => {
  await phone.signIn('student')
  await phone.open('pages/mine/memberCard/memberCard')
  await loseReply(phone, '/useMemberCar')
  await phone.press('去使用')
  await phone.press('确定')
  await phone.see(/^使用时间：/)
  await phone.dontSee('去使用')

  await phone.open(tab)
  await phone.press('抢会员')
  await pickPictures(phone, ['share.png'])
  await loseReply(phone, '/addUserGrabMember')
  await phone.press('提交')
  await phone.see('网络异常，请稍后再试')
  await phone.dontSee('提交失败')
})

test('an inviter shares the code and follows an invitee', async ({ phone }) => {
  await phone.signIn('student')
  // Nothing is promised before its terms are known.
  await phone.control('next', { path: '/home/getConfig', drop: true })
  await phone.open('pages/mine/inviteFriends/inviteFriends')
  await phone.see('网络异常，请稍后再试')
  await phone.answered()
  await phone.dontSee(/邀请0名/)
  await phone.page.reload()
  await phone.see(/^\s*邀请3名用户.*邀请6名用户/)
  await phone.press('邀请好友')
  await phone.press('发送给朋友')
  const card = await phone.page.evaluate(() => window.zembritPhone?.done?.share as Record<string, string>)
  expect(card.summary).toMatch(/^\w+$/)
  expect(card.href).toBe(`${phone.url}/zembrit/#/pages/mine/inviteFriends/inviteFriends?referralCode=${card.summary}`)

  const row = phone.page.getByRole('article').filter({ hasText: '新同学' })
  await phone.tap(row.getByText('加关注'))
  await expect(row).toContainText('互相关注')
})
