import { institutionApi } from '@/common/api/institution'
import { useReply } from '@/common/mixins/reply'
import { onPageShow } from '@/framework'

/** What a party has withdrawn and may withdraw, read on each show. */
export function useWithdrawalTotals(id: string) {
  const totals = useReply(() => institutionApi.getWithdrawalInstitutionTotal({ id }))
  onPageShow(totals.load)
  return totals
}
