import { expect, test, vi } from 'vitest'
import { hasProvider } from './payment'
import { sharePictureToWeChat } from './share'
import { signInWithApple, signInWithWeChat } from './signIn'

vi.mock('./system', () => ({ platform: 'web', playedPlatform: 'ios' }))

test('where the app runs in a browser with the real service, no payment, sign-in or share is played', async () => {
  vi.stubEnv('MODE', 'phone')
  vi.stubGlobal('window', {})
  for (const provider of ['wxpay', 'alipay', 'appleiap'] as const) expect(await hasProvider(provider)).toBe(false)
  for (const ask of [signInWithWeChat, signInWithApple, () => sharePictureToWeChat('', '')]) {
    await expect(ask()).rejects.toThrow('denied')
  }
})
