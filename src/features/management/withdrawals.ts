import { onScopeDispose } from 'vue'
import { institutionApi } from '@/common/api/institution'
import { useReply } from '@/common/mixins/reply'
import { createChannel, onPageShow } from '@/framework'

const channel = createChannel<{ sent: void }>()

/** What a party has withdrawn and may withdraw: read on each show, and after a withdrawal whose page was left. */
export function useWithdrawalTotals(id: string) {
  const totals = useReply(() => institutionApi.getWithdrawalInstitutionTotal({ id }))
  onPageShow(totals.load)
  onScopeDispose(channel.on('sent', totals.load))
  return totals
}

/** Perhaps only the reply is lost: the totals tell, before the user asks a second time. */
export const withdraw = (args: Parameters<typeof institutionApi.withdrawalInstitution>[0]) =>
  institutionApi.withdrawalInstitution(args).finally(() => channel.emit('sent'))
