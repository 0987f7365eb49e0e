import { onBackPress } from '@/framework'
import { withLoading } from '../dialogs'

/**
 * Covers the screen while a form is on its way, and keeps the page: the overlay stops fingers, but not the phone's back
 * key, and whoever left could not send again what was refused or lost.
 */
export function useFormSending() {
  let isSending = false
  onBackPress(() => !isSending)

  async function sending<Result>(work: () => Promise<Result>, text: string): Promise<Result> {
    isSending = true
    try {
      return await withLoading(work, text)
    } finally {
      isSending = false
    }
  }

  return Object.assign(sending, { isOn: () => isSending })
}
