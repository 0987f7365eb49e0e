import { play } from './browser'
import { addFile, readFile, releaseFile, saveFromBrowser } from './files'
import { encodeAddress } from './links'
import { copyToCache, writeNativeFile } from './nativeFile'
import { exchangeOnPhone } from './nativeStream'
import { platform } from './system'

interface Transfer {
  url: string
  headers: Record<string, string>
  /** The ms without any movement after which it is given up. */
  timeout: number
  /** Is told the percentage, 0 to 100. */
  onProgress?: (percent: number) => void
  /** Breaks it off. */
  signal?: AbortSignal
}

interface Upload extends Transfer {
  fields: Record<string, string>
  filePath: string
  fileName?: string
}

interface Reply {
  status: number
  response: Blob
}

/** A browser runs six transfers at a time. Those that wait for their turn stay alive while any other moves. */
const waiting = new Set<() => void>()

function send(method: 'GET' | 'POST', transfer: Transfer, body?: Blob): Promise<Reply> {
  const { url, headers, timeout, onProgress, signal } = transfer
  return new Promise((resolve, reject) => {
    if (signal?.aborted) return reject(new Error('Broken off'))
    const request = new XMLHttpRequest()
    request.open(method, encodeAddress(url))
    let silence: ReturnType<typeof setTimeout>
    const keepAlive = () => {
      clearTimeout(silence)
      silence = setTimeout(() => request.abort(), timeout)
    }
    request.responseType = 'blob'
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
    const progress = body ? request.upload : request
    progress.onprogress = ({ lengthComputable, loaded, total }) => {
      waiting.forEach((keep) => keep())
      waiting.delete(keepAlive)
      keepAlive()
      if (lengthComputable) onProgress?.(Math.round((loaded / total) * 100))
    }
    request.onload = () => resolve(request)
    request.onerror = () => reject(new Error('No reply'))
    request.onabort = () => reject(new Error(signal?.aborted ? 'Broken off' : `Nothing has moved for ${timeout} ms`))
    signal?.addEventListener('abort', () => request.abort())
    request.onloadend = () => {
      clearTimeout(silence)
      waiting.delete(keepAlive)
    }
    waiting.add(keepAlive)
    keepAlive()
    request.send(body)
  })
}

async function sendFromPhone(method: 'GET' | 'POST', transfer: Transfer, body?: Blob): Promise<Reply> {
  const { onProgress, ...request } = transfer
  const pieces: BlobPart[] = []
  let status = 0
  let total = 0
  let loaded = 0
  await exchangeOnPhone({
    ...request,
    method,
    body,
    onSent: onProgress,
    onStatus(code, length = 0) {
      status = code
      total = length
    },
    onBytes(bytes) {
      pieces.push(bytes)
      loaded += bytes.length
      if (!body && total > 0) onProgress?.(Math.min(100, Math.round((loaded / total) * 100)))
    },
  })
  return { status, response: new Blob(pieces) }
}

/** A form with a file, written out. */
export function writeMultipart(fields: Record<string, string>, file: Blob, fileName: string) {
  const boundary = `zembrit-${Math.random().toString(36).slice(2)}${Math.random().toString(36).slice(2)}`
  const quote = (name: string) => name.replace(/\r?\n|\r/g, '%0D%0A').replaceAll('"', '%22')
  const head = (name: string) => `--${boundary}\r\nContent-Disposition: form-data; name="${quote(name)}"`
  const body = new Blob([
    ...Object.entries(fields).map(([name, value]) => `${head(name)}\r\n\r\n${value}\r\n`),
    `${head('file')}; filename="${quote(fileName)}"\r\nContent-Type: ${file.type || 'application/octet-stream'}\r\n\r\n`,
    file,
    `\r\n--${boundary}--\r\n`,
  ])
  return { body, type: `multipart/form-data; boundary=${boundary}` }
}

/** Sends a file, as the part named "file", with form fields. Gives the reply's text whatever its status. */
export async function uploadMultipart({ fields, filePath, fileName, ...transfer }: Upload): Promise<string> {
  const file = await readFile(filePath)
  const { body, type } = writeMultipart(fields, file, fileName ?? file.name)
  // The content type goes with the boundary, which only the writer of the body knows.
  const others = Object.entries(transfer.headers).filter(([header]) => header.toLowerCase() !== 'content-type')
  const headers = { ...Object.fromEntries(others), 'Content-Type': type }
  const { response } = await (platform === 'web' ? send : sendFromPhone)('POST', { ...transfer, headers }, body)
  return response.text()
}

export async function download(transfer: Transfer): Promise<{ status: number; tempPath: string }> {
  const { status, response } = await (platform === 'ios' ? sendFromPhone : send)('GET', transfer)
  if (status !== 200) return { status, tempPath: '' }
  return { status, tempPath: addFile(new File([response], 'download', { type: response.type })).path }
}

/** Moves a downloaded file into the app's own storage. */
export async function keepFile(tempPath: string, name: string): Promise<string> {
  const bytes = await readFile(tempPath)
  releaseFile(tempPath)
  if (platform === 'web') return addFile(new File([bytes], name, { type: bytes.type })).path
  return writeNativeFile(bytes, platform === 'android' ? `${Date.now()}/${name}` : name, 'DATA')
}

// Android finds no type by itself where a name holds Chinese.
const documentTypes: Record<string, string> = {
  pdf: 'application/pdf',
  doc: 'application/msword',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xls: 'application/vnd.ms-excel',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  ppt: 'application/vnd.ms-powerpoint',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  txt: 'text/plain',
  zip: 'application/zip',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
}

/** Opens a picked file, which the system's viewer can read only as a copy. */
export async function openPickedFile(path: string, fileType: string): Promise<void> {
  await openDocument(platform === 'web' ? path : await copyToCache(await readFile(path)), fileType)
}

/** Opens a kept file in the system's viewer, which can also share it. A browser saves the file. */
export async function openDocument(path: string, fileType: string): Promise<void> {
  if (platform === 'web') {
    play('openDocument', fileType)
    return saveFromBrowser(await readFile(path))
  }
  const { FileOpener } = await import('@capacitor-community/file-opener')
  await FileOpener.open({ filePath: path, contentType: documentTypes[fileType.toLowerCase()] })
}
