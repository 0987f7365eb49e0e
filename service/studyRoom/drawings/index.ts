import { svg } from '../../pictures/draw'
import { icon } from '../../pictures/icons'
import { drawCampus } from './campus'
import { drawLandscape, landscapeNames } from './landscapes'
import { disc, rect, shaded } from './shapes'
import { drawWellAtNight, drawWoodenFish } from './well'

const cardGround = (colors: string[]) =>
  svg(686, 300, shaded(colors, (fill) => rect(0, 0, 686, 300, fill)) + disc(540, 160, 190, '#fff', 0.3))

const cardPicture = (main: string, aside: string) =>
  svg(260, 260, disc(130, 134, 112, '#fff', 0.6) + icon(main, 48, 46, 164) + icon(aside, 176, 166, 76))

const drawings: Record<string, () => string> = {
  'self/selfindex': drawCampus,
  'self/one': () => cardGround(['#dcebff', '#bcd7ff']),
  'self/two': () => cardGround(['#d9f7e9', '#b2ebd3']),
  'self/three': () => cardGround(['#ffeed6', '#ffd9ae']),
  'self/one_r': () => cardPicture('school', 'books'),
  'self/two_r': () => cardPicture('handshake', 'sparkles'),
  'self/three_r': () => cardPicture('hourglass-not-done', 'hot-beverage'),
  'wishing/bg': drawWellAtNight,
  'wishing/my1': () => drawWoodenFish(false),
  'wishing/my2': () => drawWoodenFish(true),
  ...Object.fromEntries(landscapeNames.map((name) => [`focus/${name}`, () => drawLandscape(name)])),
}

/** A picture of the study room by its path without the ending, if it is one. */
export const drawStudyRoom = (path: string): string | undefined => drawings[path]?.()
