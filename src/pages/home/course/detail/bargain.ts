import { generalApi } from '@/common/api/general'
import { userApi } from '@/common/api/user'
import { showModal2, showToast, withLoading } from '@/common/common'
import { signInWithWeChat } from '@/platform/signIn'

/** Gives whether the user's WeChat account is bound now. */
async function bindWeChat(): Promise<boolean> {
  if (!(await showModal2('您还未绑定微信号，是否去绑定~'))) return false
  let info
  try {
    info = await withLoading(signInWithWeChat, '绑定中~')
  } catch {
    showToast('微信授权登录失败~')
    return false
  }
  if (!info) {
    showToast('请先授权微信登录~')
    return false
  }
  const { success } = await userApi.editOpenId({ openId: info.openId, unionId: info.unionId })
  const isBound = Number(success) === 1
  if (isBound) showToast('微信绑定成功')
  return isBound
}

/** Gives the new order's id, unless the user stops on the way. The reward goes to WeChat, so that must be bound. */
export async function startBargain(bargainingId: string): Promise<string | undefined> {
  if (!(await showModal2('确认发起砍价~'))) return undefined
  const { obj: user } = await generalApi.getUser()
  if (!user?.openId && !(await bindWeChat())) return undefined
  return (await generalApi.addBargainingOrder({ bargainingId })).obj
}
