import * as figures from './figures'
import * as graphs from './graphs'
import { label, type Drawing } from './shapes'
import * as tables from './tables'

/** A question that is a picture as a whole: its text with another drawing below. */
function asked(text: string, ...path: string[]): Drawing {
  const [width, size, perLine] = [660, 30, 18]
  // The brackets for the answer stay whole, and no line begins with a closing sign.
  const lines = text.match(new RegExp(`(?:（　+）|.){1,${perLine}}[，。）]?`, 'gu')) ?? []
  const drawing = drawingAt(path.map(encodeURIComponent).join('/'))!
  const top = lines.length * size * 1.6 + 24
  return {
    width,
    height: top + drawing.height + 10,
    shapes: lines.map((line, index) => label(line, 8, 38 + index * size * 1.6, size, 'start')),
    inner: { drawing, x: (width - drawing.width) / 2, y: top },
  }
}

const drawings = { ...figures, ...graphs, ...tables, asked }

type Drawings = typeof drawings

/** The address of a drawing, which holds all that it shows. */
export function drawn(name: keyof Drawings, ...values: (string | number)[]): string {
  const path = [name, ...values].map((value) => encodeURIComponent(value).replace(/'/g, '%27')).join('/')
  return `/zembrit/question/${path}.png`
}

/** Draws what such an address holds, from the part after "question/" and without its ending. */
export function drawingAt(path: string): Drawing | undefined {
  const [name, ...values] = path.split('/').map(decodeURIComponent)
  const draw = Object.hasOwn(drawings, name)
    ? (drawings[name as keyof Drawings] as (...values: string[]) => Drawing)
    : undefined
  return draw?.(...values)
}
