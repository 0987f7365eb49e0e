/*
 * Builds a Word file by hand: a few XML parts packed into a ZIP archive in memory. printWord turns
 * the title, the mark and the lines into escaped paragraphs, and zip lays out the parts, then the
 * index of them, then the closing record.
 */
import { crc32 } from 'node:zlib'
import { escapeText } from '../pages/html'
import type { SmallPdf } from './index'

/** Little-endian numbers, each of the given number of bytes. */
const numbers = (size: 2 | 4, ...values: number[]) =>
  Buffer.from((size === 2 ? Uint16Array : Uint32Array).from(values).buffer)

/** A ZIP archive without compression. */
function zip(files: Record<string, string>): Buffer {
  let body = Buffer.alloc(0)
  let index = Buffer.alloc(0)
  for (const [path, text] of Object.entries(files)) {
    const [name, content] = [Buffer.from(path), Buffer.from(text)]
    // These fields stand in the same order in a file's own header and in its index entry, so both
    // share them. The content is stored as it is, hence the same size twice. Lengths are taken
    // from buffers because the format counts bytes, not characters.
    const about = [
      numbers(2, 20, 0, 0, 0, 33),
      numbers(4, crc32(content), content.length, content.length),
      numbers(2, name.length, 0),
    ]
    // The index entry must be made before the body grows, as body.length is still the offset where
    // this file's header starts. The first file gets 0; the second gets 30 header bytes plus the
    // first one's name and content.
    index = Buffer.concat([
      index,
      numbers(4, 0x02014b50),
      numbers(2, 20),
      ...about,
      numbers(2, 0, 0, 0),
      numbers(4, 0, body.length),
      name,
    ])
    body = Buffer.concat([body, numbers(4, 0x04034b50), ...about, name, content])
  }
  const count = Object.keys(files).length
  // Tells a reader how many entries there are, how long the index is and where it starts, which is
  // right after the body.
  const end = [
    numbers(4, 0x06054b50),
    numbers(2, 0, 0, count, count),
    numbers(4, index.length, body.length),
    numbers(2, 0),
  ]
  return Buffer.concat([body, index, ...end])
}

const schemas = 'http://schemas.openxmlformats.org'
export const wordType = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'

const paragraph = (text: string, style = '') =>
  `<w:p><w:r><w:rPr>${style}</w:rPr><w:t xml:space="preserve">${escapeText(text)}</w:t></w:r></w:p>`

/** The same small document as a Word file. Its watermark is a pale line under the title. */
export function printWord({ title, lines, mark }: SmallPdf): Uint8Array {
  // Word counts font sizes in half points, so 36 is 18 points. An empty mark leaves an empty
  // paragraph.
  const head = paragraph(title, '<w:b/><w:sz w:val="36"/>') + paragraph(mark, '<w:color w:val="B8C2D4"/>')
  // The part names must agree with the path in the content types and with the relationship's
  // target, or Word cannot find the text.
  return zip({
    '[Content_Types].xml': `<Types xmlns="${schemas}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Override PartName="/word/document.xml" ContentType="${wordType}.main+xml"/></Types>`,
    '_rels/.rels': `<Relationships xmlns="${schemas}/package/2006/relationships"><Relationship Id="text" Type="${schemas}/officeDocument/2006/relationships/officeDocument" Target="word/document.xml"/></Relationships>`,
    'word/document.xml': `<w:document xmlns:w="${schemas}/wordprocessingml/2006/main"><w:body>${head}${lines.map((line) => paragraph(line)).join('')}</w:body></w:document>`,
  })
}
