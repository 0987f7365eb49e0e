import { numberOf } from '../../random'

/** A scene that fills a phone's screen. */
export const screen = (content: string, fit = 'xMidYMid slice') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1624" viewBox="0 0 750 1624" preserveAspectRatio="${fit}">${content}</svg>`

export const rect = (x: number, y: number, width: number, height: number, fill: string, corner = 0, opacity = 1) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${corner}" fill="${fill}" opacity="${opacity}"/>`

export const oval = (x: number, y: number, across: number, down: number, fill: string, opacity = 1) =>
  `<ellipse cx="${x}" cy="${y}" rx="${across}" ry="${down}" fill="${fill}" opacity="${opacity}"/>`

export const disc = (x: number, y: number, radius: number, fill: string, opacity = 1) =>
  oval(x, y, radius, radius, fill, opacity)

export const shape = (outline: string, fill: string, opacity = 1) =>
  `<path d="${outline}" fill="${fill}" opacity="${opacity}"/>`

export const stroke = (line: string, color: string, width: number) =>
  `<path d="${line}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`

export const repeat = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('')

/** From 0 to 1, always the same for the same keys. */
export const chance = (...keys: (string | number)[]) => numberOf(keys.join()) / 2 ** 32

/** Gives something a fill that runs through the colours from its top to its bottom. */
export function shaded(colors: string[], draw: (fill: string) => string): string {
  const id = `shade${colors.join('').replaceAll('#', '')}`
  const stops = colors.map((color, index) => `<stop offset="${index / (colors.length - 1)}" stop-color="${color}"/>`)
  return `<linearGradient id="${id}" x2="0" y2="1">${stops.join('')}</linearGradient>${draw(`url(#${id})`)}`
}

export const band = (top: number, bottom: number, ...colors: string[]) =>
  shaded(colors, (fill) => rect(0, top, 750, bottom - top, fill))

export function glow(x: number, y: number, radius: number, color: string, opacity = 0.6): string {
  const id = `glow${color.slice(1)}`
  const stops = `<stop stop-color="${color}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/>`
  return `<radialGradient id="${id}">${stops}</radialGradient>${disc(x, y, radius, `url(#${id})`, opacity)}`
}

export const stars = (count: number, depth: number) =>
  repeat(count, (star) =>
    disc(chance(star, 'x') * 750, chance(star, 'y') * depth, 0.8 + chance(star) ** 3 * 2.2, '#fff', 0.3 + chance(star)),
  )

/** Mountains around a height, and all below them. */
export function ridge(y: number, swing: number, ...colors: string[]): string {
  const wave = (x: number, length: number) => Math.sin(x / length + chance(y, length) * 7) * (length / 150)
  const line = repeat(126, (step) => {
    const x = step * 6
    return `L${x} ${(y + swing * (wave(x, 130) + wave(x, 57) + wave(x, 23) * 0.7)).toFixed(1)}`
  })
  return shaded(colors, (fill) => shape(`M0 1624${line}V1624Z`, fill))
}

/** A fir that stands on a point. */
export const fir = (x: number, y: number, height: number, fill: string) =>
  `<path transform="translate(${x} ${y}) scale(${height / 100})" fill="${fill}" d="M0-100 12-70H7L19-42H12L26-12H3V8H-3V-12H-26L-12-42H-19L-7-70H-12Z"/>`

export const forest = (y: number, height: number, count: number, fill: string) =>
  rect(0, y, 750, 1624 - y, fill) +
  repeat(count + 1, (tree) =>
    fir(
      ((tree + chance(y, tree) - 0.5) * 750) / count,
      y + height * 0.16,
      height * (0.6 + chance(tree, y) * 0.6),
      fill,
    ),
  )

export const cloud = (x: number, y: number, size: number, opacity = 0.9) =>
  `<g transform="translate(${x} ${y}) scale(${size})" opacity="${opacity}">${
    rect(-80, 0, 170, 44, '#fff', 22) + disc(-22, 4, 34, '#fff') + disc(28, 8, 26, '#fff')
  }</g>`
