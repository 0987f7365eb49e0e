import { addOverlay } from '@/framework'
import { withLoading } from '../dialogs'

/**
 * Covers the screen while a form is on its way, and keeps page and popup: the loading overlay stops fingers, but not the
 * phone's back key, and whoever left could not send again what was refused or lost.
 */
export function useFormSending() {
  let isSending = false

  async function sending<Result>(work: () => Promise<Result>, text: string): Promise<Result> {
    // The back key takes the topmost overlay away, and this one comes back.
    let uncover: () => void
    const cover = () => void (uncover = addOverlay(cover))
    cover()
    isSending = true
    try {
      return await withLoading(work, text)
    } finally {
      isSending = false
      uncover!()
    }
  }

  return Object.assign(sending, { isOn: () => isSending })
}
