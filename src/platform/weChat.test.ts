import { expect, test, vi } from 'vitest'
import { readUserInfo } from './weChat'

function answerWith(...replies: object[]): string[] {
  vi.stubEnv('VITE_WECHAT_APP_ID', 'wx1')
  vi.stubEnv('VITE_WECHAT_EXCHANGE', 'http://localhost/relay?app=zembrit')
  const asked: string[] = []
  vi.stubGlobal('fetch', async (address: string) => Response.json(replies[asked.push(address) - 1]))
  return asked
}

const token = { access_token: 't', openid: 'o', unionid: 'u' }

test('a code becomes the user info, through the relay', async () => {
  const asked = answerWith(token, { nickname: '林', headimgurl: 'head.png' })
  expect(await readUserInfo('a&b')).toEqual({ openId: 'o', unionId: 'u', nickName: '林', avatarUrl: 'head.png' })
  expect(asked[0]).toBe('http://localhost/relay?app=zembrit&appid=wx1&code=a%26b&grant_type=authorization_code')
})

test('a refused code fails the sign-in; refused user info gives nothing', async () => {
  answerWith({ errcode: 40029 })
  await expect(readUserInfo('code')).rejects.toThrow('40029')
  answerWith(token, { errcode: 48001 })
  expect(await readUserInfo('code')).toBeUndefined()
})
