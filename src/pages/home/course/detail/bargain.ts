import { generalApi } from '@/common/api/general'
import { showModal2 } from '@/common/common'
import { bindWeChat } from '@/features/profile/bindWeChat'
import { currentPage } from '@/framework'

const offerBinding = async () => (await showModal2('您还未绑定微信号，是否去绑定~')) && bindWeChat()

/** Gives the new order's id, unless the user stops on the way. The reward goes to WeChat, so that must be bound. */
export async function startBargain(bargainingId: string): Promise<string | undefined> {
  const page = currentPage()
  if (!(await showModal2('确认发起砍价~'))) return undefined
  const { obj: user } = await generalApi.getUser()
  if (currentPage() !== page) return undefined
  if (!user?.openId && !(await offerBinding())) return undefined
  return (await generalApi.addBargainingOrder({ bargainingId })).obj
}
