import { escapeText, htmlPage } from './html'

const style = `
  body { display: flex; height: 100vh; align-items: center; justify-content: center; padding: 0 }
  iframe { width: 100%; height: 100%; border: 0 }
  img { max-width: 100% }
  section { width: 78%; text-align: center }
`

/** Shows a document whose address the app has sent. */
export function previewPage({ url, name }: Record<string, unknown>): string {
  const title = `${name || '文档'}`
  const address = /^https?:\/\//.test(`${url}`) ? escapeText(`${url}`) : ''
  return htmlPage(title, address ? viewerOf(address, title) : '<small>文档不存在或已被删除</small>', style)
}

function viewerOf(address: string, title: string): string {
  const [, ending] = /\.(\w+)$/.exec(title) ?? /\.(\w+)$/.exec(address) ?? []
  if (/^(png|jpe?g|gif|webp|svg)$/i.test(ending)) return `<img src="${address}" alt="">`
  if (/^(pdf|txt|mp3|mp4)$/i.test(ending)) return `<iframe src="${address}"></iframe>`
  return `<section>
    <img src="/zembrit/icon/page-facing-up.png" alt="">
    <h2>${escapeText(title)}</h2>
    <a class="button" href="${address}" download>下载原文件</a>
  </section>`
}
