import { toast } from '@/framework'
import { writeClipboard } from '@/platform/clipboard'

export const copyText = (text: string): Promise<void> =>
  writeClipboard(text).then(
    () => toast('内容已复制'),
    (error) => console.warn('Nothing was copied', error),
  )
