import { generalApi } from '@/common/api/general'
import type { DocumentType, LearningDocument } from '@/common/api/materials'
import { userApi } from '@/common/api/user'
import { once, showToast, withLoading } from '@/common/common'
import { downLoadFile, typeOf } from '@/common/file'
import { currentPage, openPage } from '@/framework'

type Listed = Pick<LearningDocument, 'id' | 'name' | 'fileName' | 'isDown'>

interface Opening {
  /** Under this it goes into the list of downloads. Courseware has none. */
  type?: DocumentType
  /** A preview reports how long it is read. */
  isTimed?: boolean
  /** The service has counted the document as fetched. */
  onCounted?: () => unknown
}

/** Fetches the user's own copy of a document and has that noted; then the copy is downloaded, or previewed. */
export const openDocument = once(async (document: Listed, { type, isTimed, onCounted }: Opening) => {
  const { id } = document
  const fileName = document.name || document.fileName
  const isDownload = document.isDown === '1'
  const page = currentPage()

  const url = await withLoading(
    async () => {
      const { obj: url } = await generalApi.getWaterUrl({ id })
      if (url && type) await userApi.addUserDown({ id, type, url })
      return url
    },
    isDownload ? '下载中...' : '打开中...',
  )

  if (!url) return showToast('文件打开失败~')
  if (currentPage() !== page) return
  onCounted?.()
  if (isDownload) await downLoadFile(url, fileName, typeOf(document.fileName))
  else openPage('pages/home/course/priviewFile/priviewFile', { url, fileName, ...(isTimed && { type: '1', id }) })
})
