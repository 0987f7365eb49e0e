import { escapeText, htmlPage } from './html'

const style = `
  body { padding: 0; height: 100vh; display: flex; flex-direction: column; align-items: center; justify-content: center }
  iframe { flex: 1; width: 100%; border: 0 } img { max-width: 100% } section { text-align: center; width: 78% }`

/** Shows a document whose address the app has sent. */
export function previewPage({ url, name }: Record<string, unknown>): string {
  const title = `${name || '文档'}`
  const address = /^https?:\/\//.test(`${url}`) ? escapeText(`${url}`) : ''
  const ending = /\.(\w+)$/.exec(title)?.[1] ?? /\.(\w+)(\?|$)/.exec(address)?.[1] ?? ''
  if (address && /^(png|jpe?g|gif|webp|svg)$/i.test(ending)) return htmlPage(title, `<img src="${address}" alt="">`, style)
  if (address && /^(pdf|txt|mp3|mp4)$/i.test(ending)) return htmlPage(title, `<iframe src="${address}"></iframe>`, style)
  return htmlPage(
    title,
    `<section><img src="/zembrit/icon/page-facing-up.png" alt=""><h2>${escapeText(title)}</h2>
      ${address ? `<a class="button" href="${address}" download>下载原文件</a>` : '<small>文档不存在或已被删除</small>'}</section>`,
    style,
  )
}
