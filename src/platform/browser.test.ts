import { expect, test, vi } from 'vitest'
import { callPhone } from './device'
import { hasProvider } from './payment'
import { sharePictureToWeChat } from './share'
import { signInWithApple, signInWithWeChat } from './signIn'

vi.mock('./system', () => ({ platform: 'web', playedPlatform: 'ios', isWebCopy: () => true }))

test('where the app runs in a browser with the real service, no payment, sign-in, share or call is played', async () => {
  vi.stubEnv('MODE', 'phone')
  vi.stubGlobal('window', {})
  for (const provider of ['wxpay', 'alipay', 'appleiap'] as const) expect(await hasProvider(provider)).toBe(false)
  for (const ask of [signInWithWeChat, signInWithApple, () => sharePictureToWeChat('', '')]) {
    await expect(ask()).rejects.toThrow('denied')
  }
  const assign = vi.fn()
  vi.stubGlobal('location', { assign })
  await callPhone('400-820-0700')
  expect(assign).toHaveBeenCalledWith('tel:400-820-0700')
})
