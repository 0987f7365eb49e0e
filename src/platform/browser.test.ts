import { expect, test, vi } from 'vitest'
import { hasProvider } from './payment'
import { signInWithApple, signInWithWeChat } from './signIn'

vi.mock('./system', () => ({ platform: 'web', playedPlatform: 'ios' }))

test('where the app runs in a browser with the real service, no payment and no sign-in is played', async () => {
  vi.stubEnv('MODE', 'phone')
  vi.stubGlobal('window', {})
  for (const provider of ['wxpay', 'alipay', 'appleiap'] as const) expect(await hasProvider(provider)).toBe(false)
  for (const signIn of [signInWithWeChat, signInWithApple]) await expect(signIn()).rejects.toThrow('denied')
})
