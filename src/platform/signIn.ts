import { registerPlugin } from '@capacitor/core'
import { ask } from './ask'
import { isDenied, play } from './browser'
import { answerOf } from './otherApp'
import { platform, playedPlatform } from './system'
import { readUserInfo, WeChat } from './weChat'

/** What the provider tells of the account, `openId` first of all. */
export type UserInfo = Record<string, string>

interface AppleSignInPlugin {
  /** Apple tells the name and the mail address only when the user first signs in; later they are ''. */
  signIn(): Promise<UserInfo>
}

const AppleSignIn = registerPlugin<AppleSignInPlugin>('AppleSignIn')

async function signInFromBrowser(provider: string, info: UserInfo): Promise<UserInfo | undefined> {
  play('signIn', provider)
  const text = 'Zembrit 申请使用你的昵称和头像'
  const isAllowed = await ask({ title: `${provider}登录`, text, answers: ['拒绝', '允许'] })
  if (!isAllowed) throw new Error('The sign-in was cancelled')
  return isDenied('userInfo') ? undefined : info
}

/** Rejects when the sign-in fails; gives nothing when the user keeps the user info back. */
export async function signInWithWeChat(): Promise<UserInfo | undefined> {
  if (platform === 'web') {
    return signInFromBrowser('微信', {
      openId: 'browser-wechat',
      unionId: 'browser-wechat-union',
      nickName: '微信用户',
    })
  }
  return readUserInfo((await answerOf(WeChat.signIn())).code)
}

/** Only Apple's own phones offer it. */
export const hasAppleSignIn = playedPlatform === 'ios'

/** As `signInWithWeChat`. */
export async function signInWithApple(): Promise<UserInfo | undefined> {
  if (platform === 'web') return signInFromBrowser(' Apple ', { openId: 'browser-apple', nickName: 'Apple 用户' })
  return AppleSignIn.signIn()
}
