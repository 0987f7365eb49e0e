import { writeFileSync } from 'node:fs'
import { test, type Phone } from './journey'

const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

/** Gives the paths of files for a chooser: large ones would take it a second for each megabyte as bytes. */
export const onDisk = (...files: { name: string; buffer: Buffer }[]): string[] =>
  files.map(({ name, buffer }) => {
    const path = test.info().outputPath(name)
    writeFileSync(path, buffer)
    return path
  })

/** Picks small pictures of these names from the album, which the picture grid opens unless another way is given. */
export async function pickPictures(phone: Phone, names: string[], open = () => phone.pressNamed('添加图片')) {
  const chooser = phone.page.waitForEvent('filechooser')
  await open()
  await (
    await chooser
  ).setFiles(names.map((name) => ({ name, mimeType: 'image/png', buffer: Buffer.from(dot, 'base64') })))
}

/** On the mine tab: scans the picture of a QR code that holds this text. */
export async function scanCode(phone: Phone, text: string): Promise<void> {
  await phone.pressNamed('扫一扫')
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.press('相册')
  const code = await fetch(`${phone.url}/zembrit/qr.png?${new URLSearchParams({ text })}`)
  await (
    await chooser
  ).setFiles({ name: 'code.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(await code.text()) })
  await phone.dontSee('相册')
}
