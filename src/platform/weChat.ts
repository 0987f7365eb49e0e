import { registerPlugin } from '@capacitor/core'

/** What WeChat needs to take a payment, signed by the service. */
export interface WeChatOrder {
  appid: string
  partnerid: string
  prepayid: string
  package: string
  noncestr: string
  timestamp: string
  sign: string
}

export interface LateAnswer {
  prepayId: string
  isPaid: boolean
}

/** A build without WeChat's app id has no kit, and every call rejects. A share is done once WeChat has it. */
interface WeChatPlugin {
  isThere(): Promise<{ isThere: boolean }>
  signIn(): Promise<{ code: string }>
  /** `thumbnail` is a JPEG of at most 32 KB, as Base64. */
  shareCard(card: { href: string; title: string; summary: string; thumbnail: string }): Promise<void>
  /** `picture` is Base64. */
  sharePicture(options: { picture: string; thumbnail: string }): Promise<void>
  pay(order: WeChatOrder): Promise<void>
  /** Android only: how a payment has ended that an earlier run had asked for. */
  addListener(name: 'lateAnswer', run: (answer: LateAnswer) => void): Promise<unknown>
  openMiniProgram(program: { id: string; path: string }): Promise<void>
}

export const WeChat = registerPlugin<WeChatPlugin>('WeChat')

async function askWeChat(address: string, args: Record<string, string>): Promise<Record<string, string>> {
  const url = new URL(address)
  for (const [name, value] of Object.entries(args)) url.searchParams.set(name, value)
  const reply = await (await fetch(url.href)).json()
  if (reply.errcode) throw new Error(`WeChat refuses: ${reply.errcode} ${reply.errmsg}`)
  return reply
}

/**
 * Exchanges the code of a sign-in for the account's user info; gives nothing when that is kept back. The exchange
 * takes the app's secret, which the operator's relay at `VITE_WECHAT_EXCHANGE` adds.
 */
export async function readUserInfo(code: string): Promise<Record<string, string> | undefined> {
  const { VITE_WECHAT_APP_ID: appid, VITE_WECHAT_EXCHANGE: exchange } = import.meta.env
  const { access_token, openid, unionid } = await askWeChat(exchange, { appid, code, grant_type: 'authorization_code' })
  try {
    const user = await askWeChat('https://api.weixin.qq.com/sns/userinfo', { access_token, openid })
    return {
      openId: openid,
      unionId: user.unionid ?? unionid ?? '',
      nickName: user.nickname,
      avatarUrl: user.headimgurl,
    }
  } catch (error) {
    console.info('No user info', error)
    return undefined
  }
}
