import { expect, test, vi } from 'vitest'
import { onNoticeTap, showLocalNotice } from './notices'

/**
 * A phone. A notice that lacks a permission asks for it, and Android wants one more for a notice at an exact time, which
 * is the plugin's usual kind.
 */
const phone = vi.hoisted(() => ({ permission: 'granted', questions: 0, extra: {}, tap: (_: object) => {} }))
vi.mock('./system', () => ({ platform: 'ios' }))
vi.mock('./phone', () => ({}))
vi.mock('@capacitor/local-notifications', () => ({
  LocalNotifications: {
    checkPermissions: async () => ({ display: phone.permission }),
    schedule({ notifications: [notice] }: { notifications: { extra: object; isExactNotification?: boolean }[] }) {
      if (phone.permission !== 'granted' || notice.isExactNotification !== false) phone.questions++
      phone.extra = notice.extra
    },
    addListener: (_: string, run: typeof phone.tap) => (phone.tap = run),
  },
}))

const notice = { title: '陈一鸣', content: '在吗', payload: '{"userId":"7"}' }

test('a tapped notice brings its payload back', async () => {
  const opened = vi.fn()
  await onNoticeTap(opened)
  await showLocalNotice(notice)
  phone.tap({ notification: { extra: phone.extra } })
  expect(opened).toHaveBeenCalledExactlyOnceWith('{"userId":"7"}')
})

test.each(['granted', 'denied'])('a notice asks for no permission (%s)', async (permission) => {
  phone.permission = permission
  await showLocalNotice(notice)
  expect(phone.questions).toBe(0)
})
