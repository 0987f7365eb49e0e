import { beforeEach, expect, test, vi } from 'vitest'
import { buyFromApple, hasProvider, PaymentOpen, payWithAlipay, payWithWeChat, takeUpFromApple } from './payment'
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
const drop = vi.fn()
const kept = new Map<string, string>()
vi.stubGlobal('localStorage', {
  getItem: (key: string) => kept.get(key),
  setItem: (key: string, text: string) => kept.set(key, text),
})
beforeEach(() => {
  vi.resetAllMocks()
  kept.clear()
})

test('a build without the kit has no such provider', async () => {
  native.isThere.mockRejectedValue(new Error('not implemented'))
  expect(await hasProvider('wxpay')).toBe(false)
})

test.each([
  ['9000', ['kept', 'paid']],
  ['8000', ['open']],
  ['6004', ['open']],
  ['6001', ['dropped', 'unpaid']],
])('Alipay’s status %s: %j', async (resultStatus, expected) => {
  native.pay.mockResolvedValue({ resultStatus })
  const heard: string[] = []
  await payWithAlipay(
    'order',
    () => heard.push('kept'),
    () => heard.push('dropped'),
  ).then(
    () => heard.push('paid'),
    (error) => heard.push(error instanceof PaymentOpen ? 'open' : 'unpaid'),
  )
  expect(heard).toEqual(expected)
})

test.each([
  ['a payment', 'resolve', keep],
  ['a refusal', 'reject', drop],
] as const)('back from WeChat by hand the payment is open, and %s after that still counts', async (_, answer, run) => {
  vi.useFakeTimers()
  const late = { resolve() {}, reject() {} }
  native.pay.mockReturnValue(new Promise<void>((resolve, reject) => Object.assign(late, { resolve, reject })))
  const ended = expect(payWithWeChat({} as WeChatOrder, keep, drop)).rejects.toThrow(PaymentOpen)
  app.comeBack()
  await vi.advanceTimersByTimeAsync(3000)
  await ended
  const ran = () => [keep, drop].filter(({ mock }) => mock.calls.length)
  expect(ran()).toEqual([])
  late[answer]()
  await vi.advanceTimersByTimeAsync(0)
  expect(ran()).toEqual([run])
})

test.each([
  ['of this user and product is taken up once', { productId: 'year', username: '林' }, true],
  ['of another product is left', { productId: 'week', username: '林' }, false],
  ['of another user is left', { productId: 'year', username: '周' }, false],
])('an unfinished Apple transaction %s', async (_, left, isTaken) => {
  const purchase = { productId: 'year', username: '林' }
  const transactions = [{ ...left, id: 'first' }]
  native.unfinished.mockResolvedValue({ transactions })
  native.buy.mockResolvedValue({ id: 'new' })
  await buyFromApple(purchase, keep)
  expect(native.buy).toHaveBeenCalledTimes(isTaken ? 0 : 1)
  expect(native.finish).toHaveBeenCalledExactlyOnceWith({ id: isTaken ? 'first' : 'new' })
  expect(keep).toHaveBeenCalledBefore(native.finish)

  vi.clearAllMocks()
  transactions.push({ ...left, id: 'second' })
  await takeUpFromApple(purchase, keep)
  // The next run may come before Apple has heard that it's finished.
  vi.resetModules()
  await (await import('./payment')).takeUpFromApple(purchase, keep)
  expect(keep).toHaveBeenCalledTimes(isTaken ? 1 : 0)
  expect(native.buy).not.toHaveBeenCalled()
})

test('a transaction without a name, which may be another user’s, is taken up after their own', async () => {
  const purchase = { productId: 'year', username: '林' }
  const transactions = [
    { ...purchase, username: '', id: 'nameless' },
    { ...purchase, id: 'own' },
  ]
  native.unfinished.mockResolvedValue({ transactions })
  for (const id of ['own', 'nameless']) {
    await takeUpFromApple(purchase, keep)
    expect(native.finish).toHaveBeenLastCalledWith({ id })
  }
})

test('a purchase that waits for a parent’s approval is open', async () => {
  native.unfinished.mockResolvedValue({ transactions: [] })
  native.buy.mockResolvedValue(undefined)
  await expect(buyFromApple({ productId: 'year', username: '林' }, keep, drop)).rejects.toThrow(PaymentOpen)
  for (const run of [keep, drop, native.finish]) expect(run).not.toHaveBeenCalled()
})
