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

/**
 * An address as the phones' native side can read it. What is encoded already stays as it is. There http: becomes https:,
 * as it does for the page's own pictures, whose rule doesn't reach what is sent natively.
 */
export const encodeAddress = (address: string): string =>
  encodeURI(address)
    .replace(/%25([\da-f]{2})/gi, '%$1')
    .replace(/^http:/i, (scheme) => (location.protocol === 'http:' ? scheme : 'https:'))
