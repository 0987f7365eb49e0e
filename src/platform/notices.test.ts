import { expect, test, vi } from 'vitest'
import { onNoticeTap, showLocalNotice } from './notices'

/** An iPhone, which keeps nothing but a record with a notice. */
const center = vi.hoisted(() => ({ extra: {}, tap: (_: object) => {} }))
vi.mock('./system', () => ({ platform: 'ios' }))
vi.mock('./phone', () => ({}))
vi.mock('@capacitor/local-notifications', () => ({
  LocalNotifications: {
    schedule({ notifications: [{ extra }] }: { notifications: { extra: unknown }[] }) {
      center.extra = typeof extra === 'object' ? { ...extra } : {}
    },
    addListener: (_: string, run: typeof center.tap) => (center.tap = run),
  },
}))

test('a tapped notice brings its payload back', async () => {
  const opened = vi.fn()
  await onNoticeTap(opened)
  await showLocalNotice({ title: '陈一鸣', content: '在吗', payload: '{"userId":"7"}' })
  center.tap({ notification: { extra: center.extra } })
  expect(opened).toHaveBeenCalledExactlyOnceWith('{"userId":"7"}')
})
