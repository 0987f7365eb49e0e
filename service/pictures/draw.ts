import { escapeText } from '../pages/html'
import { numberOf } from '../random'
import { icon } from './icons'

const font = `font-family="system-ui, 'PingFang SC', 'Noto Sans CJK SC', 'Noto Sans SC', sans-serif"`

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

/** A gradient over the whole drawing, from one corner to the other. */
const ground = (from: string, to: string) =>
  `<linearGradient id="ground" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
  '<rect width="100%" height="100%" fill="url(#ground)"/>'

/** A ground for white signs, which changes its hue by so much. Green glares, so it is drawn darker and duller. */
function strongGround(hue: number, change: number): string {
  const green = Math.max(0, Math.cos(((hue - 120) * Math.PI) / 180))
  const endHue = hue > 180 ? hue + change : hue - change / 2
  return ground(
    `hsl(${hue} ${95 - 30 * green}% ${70 - 10 * green}%)`,
    `hsl(${endHue} ${92 - 20 * green}% ${61 - 20 * green}%)`,
  )
}

export const drawIcon = (name: string) => svg(96, 96, icon(name, 4, 4, 88))

export function drawCover(name: string, hue: number): string {
  const glow = '<circle cx="560" cy="60" r="210" fill="#fff" opacity=".1"/><circle cx="70" cy="460" r="150" fill="#fff" opacity=".08"/>'
  return svg(640, 480, strongGround(hue, 8) + glow + icon(`solar:${name}-bold-duotone`, 220, 140, 200, '#fff'))
}

export function drawBanner(name: string, hue: number, texts: URLSearchParams): string {
  const [title, note, button] = ['title', 'note', 'button'].map((key) => escapeText(texts.get(key) ?? ''))
  const line = (text: string, y: number, style: string) => `<text x="72" y="${y}" fill="#fff" ${font} ${style}>${text}</text>`
  const pill = `<rect x="72" y="356" width="${button.length * 46 + 108}" height="124" rx="62" fill="#fff"/>
    <text x="126" y="435" fill="hsl(${hue} 90% 58%)" font-size="46" font-weight="600" ${font}>${button}</text>`
  return svg(
    1372,
    552,
    strongGround(hue, 32) +
      '<circle cx="1130" cy="300" r="330" fill="#fff" opacity=".08"/>' +
      icon(name, 950, 130, 340) +
      line(title, 166, 'font-size="80" font-weight="700"') +
      line(note, 270, 'font-size="50" opacity=".85"') +
      (button && pill),
  )
}

const animals = 'rabbit fox panda cat dog bear koala tiger frog hamster monkey mouse pig cow lion penguin owl unicorn chick'.split(' ')
const animalIcons: Record<string, string> = { chick: 'front-facing-baby-chick' }
const faceless = ['fox', 'panda', 'bear', 'koala', 'frog', 'hamster', 'lion', 'penguin', 'owl', 'unicorn']

export function drawAvatar(who: string): string {
  const number = numberOf(who)
  const animal = animals.includes(who) ? who : animals[number % animals.length]
  const name = animalIcons[animal] ?? (faceless.includes(animal) ? animal : `${animal}-face`)
  return svg(200, 200, `<rect width="200" height="200" fill="hsl(${(number * 47) % 360} 70% 92%)"/>${icon(name, 32, 32, 136)}`)
}

/** The background of a page or a panel. */
export function drawGround(path: string): string {
  if (/(red|loss)/i.test(path)) return svg(750, 750, ground('#FF8A8A', '#F25555'))
  if (/(blue|btn|winner)/i.test(path)) return svg(750, 750, ground('#6AA8FF', '#478BFF'))
  const hue = path.includes('pk') ? 245 : 215
  return svg(750, 1624, `<linearGradient id="ground" x2="0" y2="1"><stop stop-color="hsl(${hue} 100% 91%)"/>
    <stop offset=".45" stop-color="#F5F9FF"/></linearGradient><rect width="750" height="1624" fill="url(#ground)"/>`)
}

const pleasantIcons = ['sparkles', 'open-book', 'light-bulb', 'glowing-star', 'pencil', 'balloon', 'puzzle-piece', 'seedling']

/** Something friendly for a picture that nobody has described. */
export function drawUnknown(path: string): string {
  const number = numberOf(path)
  const tile = `<rect width="160" height="160" rx="40" fill="hsl(${(number * 47) % 360} 85% 94%)"/>`
  return svg(160, 160, tile + icon(pleasantIcons[number % pleasantIcons.length], 36, 36, 88))
}

/** An empty list's picture. */
export const drawEmpty = () =>
  svg(
    400,
    320,
    '<ellipse cx="200" cy="262" rx="130" ry="20" fill="#E4EDFB"/><circle cx="92" cy="92" r="10" fill="#CFE0FB"/>' +
      '<circle cx="322" cy="120" r="14" fill="#DDE9FD"/><circle cx="300" cy="52" r="6" fill="#CFE0FB"/>' +
      icon('open-file-folder', 110, 70, 180),
  )
