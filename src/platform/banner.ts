import { platform } from './system'

// Older Android views don't tell the height of the status bar, which the app draws under.
const top = platform === 'android' ? '40px' : 'calc(env(safe-area-inset-top) + 8px)'

const style = `
.phone-banners { position: fixed; inset: ${top} 12px auto; z-index: 100001;
  display: grid; gap: 8px; max-width: 456px; margin: 0 auto; font: 14px/1.5 system-ui, sans-serif; color: #293F66 }
.phone-banners > div { min-width: 0; padding: 12px 16px; border-radius: 20px; background: #fff;
  box-shadow: 0 6px 24px rgba(41, 63, 102, .18); overflow-wrap: anywhere; animation: phone-banner .2s ease-out }
.phone-banners strong { display: block; font-weight: 600; overflow: hidden; white-space: nowrap; text-overflow: ellipsis }
.phone-banners strong + p { display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 2; overflow: hidden }
@keyframes phone-banner { from { opacity: 0; transform: translateY(-24px) } }`

function shelf(): Element {
  const present = document.querySelector('.phone-banners')
  if (present) return present
  const made = document.createElement('section')
  const look = document.createElement('style')
  made.className = 'phone-banners'
  look.textContent = style
  document.body.append(look, made)
  return made
}

/** A card at the top of the screen, above all pages. */
export function showBanner({ title, text }: { title?: string; text: string }): HTMLElement {
  const banner = document.createElement('div')
  if (title) {
    const heading = document.createElement('strong')
    heading.textContent = title
    banner.append(heading)
  }
  banner.appendChild(document.createElement('p')).textContent = text
  shelf().append(banner)
  return banner
}
