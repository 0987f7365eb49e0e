import { generalApi } from '@/common/api/general'
import { showModal2 } from '@/common/common'
import { currentPage, modal, openPage } from '@/framework'

function toBargain(id?: string): void {
  if (id) openPage('pages/home/memberBargaining/memberBargaining', { bargainingOrderIdMember: id })
}

/** Opens the user's own bargain for a member card, beginning one if there is none. `onWon` takes one that is over. */
export async function joinActivity(activeId: string, onWon: (orderId: string) => unknown = toBargain): Promise<void> {
  const page = currentPage()
  const { obj } = await generalApi.checkActive({ id: activeId })
  if (currentPage() !== page) return
  if (obj?.status === '2') await onWon(obj.id)
  else if (obj?.status === '1') toBargain(obj.id)
  else if (obj?.status === '0' && (await showModal2('确认参与该活动~'))) {
    const { obj: orderId } = await generalApi.addActiveOrder({ activeId })
    if (currentPage() === page) toBargain(orderId)
  }
}

export const toMemberCards = (): void => openPage('pages/mine/memberCard/memberCard')

/** Tells a user who has won a member card already, and offers the way to it. */
export async function offerMemberCard(content: string): Promise<void> {
  if ((await modal({ content, confirmText: '去使用' })).confirm) toMemberCards()
}
