import { play } from './browser'
import { platform } from './system'

const plugin = () => import('@capacitor/privacy-screen')

/** Lets the user take screenshots and record the screen. */
export async function allowCapture(): Promise<void> {
  if (platform === 'web') return play('capture', true)
  const { PrivacyScreen } = await plugin()
  await PrivacyScreen.disable()
}

export async function blockCapture(): Promise<void> {
  if (platform === 'web') return play('capture', false)
  const { PrivacyScreen } = await plugin()
  await PrivacyScreen.enable()
}
