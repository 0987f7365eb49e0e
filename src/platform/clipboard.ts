import { play } from './browser'
import { platform } from './system'

export async function writeClipboard(text: string): Promise<void> {
  if (platform !== 'web') {
    const { Clipboard } = await import('@capacitor/clipboard')
    return Clipboard.write({ string: text })
  }
  play('writeClipboard', text)
  await navigator.clipboard.writeText(text)
}

export async function readClipboard(): Promise<string> {
  if (platform === 'web') return navigator.clipboard.readText()
  const { Clipboard } = await import('@capacitor/clipboard')
  return (await Clipboard.read()).value
}
