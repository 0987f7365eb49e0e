import { beforeEach, expect, test, vi } from 'vitest'
import { carryCallsWith } from '@/common/api/call'
import { inTurnAtApple, openPayment, reportAll, startOutbox, waitingFor } from './outbox'

const { kept, apple, weChat } = vi.hoisted(() => ({
  kept: new Map<string, unknown>([['userId', 'student']]),
  apple: { takeUp: vi.fn() },
  weChat: { answer: (_: { prepayId?: string; isPaid: boolean }) => {} },
}))
vi.mock('@/common/store', () => ({
  store: { get: (key: string) => kept.get(key), set: (key: string, value: unknown) => kept.set(key, value) },
  isViewer: (userId: string) => userId === kept.get('userId'),
}))
vi.mock('@/common/dialogs', () => ({ showToast: () => {} }))
vi.mock('@/framework', () => import('@/framework/channel'))
vi.mock('@/platform/app', () => ({ onAppShow: () => {} }))
vi.mock('@/platform/payment', () => ({
  takeUpFromApple: apple.takeUp,
  onLateAnswer: (run: typeof weChat.answer) => (weChat.answer = run),
}))
vi.stubGlobal('addEventListener', () => {})

const settled = () => new Promise((resolve) => setTimeout(resolve))

const sent: unknown[] = []
beforeEach(() => {
  kept.delete('device.paidOrders')
  sent.length = 0
  carryCallsWith({
    send: async ({ path }) => (sent.push(path), { obj: { id: 'student' } }),
    upload: () => Promise.reject(),
  })
})

test('Apple is asked about an open purchase until it is paid, and never while one is being made', async () => {
  const purchase = { productId: 'month', username: '林' }
  const order = { provider: 'appleiap', payType: '1', memberId: '2', apple: purchase } as const

  let endBuying = () => {}
  const buying = inTurnAtApple(() => new Promise((resolve) => (endBuying = resolve)))
  openPayment({ ...order, orderNo: 'apple1' })
  reportAll()
  await settled()
  expect(apple.takeUp).not.toHaveBeenCalled()
  endBuying()
  await buying
  await settled()
  expect(apple.takeUp).toHaveBeenCalledOnce()
  expect(sent).toEqual([])

  apple.takeUp.mockImplementation(async (_, keep: () => void) => keep())
  reportAll()
  reportAll()
  await settled()
  expect(apple.takeUp).toHaveBeenCalledTimes(2)
  expect(sent).toEqual(['/home/getUser', '/home/applePayBack'])
})

test('WeChat’s answer to an earlier run settles the order that it names', async () => {
  const product = { payType: '2', memberId: '600010' } as const
  for (const name of ['one', 'two'])
    openPayment({ ...product, provider: 'wxpay', orderNo: name, prepayId: `wx-${name}` })
  openPayment({ ...product, provider: 'alipay', orderNo: 'three' })
  startOutbox()
  weChat.answer({ isPaid: true })
  weChat.answer({ prepayId: 'wx-one', isPaid: false })
  expect(waitingFor(product).map(({ orderNo }) => orderNo)).toEqual(['two', 'three'])
  expect(sent).toEqual([])
  weChat.answer({ prepayId: 'wx-two', isPaid: true })
  await settled()
  expect(sent).toEqual(['/home/wxPayBack'])
  expect(waitingFor(product).map(({ orderNo }) => orderNo)).toEqual(['three'])
})
