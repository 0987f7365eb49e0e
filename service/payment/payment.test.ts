/*
 * Runs one purchase through the service's own paths, from refused coupons to the paid order, with
 * a made-up seller whose `grant` is a mock. The steps build on each other: the last check needs
 * the coupon that the earlier ones used up.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { startTestClient } from '../testClient'
import { sell } from './sellers'

const client = await startTestClient()
afterAll(client.stop)

const grant = vi.fn()
// `sell` overwrites, so this seller replaces one registered before for the same kind.
sell('2', { offer: () => ({ name: '高等数学', img: '', money: '99.00' }), grant })

test('an order is granted once, to its own user, and uses up its coupon', async () => {
  const [student, friend] = [await client.signIn('student'), await client.signIn('friend')]
  const order = (couponId: string) => client.get('/home/wxPay', { memberId: '1', payType: '2', couponId }, student)
  // 903 and 905 are for memberships, and 904 ran out ten days ago.
  for (const unusable of ['903', '904', '905']) expect((await order(unusable)).msg).toBe('优惠券不可用~')
  const { orderNo } = (await order('902')).obj

  // Each row breaks one condition: the number, the owner, the provider.
  for (const [path, number, token] of [
    ['/home/wxPayBack', 'unknown', student],
    ['/home/wxPayBack', orderNo, friend],
    ['/home/aliPayBack', orderNo, student],
  ]) {
    expect((await client.post(path, { orderNo: number }, token)).msg).toBe('订单不存在~')
  }
  expect(grant).not.toHaveBeenCalled()

  const report = async () => (await client.post('/home/wxPayBack', { orderNo }, student)).success
  expect([await report(), await report()]).toEqual([1, 1])
  expect(grant).toHaveBeenCalledOnce()
  const { data } = await client.get('/home/getMyOrderList', { page: '1', limit: '1' }, student)
  // The latest order comes first, so one row is enough: 99.00 less 5.5 is 93.50.
  expect(data).toMatchObject([{ shopName: '高等数学', price: '93.50' }])
  expect((await order('902')).msg).toBe('优惠券不可用~')
})
