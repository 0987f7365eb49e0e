import { hideLoading, showLoading, toast } from '@/framework'
import { download, keepFile, openDocument, uploadMultipart } from '@/platform/transfer'
import { isDone, refusalText, type AnyCall, type ApiReply, type FileArgument, type UploadOptions } from './api/call'
import { APPBASEURL, APPIMGBASEURL, baseUrl, TESTAPPBASEURL, WEBROOT } from './appConfig'
import { withoutDirections } from './formats'
import { readReply } from './received'
import { CallFailure, signInHeaders, textFields } from './request'

const timeout = 60000

const pathOf = (file: FileArgument): string =>
  typeof file === 'string' ? file : (file.path ?? file.tempFilePath ?? '')

/** Sends one file with its form fields. An upload never signs the user out. */
export async function uploadFile(
  { path }: AnyCall,
  fields: object,
  file: FileArgument,
  options: UploadOptions = {},
): Promise<ApiReply> {
  let reply: ApiReply
  try {
    const body = await uploadMultipart({
      url: `${baseUrl.replace(/\/$/, '')}${path}?newDate=${Date.now()}`,
      fields: textFields(fields),
      filePath: pathOf(file),
      headers: signInHeaders(),
      timeout,
      ...options,
    })
    reply = readReply(body)
  } catch (error) {
    console.warn('文件上传失败：', path, error)
    throw new CallFailure(`${path} did not come through`, undefined, error instanceof SyntaxError)
  }
  if (Number(reply.code || 0) !== 0 || !isDone(reply)) {
    toast(refusalText(reply), { duration: 2000 })
    throw new CallFailure(`${path} was refused`, reply)
  }
  return reply
}

const ownHosts = new Set([APPBASEURL, TESTAPPBASEURL, APPIMGBASEURL, WEBROOT].map((address) => new URL(address).host))

/** Any address may stand in a message of another user: only the service's own hosts learn who is signed in. */
function headersFor(address: string): Record<string, string> {
  return ownHosts.has(new URL(address, location.href).host) ? signInHeaders() : {}
}

/**
 * What stands behind the last point of a name, if that is Latin letters and digits with a letter among them:
 * "2024.5月考" and "Unit 3.2" have no type.
 */
export const typeOf = (name: string): string | undefined => /[^./]\.(\d*[a-z][a-z\d]*)$/i.exec(name)?.[1]

/** One file name with its type, whatever the given text holds: "2023/2024期末" is "2023_2024期末.pdf". */
export function documentName(name: string, usualType = 'pdf'): { name: string; type: string } {
  const clean = withoutDirections(name)
    .replace(/[/\\:*?"<>|\u0000-\u001f]/g, '_')
    .trim()
  if (!clean || /^\.+$/.test(clean)) return { name: `document.${usualType}`, type: usualType }
  const type = typeOf(clean)
  return type ? { name: clean, type } : { name: `${clean}.${usualType}`, type: usualType }
}

/** Fetches a document, keeps it on the phone under its name and opens it. A title gets the type of the address. */
export async function downLoadFile(address: string, givenName = '', usualType = 'pdf'): Promise<void> {
  const fail = (text: string, error: unknown, icon?: 'error') => {
    console.warn(text, error)
    hideLoading()
    toast(text, { duration: 500, icon })
  }
  showLoading()
  try {
    // An empty address would fetch the app itself.
    if (!address) throw new Error('No address')
    const { status, tempPath } = await download({ url: address, headers: headersFor(address), timeout })
    if (status !== 200) return
    const { name, type } = documentName(givenName, typeOf(new URL(address, location.href).pathname) ?? usualType)
    let kept: string
    try {
      kept = await keepFile(tempPath, name)
    } catch (error) {
      return fail('文件保存失败~', error)
    }
    hideLoading()
    await openDocument(kept, type).catch((error) => fail('文件打开失败~', error, 'error'))
  } catch (error) {
    fail('文件下载失败~', error, 'error')
  } finally {
    hideLoading()
  }
}

/** For a PDF that the app has asked for, whatever its name ends in: "联考 Vol.II". */
export const downLoadPdf = (address: string, name: string): Promise<void> =>
  downLoadFile(address, /\.pdf$/i.test(name) ? name : `${name || 'document'}.pdf`)

export const downLoadFileWord = (address: string, name = ''): Promise<void> => downLoadFile(address, name, 'docx')
