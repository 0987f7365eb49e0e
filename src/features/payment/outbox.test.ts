import { beforeEach, expect, test, vi } from 'vitest'
import { carryCallsWith } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { CallFailure } from '@/common/request'
import { inTurnAtApple, moveMembership, openPayment, reportAll, startOutbox, waitingFor } from './outbox'

const { kept, apple, weChat } = vi.hoisted(() => ({
  kept: new Map<string, unknown>([['userId', 'student']]),
  apple: { takeUp: vi.fn(), charge: () => {} },
  weChat: { answer: (_: { prepayId?: string; isPaid: boolean }) => {} },
}))
vi.mock('@/common/appConfig', () => ({ baseUrl: '' }))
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
  onLateCharge: (run: typeof apple.charge) => (apple.charge = run),
}))
vi.stubGlobal('addEventListener', () => {})
vi.spyOn(console, 'info').mockImplementation(() => {})

const settled = () => new Promise((resolve) => setTimeout(resolve))

const sent: string[] = []
/** What the service makes of a call before it answers. */
const service = { take: async (_path: string) => {}, endTime: '' }
beforeEach(() => {
  kept.delete('device.paidOrders')
  sent.length = 0
  Object.assign(service, { take: async () => {}, endTime: '2026-01-01' })
  carryCallsWith({
    async send({ path }) {
      sent.push(path)
      await service.take(path)
      return { obj: { id: 'student', endTime: service.endTime } }
    },
    upload: () => Promise.reject(),
  })
})

const tier = { payType: '1', memberId: '2' } as const
const fromApple = { ...tier, provider: 'appleiap', apple: { productId: 'month', username: '林' } } as const

test('Apple is asked about an open purchase until it is paid, and never while one is being made', async () => {
  let endBuying = () => {}
  const buying = inTurnAtApple(() => new Promise((resolve) => (endBuying = resolve)))
  openPayment({ ...fromApple, orderNo: 'apple1' })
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

test.each([
  ['waits for a parent’s approval', () => {}, ['late']],
  // Its user may have cancelled, and is not warned of paying twice.
  ['Apple has called failed', ({ drop }: ReturnType<typeof openPayment>) => drop(), []],
])('a purchase that %s outlasts a newer one, and is granted when Apple takes the money', async (_, end, waiting) => {
  vi.spyOn(Date, 'now').mockReturnValueOnce(Date.now() - 1000)
  end(openPayment({ ...fromApple, orderNo: 'late' }))
  openPayment({ ...fromApple, orderNo: 'direct' }).keep()
  await settled()
  expect(waitingFor(tier).map(({ orderNo }) => orderNo)).toEqual(waiting)
  apple.takeUp.mockImplementation(async (_, keep: () => void) => keep())
  service.take = async (path) =>
    path === '/home/applePayBack' ? Promise.reject(new Error('The line is dead')) : undefined
  reportAll()
  await settled()
  expect(waitingFor(tier).map(({ orderNo }) => orderNo)).toEqual(['late'])
  service.take = async () => {}
  reportAll()
  await settled()
  expect(waitingFor(tier)).toEqual([])
  expect(sent.filter((path) => path === '/home/applePayBack')).toHaveLength(3)
})

test('money that a parent has approved of is not taken for the purchase that was cancelled before', async () => {
  openPayment({ ...fromApple, orderNo: 'cancelled' }).drop()
  openPayment({ ...fromApple, orderNo: 'approved' })
  apple.takeUp.mockImplementationOnce(async (_, keep: () => void) => keep()).mockImplementation(async () => {})
  reportAll()
  await settled()
  expect(sent).toContain('/home/applePayBack')
  expect(waitingFor(tier)).toEqual([])
})

test('what Apple charges for late is granted at once while the app is open', async () => {
  startOutbox()
  await settled()
  openPayment({ ...fromApple, orderNo: 'late' }).drop()
  apple.takeUp.mockImplementation(async (_, keep: () => void) => keep())
  apple.charge()
  await settled()
  expect(sent).toContain('/home/applePayBack')
})

test.each([
  ['that a lost report was heard', new CallFailure('The line is dead'), 1],
  ['nothing of a refused one', new CallFailure('Busy', { code: 500 }), 2],
])('a later end of the membership tells %s', async (_, failure, reports) => {
  service.take = async (path) => (path === '/home/applePayBack' ? Promise.reject(failure) : undefined)
  openPayment({ ...fromApple, orderNo: 'apple' }).keep()
  await settled()
  service.take = async () => {}
  service.endTime = '2026-02-01'
  reportAll()
  await settled()
  expect(waitingFor(tier)).toEqual([])
  expect(sent.filter((path) => path === '/home/applePayBack')).toHaveLength(reports)
})

test.each([
  ['WeChat has not answered', { provider: 'wxpay' }, 1],
  ['Alipay has not answered', { provider: 'alipay' }, 1],
  ['a parent may still approve of', fromApple, 30],
  ['is paid and was never accepted', { provider: 'wxpay', isPaid: true }, 30],
] as const)('what %s is waited for, but not for ever', (_, order, days) => {
  openPayment({ ...tier, ...order, orderNo: 'one' })
  const opened = Date.now()
  const passed = vi.spyOn(Date, 'now')
  const isWaiting = (hours: number) => {
    passed.mockReturnValue(opened + hours * 3_600_000)
    return waitingFor(tier).length > 0
  }
  expect([isWaiting(days * 24 - 1), isWaiting(days * 24 + 1)]).toEqual([true, false])
  passed.mockRestore()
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

/** What moves the end of the membership, by its call. */
const moves = {
  useMemberCar: () => void moveMembership(() => generalApi.useMemberCar({ id: '811' })),
  wxPayBack: () => openPayment({ ...tier, provider: 'wxpay', orderNo: 'wx' }).keep(),
  aliPayBack: () => openPayment({ ...tier, provider: 'alipay', orderNo: 'ali' }).keep(),
  applePayBack: () => openPayment({ ...fromApple, orderNo: 'apple' }).keep(),
}

test.each([
  ['useMemberCar', 'wxPayBack', 'goes beside'],
  ['wxPayBack', 'aliPayBack', 'goes beside'],
  ['aliPayBack', 'useMemberCar', 'goes beside'],
  ['useMemberCar', 'applePayBack', 'waits for'],
  ['wxPayBack', 'applePayBack', 'waits for'],
  ['applePayBack', 'useMemberCar', 'waits for'],
  ['applePayBack', 'wxPayBack', 'waits for'],
] as const)('after %s, %s %s it', async (first, second, how) => {
  let fail = () => {}
  const failing = new Promise<void>((_, reject) => (fail = () => reject(new Error('The line is dead'))))
  service.take = async (path) => (path === `/home/${first}` ? failing : undefined)
  moves[first]()
  moves[second]()
  await settled()
  expect(sent.includes(`/home/${second}`)).toBe(how === 'goes beside')
  fail()
  await settled()
  expect(sent).toContain(`/home/${second}`)
})
