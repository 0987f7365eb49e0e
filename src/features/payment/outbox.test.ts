import { expect, test, vi } from 'vitest'
import { carryCallsWith } from '@/common/api/call'
import { inTurnAtApple, openPayment, reportAll } from './outbox'

const { kept, apple } = vi.hoisted(() => ({
  kept: new Map<string, unknown>([['userId', 'student']]),
  apple: { takeUp: vi.fn() },
}))
vi.mock('@/common/store', () => ({
  store: { get: (key: string) => kept.get(key), set: (key: string, value: unknown) => kept.set(key, value) },
  isViewer: (userId: string) => userId === kept.get('userId'),
}))
vi.mock('@/common/dialogs', () => ({ showToast: () => {} }))
vi.mock('@/framework', () => import('@/framework/channel'))
vi.mock('@/platform/app', () => ({}))
vi.mock('@/platform/payment', () => ({ takeUpFromApple: apple.takeUp }))

const settled = () => new Promise((resolve) => setTimeout(resolve))

test('Apple is asked about an open purchase until it is paid, and never while one is being made', async () => {
  const sent: string[] = []
  carryCallsWith({
    send: async ({ path }) => (sent.push(path), { obj: { id: 'student' } }),
    upload: () => Promise.reject(),
  })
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
