import { play } from './browser'
import { platform } from './system'

const plugin = () => import('@capacitor/privacy-screen')

let holders = 0

/**
 * Lets the user take screenshots and record the screen, unless someone holds it blocked. Nothing depends on it, so a
 * failure is only logged.
 */
export async function allowCapture(): Promise<void> {
  if (holders) return
  try {
    if (platform === 'web') play('capture', true)
    else await (await plugin()).PrivacyScreen.disable()
    console.info('截屏录屏功能已启用')
  } catch (error) {
    console.info('启用截屏录屏功能失败', error)
  }
}

async function blockCapture(): Promise<void> {
  try {
    if (platform === 'web') play('capture', false)
    else await (await plugin()).PrivacyScreen.enable()
  } catch (error) {
    console.info('禁用截屏录屏功能失败', error)
  }
}

/** Blocks screenshots and recordings until the last holder has let go. Gives the function that lets go. */
export function holdCapture(): () => void {
  holders++
  void blockCapture()
  return () => {
    holders--
    void allowCapture()
  }
}
