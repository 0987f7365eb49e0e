import { userApi } from '@/common/api/user'
import { once, takesApp, withLoading } from '@/common/common'
import { toast } from '@/framework'
import { signInWithWeChat } from '@/platform/signIn'

async function bind(): Promise<boolean> {
  if (takesApp('绑定微信')) return false
  let info
  try {
    info = await signInWithWeChat()
  } catch (error) {
    console.info('Not bound', error)
    toast('微信授权登录失败~')
    return false
  }
  if (info) await userApi.editOpenId({ openId: info.openId, unionId: info.unionId })
  toast(info ? '微信绑定成功' : '请先授权微信登录~')
  return !!info
}

/** Binds the phone's WeChat account to the signed-in user. True when that is done. */
export const bindWeChat = once(() => withLoading(bind, '绑定中~'))
