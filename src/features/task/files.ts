import type { MissionFile, MissionPointRecord } from '@/common/api/mission'
import { STAFFHEADURL } from '@/common/appConfig'
import { openPage } from '@/framework'

/** The address of someone's picture, which may come as a path within the back office. */
export const showHead = (head: string): string => (/https?:\/\//.test(head) ? head : STAFFHEADURL + head)

export const isImageFile = ({ originalFilename = '' }: MissionFile): boolean =>
  /\.(jpe?g|png|gif|bmp|webp)$/i.test(originalFilename)

export const picturesOf = ({ imgList, fileList }: MissionPointRecord): MissionFile[] => [
  ...(imgList ?? []),
  ...(fileList ?? []).filter(isImageFile),
]

export function previewFile({ url, originalFilename, fileName }: MissionFile): void {
  openPage('pages/task/common/priviewFile/priviewFile', { url, fileName: originalFilename || fileName })
}
