import type { DownloadRecord } from '@/common/api/mine'
import { timeText } from '../time'
import { newId, world } from '../world'

/** Notes a document among a user's downloads. */
export function recordDownload(userId: string, document: Omit<DownloadRecord, 'id' | 'createTime'>): void {
  world.downloads.unshift({ ...document, id: newId(), userId, createTime: timeText() })
}
