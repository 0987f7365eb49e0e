/*
 * Renders the live room as one HTML page from nothing but the query of its address. The signature
 * and its age are checked first, and then the channel is looked up; without a lesson the page
 * shows a refusal in place of the room. In the browser the page's script passes button presses and
 * the end of a trial to the parent window as messages. The server keeps one trace of a visit, the
 * used trial in world, which lineWatch reports later.
 */
import { createHash } from 'node:crypto'
import { config } from '../general/handlers'
import { escapeText, htmlPage } from '../pages/html'
import { world } from '../world'
import { lessonByChannel } from './access'
import { pair } from './seeds'

const style = `
  body { display: flex; height: 100vh; flex-direction: column; padding: 0; background: #0D1117; color: #F5F5F5 }
  header { display: flex; align-items: center; box-sizing: content-box }
  h1 { flex: 1; overflow: hidden; font-size: 17px; text-align: center; text-overflow: ellipsis; white-space: nowrap }
  button { height: 44px; padding: 0 16px; border: 0; background: none; color: inherit; font: inherit }
  figure { position: relative; padding: 44px 20px; background: #17352E; font: 4.4vw/2.2 serif }
  figure b { position: absolute; right: 12px; top: 10px; padding: 0 10px; border-radius: 12px; background: #F23F3F; font: 12px/24px sans-serif }
  ul { flex: 1; padding: 12px 16px; overflow: auto; list-style: none; font-size: 14px }
  li { width: fit-content; margin-bottom: 8px; padding: 4px 12px; border-radius: 14px; background: #161D29 }
  li i { color: #8FB8FF; font-style: normal }
  footer { display: flex; gap: 12px; padding: 12px 16px 24px }
  footer button { flex: 1; border-radius: 22px; background: #232C3B }
`

const talk = [
  ['苏老师', '同学们晚上好，先看黑板上这道题'],
  ['周知夏', '老师，这里可以直接用等价无穷小吗？'],
  ['苏老师', '乘除可以，加减要小心，我们一步一步来'],
  ['陈一鸣', '懂了！'],
]

/** Speaks to the app; a trial counts its seconds down and then says that it is over. */
const script = `
  const query = new URLSearchParams(location.search)
  const tell = (type, more) => parent.postMessage({ type, channelId: query.get('channelId'), ...more }, '*')
  let left = Number(query.get('watchTime'))
  const tick = () => {
    document.querySelector('figure b').textContent = '试看剩余 ' + left + ' 秒'
    if (left-- > 0) setTimeout(tick, 1000)
    else tell('navigateBack')
  }
  if (left) tick()
`

/** ms for which a signature is valid. */
const validity = 3 * 60_000

/** The live page of the operator's web site. It shows a lesson only for an address that the key has just signed. */
export function livePage(query: Record<string, unknown>): string {
  const { channelId = '', userid, ts, sign, watchTime, navTitle = '' } = query as Record<string, string | undefined>
  // Whoever signs the address must join the key, the user id, the key again and the time in
  // exactly this order.
  const expected = createHash('md5').update(`${config.polyv}${userid}${config.polyv}${ts}`).digest('hex')
  // The time is in milliseconds and may differ from the clock by less than three minutes either
  // way. A ts that is not a number gives NaN, which fails the comparison.
  const isValid = sign === expected && Math.abs(Date.now() - Number(ts)) < validity
  // An unknown channel ends in the same refusal text as a wrong signature.
  const lesson = isValid ? lessonByChannel(channelId) : undefined
  // The trial is spent once the page is rendered, not when its countdown ends.
  if (lesson && watchTime) world.usedTrials.add(pair(userid!, lesson.id))

  // The custom bar's height includes the status bar. The header's box excludes padding from its
  // height, so 80 and 30 become 50 of height plus 30 of padding, again 80 in all.
  const top = Number(query.statusbar) || 0
  const bar = `<header style="height: ${(Number(query.custombar) || 45) - top}px; padding-top: ${top}px">
    <button onclick="tell('backTo')">返回</button><h1>${escapeText(navTitle)}</h1><button onclick="tell('share')">分享</button>
  </header>`
  // The flag becomes a bare key in inline script, so it must be a plain identifier.
  const button = (text: string, flag: string) =>
    `<button onclick="tell('navigateTo', { ${flag}: true })">${text}</button>`
  const room = `<figure><b>直播中</b>例 1　求 lim (sin x − x) / x³，x → 0<br>解　sin x = x − x³/6 + o(x³)<br>原式 = −1/6</figure>
    <ul>${talk.map(([name, text]) => `<li><i>${name}：</i>${text}</li>`).join('')}</ul>
    <footer>
      ${query.isCourse === '1' ? button('课件资料', 'isClickWare') : ''}
      ${query.showViewCourseBtn === '1' ? button('查看课程', 'isClickCourse') : ''}
    </footer>`
  // The script goes last because a countdown starts at once and writes into the figure, which must
  // exist by then.
  return htmlPage(
    '直播间',
    `${bar}${lesson ? room : '<ul><li>签名无效，无法进入直播间</li></ul>'}<script>${script}</script>`,
    style,
  )
}
