import { onScopeDispose, ref } from 'vue'
import { missionApi, type MissionFile } from '@/common/api/mission'
import { documentName } from '@/common/file'
import { previewFile } from '@/features/task/files'
import { toast } from '@/framework'
import { chooseFile, releaseFile } from '@/platform/files'
import { openPickedFile } from '@/platform/transfer'
import { uploadAll } from './uploadAll'

/** A file of the form: one that the submission has already, or one just picked, which has no `id`. */
export interface Attachment extends MissionFile {
  /** Of a picked file, from the start of its upload. */
  percent?: number
  hasFailed?: boolean
}

const largestMb = 200

export function useAttachments() {
  const attachments = ref<Attachment[]>([])
  const removedIds: string[] = []
  const picked = () => attachments.value.filter(({ id }) => !id)

  async function pick(): Promise<void> {
    for (const { path, name, size } of await chooseFile({ count: 10 })) {
      if (size <= largestMb * 1024 * 1024) {
        attachments.value.push({ url: path, originalFilename: name })
      } else {
        releaseFile(path)
        toast(`文件不能超过${largestMb}MB`)
      }
    }
  }

  function open(file: Attachment): void {
    if (file.id) return previewFile(file)
    openPickedFile(file.url, documentName(file.originalFilename ?? '').type).catch(() => toast('文件打开失败~'))
  }

  function remove(place: number): void {
    const [{ id, url }] = attachments.value.splice(place, 1)
    if (id) removedIds.push(id)
    else releaseFile(url)
  }

  /** Sends the picked files to the submission, and gives those that are missing there. */
  const upload = (id: string) =>
    uploadAll(picked(), async (file, moved, signal) => {
      const onProgress = (percent: number) => {
        file.percent = percent
        moved(percent)
      }
      file.percent = 0
      try {
        const orderNum = attachments.value.indexOf(file)
        await missionApi.addMissionPointRecordFile({ id, orderNum }, file.url, { onProgress, signal })
      } catch (error) {
        file.hasFailed = true
        throw error
      }
    })

  onScopeDispose(() => picked().forEach(({ url }) => releaseFile(url)))

  return { attachments, removedIds, pick, open, remove, upload }
}
