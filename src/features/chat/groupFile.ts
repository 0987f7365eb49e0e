import { withLoading } from '@/common/common'
import { documentName } from '@/common/file'
import { toast } from '@/framework'
import { download, keepFile, openDocument } from '@/platform/transfer'

/** A file of a group is fetched without the sign-in, kept, and opened. */
export async function downloadGroupFile(url: string, fileName = ''): Promise<void> {
  const { name, type } = documentName(fileName)
  let failure = '下载文件失败'
  try {
    // An empty address would fetch the app itself.
    if (!url) throw new Error('No address')
    const { status, tempPath } = await withLoading(() => download({ url, headers: {}, timeout: 60000 }))
    if (status !== 200) return
    failure = '保存文件失败'
    const kept = await keepFile(tempPath, name)
    toast('文件已保存', { icon: 'success' })
    failure = '无法打开此类型文件'
    await openDocument(kept, type)
  } catch (error) {
    console.warn(failure, error)
    toast(failure)
  }
}
