import { isAnyWaiting } from './common/outbox'
import { startOutbox } from './features/payment/outbox'

/** Sends what earlier runs could not. Few starts need the outboxes below; each takes up its own as it loads. */
export async function sendLeft(): Promise<void> {
  startOutbox()
  if (!isAnyWaiting()) return
  await import('./features/exam/answerOutbox')
  await import('./features/exam/filingOutbox')
  await import('./pages/home/applicationForm/bubbleOutbox')
}
