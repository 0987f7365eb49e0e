/*
 * Builds a fixed landing page with the logo, a short pitch and a button to the root path. Its
 * style follows the shared one from htmlPage and centres everything on the screen.
 */
import { htmlPage } from './html'

const style = `
  body {
    display: flex;
    min-height: 100vh;
    flex-direction: column;
    align-items: center;
    justify-content: center;
    gap: 14px;
    background: linear-gradient(#DCEAFF, #F5F9FF 50%);
  }
  img { width: 96px }
  .button { max-width: 280px; margin-top: 32px }
`

/** Where shared links lead whoever doesn't have the app. */
export const downloadPage = () =>
  htmlPage(
    '下载 Zembrit',
    `<img src="/static/images/logo.png" alt="">
    <h1>Zembrit</h1>
    <p>题库、课程、对战与答疑<br>陪你备考的每一天</p>
    <a class="button" href="/">立即体验</a>
    <small>手机版请前往应用商店搜索“Zembrit”</small>`,
    style,
  )
