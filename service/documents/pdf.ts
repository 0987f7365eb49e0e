import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type PDFDocument from 'pdfkit'

export type Document = InstanceType<typeof PDFDocument>

/** A PDF without pages that can write Chinese. The library and the font are large, and only printing needs them. */
export async function open(size: [number, number]): Promise<Document> {
  const { default: PdfDocument } = await import('pdfkit')
  const fonts = join(dirname(createRequire(import.meta.url).resolve('@embedpdf/fonts-sc')), '../fonts')
  const document = new PdfDocument({ size, margin: 0, autoFirstPage: false, bufferPages: true })
  document.registerFont('text', join(fonts, 'NotoSansHans-Regular.otf'))
  return document.font('text')
}

export async function close(document: Document): Promise<Uint8Array> {
  const chunks: Uint8Array[] = []
  document.on('data', (chunk) => chunks.push(chunk))
  const ended = new Promise((resolve) => document.on('end', resolve))
  document.end()
  await ended
  return Buffer.concat(chunks)
}
