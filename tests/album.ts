import type { Phone } from './journey'

const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

/** Picks small pictures of these names from the album, which the picture grid opens unless another way is given. */
export async function pickPictures(phone: Phone, names: string[], open = () => phone.pressNamed('添加图片')) {
  const chooser = phone.page.waitForEvent('filechooser')
  await open()
  await (
    await chooser
  ).setFiles(names.map((name) => ({ name, mimeType: 'image/png', buffer: Buffer.from(dot, 'base64') })))
}
