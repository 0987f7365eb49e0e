import { play } from './browser'
import { platform } from './system'

const plugin = () => import('@capacitor/privacy-screen')

/** Lets the user take screenshots and record the screen. Nothing depends on it, so a failure is only logged. */
export async function allowCapture(): Promise<void> {
  try {
    if (platform === 'web') play('capture', true)
    else await (await plugin()).PrivacyScreen.disable()
    console.info('截屏录屏功能已启用')
  } catch (error) {
    console.info('启用截屏录屏功能失败', error)
  }
}

export async function blockCapture(): Promise<void> {
  if (platform === 'web') return play('capture', false)
  const { PrivacyScreen } = await plugin()
  await PrivacyScreen.enable()
}
