import { arrow, circle, label, through, type Drawing, type Point, type Shape } from './shapes'

type Curve = (x: number) => number

const curves = {
  line: (k, b) => (x) => k * x + b,
  parabola: (a, b, c) => (x) => a * x * x + b * x + c,
  cubic: (a, b, c) => (x) => a * x ** 3 + b * x + c,
  corner: (a, b) => (x) => Math.abs(x - a) + b,
  power: (base) => (x) => base ** x,
  logarithm: (base) => (x) => (x > 0 ? Math.log(x) / Math.log(base) : NaN),
  sine: (height, speed) => (x) => height * Math.sin(speed * x),
  inverse: (k) => (x) => k / x,
  root: (a) => (x) => (x >= a ? Math.sqrt(x - a) : NaN),
} satisfies Record<string, (...numbers: number[]) => Curve>

export type CurveName = keyof typeof curves

const size = 320
const unit = 34
const reach = 4.4
const place = (x: number, y: number): Point => [size / 2 + x * unit, size / 2 - y * unit]

function axes(): Shape[] {
  const ticks = [-4, -3, -2, -1, 1, 2, 3, 4]
  return [
    ...ticks.flatMap((tick): Shape[] => [
      { path: through([place(tick, -reach), place(tick, reach)]), width: 1, color: '#DCE3EE' },
      { path: through([place(-reach, tick), place(reach, tick)]), width: 1, color: '#DCE3EE' },
    ]),
    ...arrow(place(-reach, 0), place(reach + 0.2, 0)),
    ...arrow(place(0, -reach), place(0, reach + 0.2)),
    ...ticks
      .filter((tick) => tick % 2 === 0)
      .flatMap((tick) => {
        const [x, below] = place(tick, -0.62)
        const [left, y] = place(-0.2, tick - 0.2)
        return [label(tick, x, below, 17), label(tick, left, y, 17, 'end')]
      }),
    label('O', size / 2 - 12, size / 2 + 20, 17),
    label('x', size - 12, size / 2 + 24, 20),
    label('y', size / 2 + 18, 18, 20),
  ]
}

/** The strokes of a curve, interrupted where it leaves the picture. */
function strokes(curve: Curve, from = -reach, to = reach): Point[][] {
  const parts: Point[][] = [[]]
  for (let x = from; x <= to + 1e-9; x += 0.05) {
    const y = curve(x)
    if (Math.abs(y) <= reach) parts.at(-1)!.push(place(x, y))
    else if (parts.at(-1)!.length) parts.push([])
  }
  return parts.filter((points) => points.length > 1)
}

const blue = '#2F6FE0'

const drawn = (curve: Curve, from?: number, to?: number): Shape[] =>
  strokes(curve, from, to).map((points) => ({ path: through(points), color: blue, width: 3.5 }))

const curveOf = ([name, ...numbers]: string[]): Curve => {
  const make: ((...numbers: number[]) => Curve) | undefined = curves[name as CurveName]
  return make ? make(...numbers.map(Number)) : () => NaN
}

const dot = (x: number, y: number, isFull: boolean): Shape => ({
  path: circle(...place(x, y), 5),
  fill: isFull ? blue : '#fff',
  color: blue,
})

/** One curve: its name and its numbers. */
export const graph = (...curve: string[]): Drawing => ({
  width: size,
  height: size,
  shapes: [...axes(), ...drawn(curveOf(curve))],
})

/** The area between a line and a parabola, y = kx + b and y = ax² + c, from one x to another. */
export function area(...numbers: string[]): Drawing {
  const [k, b, a, c, from, to] = numbers.map(Number)
  const [line, parabola] = [curves.line(k, b), curves.parabola(a, 0, c)]
  const steps = Array.from({ length: 41 }, (_, index) => from + ((to - from) * index) / 40)
  const edge = [...steps.map((x) => place(x, line(x))), ...steps.reverse().map((x) => place(x, parabola(x)))]
  return {
    width: size,
    height: size,
    shapes: [
      { path: through(edge, true), fill: '#D6E4FF', color: '#D6E4FF' },
      ...axes(),
      ...drawn(line),
      ...drawn(parabola),
    ],
  }
}

/** Two lines that break off at x = a: one ends there, the other begins with a jump. "full" is the end that counts. */
export function jump(...values: string[]): Drawing {
  const [at, left, right, value] = values.map(Number)
  return {
    width: size,
    height: size,
    shapes: [
      ...axes(),
      ...drawn((x) => left + (x - at) * 0.5, -reach, at),
      ...drawn((x) => right + (x - at) * 0.5, at, reach),
      dot(at, left, value === left),
      dot(at, right, value === right),
      ...(value === left || value === right ? [] : [dot(at, value, true)]),
    ],
  }
}
