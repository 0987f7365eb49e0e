/*
 * Keeps uploaded files in the world's map under a fresh address and serves them again, whole or by
 * byte range. Small PDFs are printed when asked for instead of being looked up.
 */
import { printSmallPdf, smallPdfAt } from '../documents'
import { newId, world } from '../world'

/** A file that the app has sent, under the address where it can be had again. */
export interface KeptFile {
  url: string
  name: string
  type: string
  size: number
}

export async function keepFile(file: File): Promise<KeptFile> {
  // The name is encoded because serveFile looks the file up by a request's pathname, which is
  // still percent-encoded there.
  const url = `/files/${newId()}/${encodeURIComponent(file.name)}`
  const type = file.type || 'application/octet-stream'
  world.files.set(url, { type, content: new Uint8Array(await file.arrayBuffer()) })
  return { url, name: file.name, type, size: file.size }
}

export async function serveFile(path: string, request: Request): Promise<Response> {
  const pdf = smallPdfAt(request.url)
  const file = pdf ? { type: 'application/pdf', content: await printSmallPdf(pdf) } : world.files.get(path)
  return file
    ? respondWith(file.content, { 'content-type': file.type }, request)
    : new Response('Gone', { status: 404 })
}

/** The whole content, or the part that a player or a download asks for. */
export function respondWith(content: Uint8Array, headers: Record<string, string>, request: Request): Response {
  const size = content.length
  // Several ranges at once, or another unit, don't match and get the whole content with status
  // 200.
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(request.headers.get('range') ?? '') ?? []
  if (!from && !to) return new Response(content as BodyInit, { headers: { ...headers, 'accept-ranges': 'bytes' } })

  // Without a start the number counts from the end: "-2" of 10 bytes starts at 8, "-99" at 0.
  const start = from ? Number(from) : Math.max(size - Number(to), 0)
  const end = from && to ? Math.min(Number(to) + 1, size) : size
  // A start at or past the end has nothing to send: "10-" of 10 bytes.
  if (start >= end) return new Response(null, { status: 416, headers: { 'content-range': `bytes */${size}` } })
  return new Response(content.subarray(start, end) as BodyInit, {
    status: 206,
    headers: { ...headers, 'accept-ranges': 'bytes', 'content-range': `bytes ${start}-${end - 1}/${size}` },
  })
}
