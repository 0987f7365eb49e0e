import { refusalText, type ApiReply } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { isRefusal } from '@/common/request'
import { toast } from '@/framework'
import { releaseFile } from '@/platform/files'

/** Uploads a picked or recorded file and frees it. Gives the record with its address, or tells the user why not. */
export async function uploadChosen<Uploaded extends { url: string }>(
  { path }: { path: string },
  upload: (path: string) => Promise<ApiReply<Uploaded>>,
): Promise<Uploaded | undefined> {
  try {
    const reply = await upload(path)
    if (reply.obj?.url) return reply.obj
    toast(refusalText(reply))
  } catch (failure) {
    // A refusal has been shown in the service's own words.
    if (!isRefusal(failure)) toast('网络异常，请稍后再试')
  } finally {
    releaseFile(path)
  }
  return undefined
}

export const addressOf = async (file: { path: string }): Promise<string | undefined> =>
  (await uploadChosen(file, (path) => generalApi.uploadFileToAddr({}, path)))?.url
