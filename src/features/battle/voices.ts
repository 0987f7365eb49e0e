import { generalApi } from '@/common/api/general'
import type { RecordedVoice } from '@/features/voice/recording'
import { toast } from '@/framework'
import { releaseFile } from '@/platform/files'

/** Uploads a recording and frees it. Gives its address, or tells the user of the failure. */
export async function uploadVoice({ path }: RecordedVoice, failureText: string): Promise<string | undefined> {
  const reply = await generalApi.uploadFileToAddr({}, path).catch(() => undefined)
  releaseFile(path)
  if (!reply?.obj?.url) toast(failureText)
  return reply?.obj?.url
}
