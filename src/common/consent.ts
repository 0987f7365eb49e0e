import { createApp } from 'vue'
import { closeLaunchScreen } from '@/platform/app'
import { isFirstRun } from '@/platform/browser'
import { platform } from '@/platform/system'
import Consent from './Consent.vue'

const key = 'device.consent'
/** Raised when the terms change so much that users must agree anew. */
const version = '1'

/** On Android's first start nothing runs before the user has agreed; elsewhere this settles at once. */
export async function awaitConsent(): Promise<void> {
  const isAsked = platform === 'android' || isFirstRun()
  if (!isAsked || localStorage.getItem(key) === version) return
  const place = document.body.appendChild(document.createElement('div'))
  await new Promise<void>((resolve) => {
    createApp(Consent, { onAgree: resolve }).mount(place)
    void closeLaunchScreen()
  })
  localStorage.setItem(key, version)
  place.remove()
}
