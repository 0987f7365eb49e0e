import { showActionSheet, toast } from '@/framework'
import { saveImageToAlbum } from '@/platform/files'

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
  if (!images[startPosition]) return
  const { previewImages } = await import('./preview')
  previewImages(images, startPosition, canSave ? saveImage : undefined)
}

/** Shows a picture, where there is one, full screen; a long press saves it, unless it may only be looked at. */
export const previewImg = (address = '', canSave = true): Promise<void> => preview([address], 0, canSave)

type Picture = { img?: string; url?: string; imgUrl?: string }

/** Shows the pictures of some records, beginning with the one at the index. */
export const previewImg2 = (pictures: Picture[], index: number): Promise<void> =>
  preview(
    pictures.map(({ img, url, imgUrl }) => img || url || imgUrl || ''),
    index,
  )
