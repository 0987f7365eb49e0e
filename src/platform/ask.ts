export interface Question {
  title: string
  text?: string
  /** A picture or a card that shows what the question is about. */
  picture?: string
  /** The first one refuses, as a tap beside the panel does. */
  answers: [string, ...string[]]
}

// The phone's questions can be answered while the app blocks its own screen.
const style = `
.phone-ask.phone-ask, .phone-ask.phone-ask * { pointer-events: auto }
.phone-ask { position: fixed; inset: 0; z-index: 100000; display: flex; align-items: flex-end;
  background: rgba(0, 0, 0, .45); font: 15px/1.6 system-ui, sans-serif; color: #293F66 }
.phone-ask > div { box-sizing: border-box; width: 100%; max-width: 480px; margin: 0 auto; text-align: center;
  padding: 28px 20px calc(20px + env(safe-area-inset-bottom)); border-radius: 24px 24px 0 0; background: #fff }
.phone-ask img { width: 64px; height: 64px; margin: 0 auto 12px; border-radius: 16px; object-fit: cover }
.phone-ask h2 { margin: 0; font-size: 18px; font-weight: 600 }
.phone-ask p { margin: 6px 0 0; color: #59667F; white-space: pre-line }
.phone-ask h2, .phone-ask p { display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 3;
  overflow: hidden; overflow-wrap: anywhere }
.phone-ask footer { display: flex; gap: 12px; margin-top: 24px }
.phone-ask button { flex: 1; min-height: 46px; border: 0; border-radius: 23px; font: inherit; font-weight: 500;
  color: #fff; background: #478BFF }
.phone-ask button:first-child { color: #293F66; background: #F1F5FC }`

function element<K extends keyof HTMLElementTagNameMap>(tag: K, text: string): HTMLElementTagNameMap[K] {
  const made = document.createElement(tag)
  made.textContent = text
  return made
}

/** A question of the phone's own, above all pages. Gives the answer's index: 0 is the refusal. */
export function ask({ title, text, picture, answers }: Question): Promise<number> {
  return new Promise((resolve) => {
    const screen = document.createElement('div')
    const answer = (index: number) => {
      screen.remove()
      resolve(index)
    }
    screen.className = 'phone-ask'
    screen.onclick = (event) => event.target === screen && answer(0)

    const panel = document.createElement('div')
    panel.setAttribute('role', 'dialog')
    panel.setAttribute('aria-label', title)
    if (picture) {
      const image = document.createElement('img')
      image.src = picture
      panel.append(image)
    }
    panel.append(element('h2', title))
    if (text) panel.append(element('p', text))

    const buttons = document.createElement('footer')
    answers.forEach((label, index) => {
      const button = element('button', label)
      button.onclick = () => answer(index)
      buttons.append(button)
    })
    panel.append(buttons)
    screen.append(element('style', style), panel)
    document.body.append(screen)
  })
}
