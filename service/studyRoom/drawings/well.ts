import { svg } from '../../pictures/draw'
import {
  band,
  chance,
  disc,
  forest,
  glow,
  oval,
  rect,
  repeat,
  ridge,
  screen,
  shaded,
  shape,
  stars,
  stroke,
} from './shapes'

/** A well with a roof, 400 wide and 400 high, that stands on the origin. */
export const well = () =>
  oval(0, 0, 220, 40, '#000', 0.15) +
  shape('M-160-110V-16a160 40 0 0 0 320 0V-110Z', '#9aa3c7') +
  stroke('M-160-62a160 40 0 0 0 320 0M-90-76v46M10-70v48M104-78v46M-44-24v44M62-24v42M-126-38v42', '#7d86ae', 5) +
  oval(0, -110, 168, 46, '#c6cde8') +
  oval(0, -110, 132, 30, '#69d2f5') +
  oval(-20, -112, 60, 10, '#fff', 0.5) +
  stroke('M-142-116V-300M142-116V-300M-142-244H142', '#a9714b', 18) +
  stroke('M0-244V-196', '#f3dcb0', 5) +
  shape('M-28-198H28L21-152H-21Z', '#d59a62') +
  shape('M-204-276Q-140-304-112-376H112Q140-304 204-276Z', '#e8706a') +
  stroke('M-204-276H204M-118-376H118', '#c4534f', 14)

const lantern = (x: number, y: number, size: number) =>
  glow(x, y, size * 3.4, '#ffc46b', 0.55) + rect(x - size * 0.7, y - size, size * 1.4, size * 2, '#ffd591', size * 0.5)

export const drawWellAtNight = () =>
  screen(
    band(0, 1250, '#131a4a', '#33348a', '#8361b0') +
      stars(170, 1050) +
      glow(590, 330, 220, '#fff4d1', 0.4) +
      disc(590, 330, 54, '#fff7de') +
      repeat(7, (one) => lantern(50 + one * 108, 560 + chance(one, 'sky') * 380, 7 + chance(one) * 9)) +
      ridge(1090, 44, '#4d4596', '#6b55a5') +
      forest(1220, 120, 24, '#2e2f74') +
      ridge(1270, 12, '#2c4680', '#16214f') +
      glow(330, 1240, 330, '#8fe3ff', 0.45) +
      `<g transform="translate(330 1380)">${well()}</g>` +
      repeat(22, (fly) => glow(chance(fly, 'x') * 750, 1080 + chance(fly, 'y') * 400, 12, '#fff3a0', 1)),
  )

/** The wooden fish on its cushion, with its mallet raised or just come down. */
export const drawWoodenFish = (isStruck: boolean) =>
  svg(
    200,
    200,
    oval(96, 172, 82, 20, '#b83f45') +
      oval(96, 166, 78, 17, '#e0605c') +
      `<g transform="${isStruck ? 'matrix(1.03 0 0 .94 -3 10)' : ''}">${
        shaded(['#f0b877', '#b8702f'], (fill) =>
          shape('M22 126C22 84 54 64 90 64c34 0 52 20 66 40 8 10 20 12 20 26 0 26-36 38-80 38-48 0-74-12-74-42Z', fill),
        ) +
        stroke('M25 134q40 4 76-10', '#5e3410', 7) +
        disc(104, 122, 9, '#5e3410') +
        stroke('M126 108q12 14 4 32M142 116q8 12 3 24', '#9a5a22', 3) +
        stroke('M48 96q14-16 36-18', '#ffe0b0', 6)
      }</g><g transform="rotate(${isStruck ? -14 : 14} 192 40)">${
        stroke('M112 40H190', '#d9a066', 8) + oval(106, 40, 18, 15, '#ffe3b8')
      }</g>` +
      (isStruck ? stroke('M70 54 60 42M56 68 40 62M88 42 86 28', '#ffe38a', 5) : ''),
  )
