import { htmlPage } from './html'
import { previewPage } from './preview'
import { reportPage } from './report'

const downloadPage = () =>
  htmlPage(
    '下载 Zembrit',
    `<img src="/static/images/logo.png" alt=""><h1>Zembrit</h1><p>题库、课程、对战与答疑，陪你备考的每一天</p>
    <a class="button" href="/">立即体验</a><small>手机版请前往应用商店搜索“Zembrit”</small>`,
    `body { display: flex; min-height: 100vh; flex-direction: column; align-items: center; justify-content: center; gap: 14px;
      background: linear-gradient(#DCEAFF, #F5F9FF 50%) } img { width: 96px } .button { max-width: 280px; margin-top: 32px }`,
  )

/** The web pages that stand beside the app, most of them shown in its frames: each makes its HTML from its query. */
export const webPages: Record<string, (query: Record<string, unknown>) => string> = {
  '/reportH5': reportPage,
  '/preview': previewPage,
  '/download.html': downloadPage,
}
