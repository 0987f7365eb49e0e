import { chooseImages, compressImage, releaseFile, type PickedFile } from '@/platform/files'
import { showToast } from './dialogs'

/** In MB: a picture above the first is compressed, one above the second refused. */
export const photoLimits = { compressSize: 5, imageSize: 20 }

export const sizeInMb = ({ size }: PickedFile): number => size / 1024 / 1024

/** One photo from the album or the camera; nothing when the user has thought better of it. */
export const choosePhoto = async (): Promise<PickedFile | undefined> =>
  (await chooseImages({ count: 1, sourceType: ['album', 'camera'] }))[0]

/** Where one of the photos is too large, all are let go and the user is told. */
export function refuseTooLarge(photos: PickedFile[], imageSize = photoLimits.imageSize): boolean {
  if (!photos.some((photo) => sizeInMb(photo) > imageSize)) return false
  photos.forEach(({ path }) => releaseFile(path))
  showToast(`图片不能超过${imageSize}MB`)
  return true
}

/** A smaller copy in place of the photo, no wider than the given px; the photo itself where none can be made. */
export async function shrinkPhoto(photo: PickedFile, quality: number, widest?: number): Promise<PickedFile> {
  const copy = await compressImage(photo.path, quality, widest).catch(() => photo)
  if (copy.path !== photo.path) releaseFile(photo.path)
  return copy
}
