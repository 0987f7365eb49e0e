/** Makes a text safe between tags and inside quotes. */
export const escapeText = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

/**
 * The common look of all pages. htmlPage places it before a page's own style, so an own rule of
 * equal weight wins: the chat page's `padding: 0` replaces the 16px here. The button class carries
 * resets for both links and real buttons, and its line height sets the height of a one-line label.
 */
const style = `
  * { box-sizing: border-box; margin: 0 }
  body {
    padding: 16px;
    background: #F5F9FF;
    color: #293F66;
    font: 15px/1.6 'PingFang SC', 'Noto Sans CJK SC', system-ui, sans-serif;
  }
  section { margin-bottom: 12px; padding: 16px; border-radius: 16px; background: #fff }
  h1 { font-size: 20px }
  h2 { margin-bottom: 12px; font-size: 17px }
  small { color: #59667F; font-size: 12px }
  .button {
    display: block;
    width: 100%;
    border: 0;
    border-radius: 24px;
    background: #478BFF;
    color: #fff;
    font: inherit;
    font-weight: 600;
    line-height: 48px;
    text-align: center;
    text-decoration: none;
  }
`

/** A web page in the look of the app. */
export const htmlPage = (title: string, body: string, ownStyle = '') => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<title>${escapeText(title)}</title>
<link rel="icon" href="/static/images/logo.png">
<style>${style}${ownStyle}</style>
${body}
</html>`
