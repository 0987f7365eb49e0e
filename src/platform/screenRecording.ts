import { isRecorded } from './browser'
import { Phone } from './phone'
import { platform } from './system'

/** Whether the screen is recorded or mirrored just now. Android never says so: it blocks capture instead. */
export async function isScreenRecorded(): Promise<boolean> {
  if (platform === 'web') return isRecorded()
  return platform === 'ios' && (await Phone.isCaptured()).isCaptured
}

/** Tells when a recording starts or stops. Gives the function that ends the listening. */
export function onScreenRecording(run: (isRecorded: boolean) => void): () => void {
  if (platform === 'web') {
    const tell = () => run(isRecorded())
    addEventListener('screenrecording', tell)
    return () => removeEventListener('screenrecording', tell)
  }
  const watch = Phone.addListener('captured', ({ isCaptured }) => run(isCaptured))
  return () => void watch.then(({ remove }) => remove())
}
