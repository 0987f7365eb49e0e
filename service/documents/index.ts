import { close, open } from './pdf'

/*
 * Small PDFs for the seeds. A document's address says all that it holds, so it costs nothing until it is fetched.
 */

const folder = '/files/documents/'

/** The address of a PDF with this title: with lines of its own or the usual study notes, and perhaps a watermark. */
export function smallPdf(title: string, { lines = [], mark = '' }: { lines?: string[]; mark?: string } = {}): string {
  const query = new URLSearchParams([...lines.map((line) => ['line', line]), ...(mark ? [['mark', mark]] : [])])
  return `${folder}${encodeURIComponent(title.replace(/\.pdf$/i, ''))}.pdf${query.size ? `?${query}` : ''}`
}

const usualLines = [
  '一、学习目标：掌握本部分的基本概念，能独立完成典型例题。',
  '二、知识梳理：先看定义与适用条件，再看常见变形，最后对比易混点。',
  '三、典型例题：先写思路再写答案，卡住的那一步单独记下来。',
  '四、课后练习：当天完成，错题三天后再做一遍。',
]

export interface SmallPdf {
  title: string
  lines: string[]
  mark: string
}

/** What the document at an address holds; nothing for the address of any other file. */
export function smallPdfAt(address: string): SmallPdf | undefined {
  if (!URL.canParse(address)) return undefined
  const { pathname, searchParams } = new URL(address)
  if (!pathname.startsWith(folder)) return undefined
  const lines = searchParams.getAll('line')
  return {
    title: decodeURIComponent(pathname.slice(folder.length)).replace(/\.pdf$/, ''),
    lines: lines.length ? lines : usualLines,
    mark: searchParams.get('mark') ?? '',
  }
}

export async function printSmallPdf({ title, lines, mark }: SmallPdf): Promise<Uint8Array> {
  const document = await open([595, 842])
  document.addPage({ size: [595, 842], margin: 56 })
  document.save().rotate(-30, { origin: [298, 421] })
  document.fontSize(48).fillColor('#E3EAF5').text(mark, 56, 390, { align: 'center' }).restore()
  document.fontSize(20).fillColor('#293F66').text(title, 56, 72, { align: 'center' }).moveDown()
  for (const line of lines) document.fontSize(12).text(line, { lineGap: 4, paragraphGap: 10 })
  return close(document)
}
