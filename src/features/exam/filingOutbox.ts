import { onScopeDispose } from 'vue'
import { quietly } from '@/common/api/call'
import { questionApi } from '@/common/api/question'
import { createOutbox } from '@/common/outbox'
import { store } from '@/common/store'
import { createChannel } from '@/framework'

/** A change of the wrong-question book. */
export type Filing = Parameters<typeof questionApi.addErrorQuest>[0]
type SettledFiling = Filing & { isAccepted: boolean }

const events = createChannel<{ settled: SettledFiling }>()

const filingsOf = createOutbox(
  'filings',
  (filing: Filing) => questionApi.addErrorQuest(filing, quietly),
  (filing, isAccepted) => events.emit('settled', { ...filing, isAccepted }),
)
const ownFilings = () => filingsOf(store.get('userId'))

/** Tells the service of a change, later if need be. All go this way: for one question their order counts. */
export const fileQuestion = (filing: Filing): void => ownFilings().add(filing)

export const isFilingWaiting = (id: string): boolean =>
  ownFilings()
    .entries()
    .some(({ questId }) => questId === id)

/** Runs whenever the service has accepted or refused a change, as long as the calling component lives. */
export const onFilingSettled = (run: (filing: SettledFiling) => void): void => onScopeDispose(events.on('settled', run))
