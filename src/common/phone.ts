import { showActionSheet, toast } from '@/framework'
import { createAudio, type AudioPlayer } from '@/platform/audio'
import { writeClipboard } from '@/platform/clipboard'
import { saveImageToAlbum } from '@/platform/files'
import { store } from './store'

export { callPhone } from '@/platform/device'

/** The plain text of an HTML fragment. */
export function readHtml(html: string): string {
  return html
    .replace(/<!--[\s\S]*?-->/g, '')
    .replace(/<script[\s\S]*?<\/script>/gi, '')
    .replace(/<style[\s\S]*?\/style>/g, '')
    .replace(/<textarea[\s\S]*?\/>/g, '')
    .replace(/<input[\s\S]*?\/>/g, '')
    .replace(/&[^;]*;/g, '')
    .replace(/<[^>]*(?=>)/g, '')
    .replace(/>/g, ' ')
    .replace(/\s+/g, ' ')
}

export async function copyCommonText(text: string, done = '复制成功~'): Promise<void> {
  try {
    await writeClipboard(text)
    toast(done)
  } catch (error) {
    console.warn('Nothing was copied', error)
  }
}

export const copyText = (html: string): Promise<void> => copyCommonText(readHtml(html))

/** Whether the signed-in member of staff holds a permission code. */
export function hasPermission(code: string): boolean {
  try {
    const permissions = store.get('permissions')
    return Array.isArray(permissions) && permissions.includes(code)
  } catch (error) {
    console.warn('权限检查失败:', error)
    return false
  }
}

async function saveImage(address: string): Promise<void> {
  if ((await showActionSheet(['保存图片到本地'])) === undefined) return
  try {
    await saveImageToAlbum(address)
    toast('已存至系统相册', { icon: 'success' })
  } catch {
    toast('保存失败', { icon: 'error' })
  }
}

async function preview(images: string[], startPosition: number, canSave = true): Promise<void> {
  const { previewImages } = await import('./preview')
  previewImages(images, startPosition, canSave ? saveImage : undefined)
}

/** Shows one picture full screen; a long press saves it, unless it may only be looked at. */
export const previewImg = (address: string, canSave = true): Promise<void> => preview([address], 0, canSave)

type Picture = { img?: string; url?: string; imgUrl?: string }

/** Shows the pictures of some records, beginning with the one at the index. */
export const previewImg2 = (pictures: Picture[], index: number): Promise<void> =>
  preview(
    pictures.map(({ img, url, imgUrl }) => img || url || imgUrl || ''),
    index,
  )

let player: AudioPlayer | undefined

export function stopAudio(): void {
  player?.destroy()
  player = undefined
}

/** Plays on the one shared player, in place of what it played before. */
export function playAudio({ url }: { url?: string }, loop = false): void {
  stopAudio()
  if (!url) return
  player = createAudio(url, { loop })
  player.play()
}
