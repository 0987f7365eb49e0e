import { play } from './browser'
import { platform } from './system'

// A browser asks its user before a page reads the clipboard; the app only looks at what it wrote itself.
let written = ''

export async function writeClipboard(text: string): Promise<void> {
  if (platform !== 'web') {
    const { Clipboard } = await import('@capacitor/clipboard')
    return Clipboard.write({ string: text })
  }
  play('writeClipboard', text)
  await navigator.clipboard.writeText(text)
  written = text
}

export async function readClipboard(): Promise<string> {
  if (platform === 'web') return written
  const { Clipboard } = await import('@capacitor/clipboard')
  return (await Clipboard.read()).value
}
