import { escapeText } from '../../pages/html'
import { font } from '../../pictures/draw'

/** A drawing of lines and texts, black on white, which becomes a picture of the app or a part of a printed paper. */
export interface Drawing {
  width: number
  height: number
  shapes: Shape[]
  /** Another drawing within this one. */
  inner?: { drawing: Drawing; x: number; y: number }
}

export type Shape =
  | { path: string; width?: number; dash?: boolean; fill?: string; color?: string }
  | { text: string; x: number; y: number; size?: number; anchor?: 'start' | 'middle' | 'end'; color?: string }

export const ink = '#1F2A44'

export type Point = [x: number, y: number]

/** A stroke through the points, or round them. */
export const through = (points: Point[], isClosed = false) =>
  points.map(([x, y], index) => `${index ? 'L' : 'M'}${round(x)} ${round(y)}`).join('') + (isClosed ? 'Z' : '')

export const circle = (x: number, y: number, radius: number) =>
  `M${round(x - radius)} ${round(y)}a${radius} ${radius} 0 1 0 ${radius * 2} 0a${radius} ${radius} 0 1 0 ${-radius * 2} 0`

const round = (length: number) => Math.round(length * 10) / 10

export function label(
  text: string | number,
  x: number,
  y: number,
  size = 26,
  anchor: 'start' | 'middle' | 'end' = 'middle',
): Shape {
  return { text: String(text), x, y, size, anchor }
}

/** A filled head at the end of a line from one point to another. */
export function arrow([x0, y0]: Point, [x, y]: Point): Shape[] {
  const length = Math.hypot(x - x0, y - y0)
  const [dx, dy] = [(x - x0) / length, (y - y0) / length]
  const side = (turn: number): Point => [x - 14 * dx + turn * 5 * dy, y - 14 * dy - turn * 5 * dx]
  return [
    {
      path: through([
        [x0, y0],
        [x, y],
      ]),
    },
    { path: through([[x, y], side(1), side(-1)], true), fill: ink },
  ]
}

/** An SVG picture. The scale is the screen's px for each unit of the drawing. */
export function toSvg(drawing: Drawing, scale = 1): string {
  const { width, height } = drawing
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width * scale}" height="${height * scale}" viewBox="0 0 ${width} ${height}"
    ${font} stroke-linejoin="round" stroke-linecap="round">
    <rect width="100%" height="100%" fill="#fff"/>${elements(drawing)}</svg>`
}

function elements({ shapes, inner }: Drawing): string {
  const own = shapes.map((shape) => {
    const { color = ink } = shape
    if ('text' in shape) {
      const { text, x, y, size = 26, anchor = 'middle' } = shape
      return `<text x="${x}" y="${y}" font-size="${size}" text-anchor="${anchor}" fill="${color}">${escapeText(text)}</text>`
    }
    const { path, width: stroke = 2.5, dash, fill = 'none' } = shape
    return `<path d="${path}" fill="${fill}" stroke="${color}" stroke-width="${stroke}"${dash ? ' stroke-dasharray="8 7"' : ''}/>`
  })
  return own.join('') + (inner ? `<g transform="translate(${inner.x} ${inner.y})">${elements(inner.drawing)}</g>` : '')
}
