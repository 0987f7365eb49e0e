// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { openPage } from '@/framework'
import { showLocalNotice } from '@/platform/notices'
import type { PushMessage } from '@/platform/push'
import { generalApi } from './api/general'
import { uniPushInit } from './push'
import { store } from './store'

const phone = vi.hoisted(() => ({ receive: (_: PushMessage) => {}, tap: (_: unknown) => {} }))

vi.mock('@/framework', () => ({ openPage: vi.fn() }))
vi.mock('@/platform/audio', () => ({ backgroundAudio: { play() {} } }))
vi.mock('@/platform/notices', () => ({ clearNotices: vi.fn(), showLocalNotice: vi.fn() }))
vi.mock('@/platform/push', () => ({
  getPushClientId: () => Promise.resolve('phone-1'),
  onPushReceive: (run: typeof phone.receive) => (phone.receive = run),
  onPushTap: (run: typeof phone.tap) => (phone.tap = run),
}))
vi.mock('./api/general', () => ({ generalApi: { editUser: vi.fn(() => Promise.resolve({})) } }))

test('pushes are for whoever is signed in, and for nobody else', async () => {
  const payload = { otherId: 'friend', type: '1' }
  const arrive = () => {
    phone.receive({ title: '陈一鸣', payload })
    phone.tap(payload)
  }
  await uniPushInit()
  arrive()
  expect([generalApi.editUser, showLocalNotice, openPage].map((tell) => vi.mocked(tell).mock.calls)).toEqual([
    [],
    [],
    [],
  ])

  store.set('userId', 'student')
  await uniPushInit()
  arrive()
  expect(vi.mocked(generalApi.editUser).mock.calls[0][0]).toEqual({ cids: 'phone-1' })
  expect(showLocalNotice).toHaveBeenCalledOnce()
  expect(openPage).toHaveBeenCalledOnce()
})
