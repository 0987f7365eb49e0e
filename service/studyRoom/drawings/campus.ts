/*
 * Draws the campus as SVG text. Small builders return markup for one thing each, and `drawCampus`
 * joins them from back to front, since later shapes cover earlier ones. Trees are drawn around
 * their own origin and then placed, while the buildings have fixed coordinates on the picture, so
 * moving one means changing each of its numbers.
 */
import { font } from '../../pictures/draw'
import { icon } from '../../pictures/icons'
import { band, chance, cloud, disc, glow, oval, rect, repeat, ridge, screen, shape, stroke } from './shapes'
import { well } from './well'

const [wall, roof, glass, wood] = ['#fff6e6', '#5b8def', '#bfe0ff', '#b9825a']

/**
 * `x` is the middle of the plate and `y` its upper edge. The width follows the number of
 * characters, which suits full-width signs: three of them at size 26 give 4.4 * 26 = 114.4.
 */
function sign(text: string, x: number, y: number, size = 26): string {
  const [width, height] = [(text.length + 1.4) * size, size * 1.75]
  return (
    rect(x - width / 2, y + 4, width, height, '#293f66', height / 2, 0.15) +
    rect(x - width / 2, y, width, height, '#fff', height / 2) +
    `<text x="${x}" y="${y + size * 1.24}" text-anchor="middle" font-size="${size}" font-weight="700" fill="#293f66" ${font}>${text}</text>`
  )
}

const shadow = (x: number, y: number, width: number) => oval(x, y, width, width / 8, '#2f7d4f', 0.18)

/**
 * The foot of the trunk is the origin and everything grows upwards from it, so scaling leaves the
 * tree standing at `x`, `y`.
 */
const tree = (x: number, y: number, size: number, color = '#4fb784') =>
  `<g transform="translate(${x} ${y}) scale(${size})">${
    shadow(0, 0, 46) +
    rect(-6, -50, 12, 50, wood, 4) +
    disc(-26, -66, 32, color) +
    disc(26, -68, 34, color) +
    disc(0, -100, 40, color) +
    disc(-12, -110, 18, '#fff', 0.18)
  }</g>`

/**
 * The top is a half circle with half the width as its radius, so the height must be at least that
 * much. A window of 36 by 58 has a curve 18 high above sides of 40.
 */
const arch = (x: number, y: number, width: number, height: number, fill: string) =>
  shape(`M${x} ${y + height}V${y + width / 2}a${width / 2} ${width / 2} 0 0 1 ${width} 0V${y + height}Z`, fill)

/**
 * The parity of `pane` picks the column and `pane < 2` the upper row. The flag, door and steps are
 * placed by the walls, and the sign comes last to lie over the front.
 */
const library = () =>
  shadow(450, 812, 180) +
  rect(306, 620, 288, 184, '#f7e6cb') +
  shape('M292 626 322 570H578L608 626Z', '#4a78d6') +
  rect(378, 540, 144, 264, wall) +
  shape('M358 548 450 466 542 548Z', roof) +
  stroke('M450 468V426', wood, 5) +
  shape('M452 424 494 437 452 450Z', '#ff7a7a') +
  icon('open-book', 414, 562, 72) +
  repeat(4, (pane) => arch(pane % 2 ? 540 : 324, pane < 2 ? 644 : 724, 36, 58, pane === 1 ? glass : '#ffd98a')) +
  arch(414, 712, 72, 92, wood) +
  stroke('M450 716V802', '#9a6844', 3) +
  rect(388, 800, 124, 14, '#e3d3b8', 4) +
  rect(372, 812, 156, 14, '#f0e3cc', 4) +
  sign('自习室', 450, 642, 32)

/**
 * The icon lies over the upper block, so it has to follow the wall and roof.
 */
const clockTower = () =>
  shadow(145, 1030, 100) +
  rect(92, 900, 106, 130, '#f7e6cb') +
  rect(78, 812, 134, 118, wall, 10) +
  shape('M62 820 145 748 228 820Z', '#ff8f7a') +
  icon('alarm-clock', 99, 826, 92) +
  arch(121, 956, 48, 74, wood) +
  sign('叫醒服务', 145, 1020)

/**
 * Each bar starts 14 higher than the one before and is 14 taller, so they all end at 1042: 1020 +
 * 22 for the first, 978 + 64 for the fourth.
 */
const noticeBoard = () =>
  shadow(544, 1092, 76) +
  stroke('M496 1040V1090M592 1040V1090', wood, 10) +
  rect(474, 956, 140, 104, wood, 12) +
  rect(483, 965, 122, 86, '#fff', 6) +
  repeat(4, (bar) => rect(496 + bar * 26, 1020 - bar * 14, 18, 22 + bar * 14, bar % 2 ? roof : '#4fd0a0', 4)) +
  sign('学习数据', 544, 1076, 24)

/**
 * The dome is a half circle of radius 102 resting at 1296, where the wall begins. The slab from
 * 1288 to 1308 is drawn after both and covers the seam.
 */
const observatory = () =>
  shadow(510, 1408, 140) +
  stroke('M540 1230 596 1176', '#4a5f8c', 26) +
  shape('M408 1296a102 102 0 0 1 204 0Z', '#8f83f2') +
  shape('M510 1194q44 30 44 102h-34q4-60-10-102Z', '#fff', 0.3) +
  rect(410, 1296, 200, 110, wall) +
  rect(396, 1288, 228, 20, '#7468dc', 8) +
  arch(482, 1328, 56, 78, wood) +
  disc(444, 1350, 18, glass) +
  disc(576, 1350, 18, glass) +
  sign('数据中心', 510, 1404)

/**
 * The flower's number and an axis name go into `chance`, so the two coordinates are drawn
 * separately. Colours repeat every three flowers.
 */
const flowers = () =>
  repeat(36, (flower) =>
    disc(chance(flower, 'x') * 750, 880 + chance(flower, 'y') * 740, 5, ['#fff', '#ffe27a', '#ffb3c1'][flower % 3]),
  )

/** The study room's home. Each thing stands where the page has its zone, so the picture stretches as the page does. */
export const drawCampus = () =>
  screen(
    band(0, 800, '#bfe1ff', '#e9f6ff', '#fff6df') +
      glow(120, 330, 220, '#fff3b8', 0.9) +
      disc(120, 330, 52, '#ffe388') +
      cloud(600, 270, 1.2) +
      cloud(210, 400, 0.8) +
      cloud(700, 470, 0.6) +
      ridge(640, 36, '#bcdcf0', '#dff1e6', '#dff1e6') +
      ridge(740, 18, '#b5e5a8', '#8ad49a', '#74c994') +
      flowers() +
      stroke('M450 830C440 900 300 880 262 980S300 1200 290 1320 180 1520 220 1660', '#f8edd2', 60) +
      stroke('M150 1050Q190 1130 276 1140M280 1380Q380 1470 500 1440', '#f8edd2', 40) +
      tree(250, 770, 1.1) +
      tree(660, 790, 1.3) +
      tree(40, 760, 0.9, '#6cc795') +
      library() +
      clockTower() +
      `<g transform="translate(370 1082) scale(.3)">${well()}</g>` +
      sign('许愿池', 370, 1076, 24) +
      noticeBoard() +
      tree(696, 1060, 1, '#ffb3c7') +
      oval(84, 1340, 130, 62, '#c9ecd2') +
      oval(80, 1338, 116, 50, '#8fd0f5') +
      icon('duck', 64, 1288, 64) +
      observatory() +
      tree(700, 1560, 1.4) +
      tree(56, 1600, 1.2, '#ffb3c7') +
      icon('cat', 380, 1490, 72),
    'none',
  )
