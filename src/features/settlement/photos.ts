import { previewImg } from '@/common/common'
import { choosePhoto, shrinkPhoto } from '@/common/photos'

/** px; the small print of a licence still reads, and the upload fits through a weak line. */
const widest = 2400

/** A tap on a photo of a form gives the path of a newly chosen one; where none may be chosen, it shows the photo. */
export async function tapPhoto(shown: string | undefined, mayChoose: boolean): Promise<string | undefined> {
  if (!mayChoose) return void previewImg(shown, false)
  const photo = await choosePhoto()
  return photo && (await shrinkPhoto(photo, 90, widest)).path
}
