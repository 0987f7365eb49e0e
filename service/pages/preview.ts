/*
 * Turns a document's address into a page that a phone's web view can show. The service's own PDFs
 * are looked up first and drawn as HTML with a faint mark across them. Other web addresses go into
 * an image, a frame or a download card, chosen by file ending, and what is left gets a "not found"
 * text.
 */
import { smallPdfAt, type SmallPdf } from '../documents'
import { escapeText, htmlPage } from './html'

const style = `
  body { display: flex; height: 100vh; align-items: center; justify-content: center; padding: 0 }
  iframe { width: 100%; height: 100%; border: 0 }
  img { max-width: 100% }
  section { width: 78%; text-align: center }
`

const sheetStyle = `
  section { position: relative; min-height: calc(100vh - 44px); padding: 32px 24px; border-radius: 4px; overflow: hidden }
  h1 { margin-bottom: 24px; text-align: center }
  p { margin-bottom: 16px }
  b { position: absolute; left: 0; top: 45%; width: 100%; font-size: 32px; text-align: center; opacity: .08; transform: rotate(-30deg) }
`

/** A phone's web view can't show a PDF, so the service's own documents are drawn as a sheet of paper. */
function sheetOf({ title, lines, mark }: SmallPdf): string {
  const text = lines.map((line) => `<p>${escapeText(line)}</p>`).join('')
  return htmlPage(
    title,
    `<section><h1>${escapeText(title)}</h1>${text}<b>${escapeText(mark)}</b></section>`,
    sheetStyle,
  )
}

/** Shows a document whose address the app has sent. */
export function previewPage({ url, name }: Record<string, unknown>): string {
  const pdf = smallPdfAt(`${url}`)
  if (pdf) return sheetOf(pdf)
  const title = `${name || '文档'}`
  const address = /^https?:\/\//.test(`${url}`) ? escapeText(`${url}`) : ''
  return htmlPage(title, address ? viewerOf(address, title) : '<small>文档不存在或已被删除</small>', style)
}

function viewerOf(address: string, title: string): string {
  // The ending in the title wins over the one in the address. "notes.pdf" gives "pdf" and a frame;
  // with no ending in either, neither list matches and the download card is shown.
  const [, ending] = /\.(\w+)$/.exec(title) ?? /\.(\w+)$/.exec(address) ?? []
  if (/^(png|jpe?g|gif|webp|svg)$/i.test(ending)) return `<img src="${address}" alt="">`
  if (/^(pdf|txt|mp3|mp4)$/i.test(ending)) return `<iframe src="${address}"></iframe>`
  return `<section>
    <img src="/zembrit/icon/page-facing-up.png" alt="">
    <h2>${escapeText(title)}</h2>
    <a class="button" href="${address}" download>下载原文件</a>
  </section>`
}
