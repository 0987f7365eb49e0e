/*
 * Builds each picture as a string of SVG. The drawing functions join their parts from back to
 * front, because SVG paints later elements over earlier ones, and pass the result with a canvas
 * size to `svg`. Grounds come from `ground`, whose gradient has a fixed id, so a drawing can hold
 * only one of them. Texts from the address go through `escapeText` before they enter the markup.
 * Nothing here is random: a hue, name or path leads to the same picture again.
 */
import { escapeText } from '../pages/html'
import { numberOf } from '../random'
import { icon } from './icons'

/**
 * The attribute itself stands in double quotes, so the family names inside it need single ones.
 */
export const font = `font-family="'PingFang SC', 'Noto Sans CJK SC', 'Noto Sans SC', system-ui, sans-serif"`

/**
 * The view box equals the size, so coordinates are pixels, and the drawing still scales as a whole
 * when it is shown larger or smaller.
 */
export function svg(width: number, height: number, content: string): string {
  const size = `width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size}>${content}</svg>`
}

/** A gradient over the whole drawing, from its upper left corner to the lower right one. */
const ground = (from: string, to: string, end = 'x2="1" y2="1"') =>
  `<linearGradient id="ground" ${end}><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
  <rect width="100%" height="100%" fill="url(#ground)"/>`

/**
 * One circle is barely visible. Callers repeat the same markup to strengthen it: three layers
 * cover 1 - 0.91³, about a quarter.
 */
const glow = (x: number, y: number, radius: number) =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="#fff" opacity=".09"/>`

/** A ground for white signs, across which the hue changes. Green glares, so it is drawn darker and duller. */
function strongGround(hue: number, change: number): string {
  // This is 1 at hue 120 and falls to 0 at 30 and 210; `max` keeps it at 0 for the hues beyond.
  // For hue 160 it is 0.77, so the gradient starts at about 72% saturation and 62% lightness
  // instead of 95% and 70%.
  const green = Math.max(0, Math.cos(((hue - 120) * Math.PI) / 180))
  // With a change of 24, blue 217 ends at 241 and orange 28 at 16. A result below 0 or above 360
  // does no harm, since hues go round in a circle.
  const endHue = hue > 180 ? hue + change : hue - change / 2
  return ground(
    `hsl(${hue} ${95 - 30 * green}% ${70 - 10 * green}%)`,
    `hsl(${endHue} ${92 - 20 * green}% ${61 - 20 * green}%)`,
  )
}

/**
 * A margin of 4 on each side: 4 + 88 + 4 = 96.
 */
export const drawIcon = (name: string) => svg(96, 96, icon(name, 4, 4, 88))

/**
 * The name comes without prefix and style, which are added here. White reaches the icon as the
 * `color` of its group, so it shows where the icon paints with `currentColor`.
 */
export function drawCover(name: string, hue: number): string {
  const sign = icon(`solar:${name}-bold-duotone`, 220, 140, 200, '#fff')
  return svg(640, 480, strongGround(hue, 8) + glow(560, 60, 210) + glow(70, 460, 150) + sign)
}

/**
 * The icon ends at 190 + 390 = 580, inside the shadow that spans 546 to 598, so the thing seems to
 * stand on the table. The table must come after the wall and before the icon.
 */
export function drawSnapshot(name: string, hue: number): string {
  const table = `<rect y="540" width="750" height="210" fill="hsl(${hue} 55% 80%)"/>
    <ellipse cx="375" cy="572" rx="190" ry="26" fill="hsl(${hue} 45% 70%)"/>`
  const wall = ground(`hsl(${hue} 85% 93%)`, `hsl(${hue + 20} 75% 85%)`)
  return svg(750, 750, wall + glow(620, 120, 200).repeat(3) + table + icon(name, 180, 190, 390))
}

/** A quiet ground for a chat. */
export function drawWallpaper(hue: number): string {
  // The remainders scatter the bubbles without chance: x runs 0, 310, 620, 180 and so on, y goes
  // from 80 to 1400, and the radius stays between 60 and 149.
  const bubbles = Array.from({ length: 9 }, (_, at) => glow((at * 310) % 750, 80 + at * 165, 60 + ((at * 47) % 90)))
  return svg(750, 1500, ground(`hsl(${hue} 85% 92%)`, `hsl(${hue + 30} 70% 85%)`) + bubbles.join('').repeat(3))
}

/**
 * The ribbon comes first so that the disc hides its upper end, and the rings go from large to
 * small, each leaving a rim of the one before. The icon shares their centre: 120 + 80 = 200 and 88
 * + 80 = 168.
 */
export function drawMedal(name: string, hue: number): string {
  const ribbon = `<path d="M104 230 72 384l62-24 42 38 24-150 24 150 42-38 62 24-32-154z" fill="hsl(${hue} 80% 58%)"/>`
  const ring = (radius: number, fill: string) => `<circle cx="200" cy="168" r="${radius}" fill="${fill}"/>`
  const disc = ring(156, '#FFD66B') + ring(138, '#F5B53D') + ring(124, `hsl(${hue} 90% 93%)`)
  return svg(400, 400, ribbon + disc + icon(name, 120, 88, 160))
}

export function drawBanner(name: string, hue: number, texts: URLSearchParams): string {
  // A text missing from the address becomes an empty one. The order of the keys must match the
  // names on the left.
  const [title, note, button] = ['title', 'note', 'button'].map((key) => escapeText(texts.get(key) ?? ''))
  const line = (text: string, y: number, style: string) =>
    `<text x="72" y="${y}" fill="#fff" ${font} ${style}>${text}</text>`
  // Allows 46 per character, the font size, which suits full-width signs, and 54 on either side:
  // four characters give 4 * 46 + 108 = 292. The pill is left out below when there is no button
  // text.
  const pill = `<rect x="72" y="356" width="${button.length * 46 + 108}" height="124" rx="62" fill="#fff"/>
    <text x="126" y="435" fill="hsl(${hue} 90% 58%)" font-size="46" font-weight="600" ${font}>${button}</text>`
  return svg(
    1372,
    552,
    strongGround(hue, 32) +
      glow(1130, 300, 330) +
      icon(name, 950, 130, 340) +
      line(title, 166, 'font-size="80" font-weight="700"') +
      line(note, 270, 'font-size="50" opacity=".85"') +
      (button && pill),
  )
}

/** A flat banner, for offers between lists. */
export function drawStrip(name: string, hue: number, texts: URLSearchParams): string {
  const [title, note] = ['title', 'note'].map((key) => escapeText(texts.get(key) ?? ''))
  return svg(
    1372,
    360,
    strongGround(hue, 24) +
      glow(1180, 180, 260) +
      icon(name, 1070, 70, 220) +
      `<text x="72" y="165" fill="#fff" ${font} font-size="68" font-weight="700">${title}</text>` +
      `<text x="72" y="255" fill="#fff" ${font} font-size="46" opacity=".9">${note}</text>`,
  )
}

export function drawPoster(name: string, hue: number, texts: URLSearchParams): string {
  // Rows are 104 apart: a box of 84 and a gap of 20. With three lines the last box ends at 400 +
  // 208 + 84 = 692 in a drawing 752 high, which leaves the same 60 below as at the sides. A change
  // to the row height must be made in the drawing's height too.
  const lines = texts.getAll('line').map(
    (line, place) => `<g transform="translate(60 ${400 + place * 104})" ${font} font-size="34">
      <rect width="630" height="84" rx="42" fill="#fff" opacity=".94"/>
      <text x="36" y="54" font-weight="700" fill="hsl(${hue} 90% 48%)">${place + 1}</text>
      <text x="84" y="54" fill="#293F66">${escapeText(line)}</text></g>`,
  )
  const title = escapeText(texts.get('title') ?? '')
  return svg(
    750,
    440 + lines.length * 104,
    strongGround(hue, 24) +
      glow(375, 150, 210) +
      icon(name, 280, 56, 190) +
      `<text x="375" y="335" text-anchor="middle" fill="#fff" ${font} font-size="54" font-weight="700">${title}</text>` +
      lines.join(''),
  )
}

/**
 * The keys are the names an address may use, the values the icons. Other texts choose by position
 * in this list, so adding, removing or moving an entry gives many of them another face.
 */
const faces: Record<string, string> = {
  rabbit: 'rabbit-face',
  fox: 'fox',
  panda: 'panda',
  cat: 'cat-face',
  dog: 'dog-face',
  bear: 'bear',
  koala: 'koala',
  tiger: 'tiger-face',
  frog: 'frog',
  hamster: 'hamster',
  monkey: 'monkey-face',
  mouse: 'mouse-face',
  pig: 'pig-face',
  cow: 'cow-face',
  lion: 'lion',
  penguin: 'penguin',
  owl: 'owl',
  unicorn: 'unicorn',
  chick: 'front-facing-baby-chick',
}

/**
 * Needs a list that isn't empty and a whole number from 0 up; otherwise the result is undefined.
 */
const oneOf = <Item>(items: Item[], number: number) => items[number % items.length]

/**
 * 47 and 360 have no common factor, so 360 successive numbers give 360 different hues; 10, for
 * example, gives 470 % 360 = 110.
 */
const softGround = (number: number) => `<rect width="100%" height="100%" fill="hsl(${(number * 47) % 360} 70% 92%)"/>`

/**
 * Turns around a point a little below the middle, and ends at the angle where it began, so the
 * loop has no jump. It moves the element that contains it, hence the group around the face in
 * `drawAvatar`.
 */
const nodding = `<animateTransform attributeName="transform" type="rotate" dur="1.6s" repeatCount="indefinite"
  values="-10 100 130; 10 100 130; -10 100 130"/>`

/**
 * A listed name gets its own face, but the ground's hue comes from the text's number in either
 * case.
 */
export function drawAvatar(who: string, isLively = false): string {
  const number = numberOf(who)
  const face = faces[who] ?? oneOf(Object.values(faces), number)
  return svg(200, 200, `${softGround(number)}<g>${icon(face, 32, 32, 136)}${isLively ? nodding : ''}</g>`)
}

/** The background of a page or a panel. */
export function drawGround(path: string): string {
  // The words may stand anywhere in the path, and the first test wins: a path with both "red" and
  // "blue" is red.
  if (/(red|loss)/i.test(path)) return svg(750, 750, ground('#FF8A8A', '#F25555'))
  if (/(blue|btn|winner)/i.test(path)) return svg(750, 750, ground('#6AA8FF', '#478BFF'))
  // The gradient runs straight down and reaches its pale end at 45% of the height; below that the
  // last colour simply goes on.
  return svg(750, 1624, ground(path.includes('pk') ? '#DDD9FF' : '#D6E7FF', '#F5F9FF', 'x2="0" y2=".45"'))
}

const friendlyIcons = 'sparkles open-book light-bulb glowing-star pencil balloon puzzle-piece seedling'.split(' ')

/** Something friendly for a picture that nobody has described. */
export function drawUnknown(path: string): string {
  // One number chooses both the ground and the icon, so a path keeps its picture from one request
  // to the next.
  const number = numberOf(path)
  return svg(160, 160, softGround(number) + icon(oneOf(friendlyIcons, number), 36, 36, 88))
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
