import { quietly } from '@/common/api/call'
import { strategyApi } from '@/common/api/college'
import { createOutbox } from '@/common/outbox'

/** What the service has yet to store of the conversations about application plans. */
export const bubblesOf = createOutbox('bubbles', (row: Parameters<typeof strategyApi.addStrategyChat>[0]) =>
  strategyApi.addStrategyChat(row, quietly),
)
