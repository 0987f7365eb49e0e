import { play } from './browser'
import { platform } from './system'

/** Opens a web page outside the app. Any other link could start an app or run a script, and gives false. */
export function openInBrowser(link: string): boolean {
  const address = link.trim()
  if (!/^https?:\/\//i.test(address)) return false
  if (platform === 'web') play('openLink', address)
  window.open(address, '_blank', 'noopener')
  return true
}
