/*
 * Builds a complete chat page whose replies come from its own script, without a request to the
 * server. The markup gives the greeting and the form, the script adds paragraphs to the talk, and
 * the style tells the two speakers apart.
 */
import { htmlPage } from './html'

/**
 * Sides go by position: the greeting is paragraph 1, so the user's lines are even and the replies
 * odd. This holds because say is called with a pair each time.
 */
const style = `
  body { display: flex; flex-direction: column; height: 100vh; padding: 0 }
  main { flex: 1; display: flex; flex-direction: column; gap: 12px; padding: 16px; overflow-y: auto }
  p { align-self: flex-start; max-width: 80%; padding: 10px 14px; border-radius: 16px; background: #fff; overflow-wrap: anywhere }
  p:nth-child(even) { align-self: flex-end; background: #478BFF; color: #fff }
  form { display: flex; gap: 8px; padding: 10px 12px; background: #fff }
  input, button { height: 40px; padding: 0 16px; border: 0; border-radius: 20px; background: #F0F4FB; color: inherit; font: inherit }
  input { flex: 1; min-width: 0; outline: 0 }
  button:last-child { background: #478BFF; color: #fff }
`

/**
 * Runs after the elements it looks up, so it must stay last in the body. Typed words go in as
 * textContent and are not read as markup. The microphone's tracks are stopped at once, as only the
 * permission matters.
 */
const script = `
  const [talk, form, field, voice] = ['main', 'form', 'input', 'button'].map((name) => document.querySelector(name))
  function say(...texts) {
    for (const textContent of texts) talk.append(Object.assign(document.createElement('p'), { textContent }))
    talk.scrollTop = talk.scrollHeight
  }
  form.onsubmit = (event) => {
    event.preventDefault()
    if (field.value.trim()) say(field.value, '好问题！先回到课本的定义，再做三道例题，你就有答案了。')
    field.value = ''
  }
  voice.onclick = async () => {
    try {
      for (const track of (await navigator.mediaDevices.getUserMedia({ audio: true })).getTracks()) track.stop()
      say('[语音]', '我能听到你的声音。')
    } catch {
      say('[语音]', '没有麦克风权限，请打字告诉我吧。')
    }
  }
`

/** Plays the outside chat bot, which has one answer and may use the microphone. */
export const chatbotPage = (): string =>
  htmlPage(
    '智能助教',
    `<main><p>你好，我是智能助教，有什么想问的？</p></main>
    <form><button type="button">语音</button><input placeholder="和助教聊聊"><button>发送</button></form>
    <script>${script}</script>`,
    style,
  )
