import { beforeEach, expect, test, vi } from 'vitest'
import { buyFromApple, hasProvider, payWithAlipay, payWithWeChat } from './payment'
import type { WeChatOrder } from './weChat'

const { native, app } = vi.hoisted(() => ({
  native: { isThere: vi.fn(), pay: vi.fn(), buy: vi.fn(), unfinished: vi.fn(), finish: vi.fn() },
  app: { comeBack: () => {} },
}))
vi.mock('@capacitor/core', () => ({ registerPlugin: () => native }))
vi.mock('./system', () => ({ platform: 'ios', playedPlatform: 'ios' }))
vi.mock('./app', () => ({
  onAppShow: (run: () => void) => ((app.comeBack = run), () => {}),
  onAppHide: () => () => {},
}))

const keep = vi.fn()
beforeEach(() => void vi.resetAllMocks())

test('a build without the kit has no such provider', async () => {
  native.isThere.mockRejectedValue(new Error('not implemented'))
  expect(await hasProvider('wxpay')).toBe(false)
})

test.each([
  ['9000', 1],
  ['8000', 0],
  ['6001', 0],
])('Alipay’s status %s counts as %i payments', async (resultStatus, payments) => {
  native.pay.mockResolvedValue({ resultStatus })
  const [{ status }] = await Promise.allSettled([payWithAlipay('order', keep)])
  expect(status).toBe(payments ? 'fulfilled' : 'rejected')
  expect(keep).toHaveBeenCalledTimes(payments)
})

test('coming back from WeChat by hand ends the wait, and a payment after that is still kept', async () => {
  vi.useFakeTimers()
  let pay = () => {}
  native.pay.mockReturnValue(new Promise<void>((resolve) => (pay = resolve)))
  const ended = expect(payWithWeChat({} as WeChatOrder, keep)).rejects.toThrow()
  app.comeBack()
  await vi.advanceTimersByTimeAsync(3000)
  await ended
  expect(keep).not.toHaveBeenCalled()
  pay()
  await vi.advanceTimersByTimeAsync(0)
  expect(keep).toHaveBeenCalledOnce()
})

test.each([
  ['of this user and product is taken up', { productId: 'year', username: '林' }, 'old'],
  ['of another product is left', { productId: 'week', username: '林' }, 'new'],
  ['of another user is left', { productId: 'year', username: '周' }, 'new'],
])('an unfinished Apple transaction %s', async (_, left, id) => {
  native.unfinished.mockResolvedValue({ transactions: [{ ...left, id: 'old' }] })
  native.buy.mockResolvedValue({ id: 'new' })
  await buyFromApple({ productId: 'year', username: '林' }, keep)
  expect(native.buy).toHaveBeenCalledTimes(id === 'new' ? 1 : 0)
  expect(native.finish).toHaveBeenCalledExactlyOnceWith({ id })
  expect(keep).toHaveBeenCalledBefore(native.finish)
})
