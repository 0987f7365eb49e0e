import { drawn } from '../drawings'

/** What families of questions write their numbers with. */

export const number = (value: number) => String(value).replace('-', '−')

function reduced(over: number, under: number): [number, number] {
  let [a, b] = [Math.abs(over), Math.abs(under)]
  while (b) [a, b] = [b, a % b]
  return [Math.abs(over) / a, Math.abs(under) / a]
}

/** A fraction in lowest terms, or a whole number. */
export function ratio(over: number, under: number): string {
  if (over === 0) return '0'
  const [a, b] = reduced(over, under)
  return (over * under < 0 ? '−' : '') + (b === 1 ? a : `{${a}//${b}}`)
}

/** The same as somebody types it: "-3/4". */
export function typedRatio(over: number, under: number): string {
  if (over === 0) return '0'
  const [a, b] = reduced(over, under)
  return (over * under < 0 ? '-' : '') + (b === 1 ? a : `${a}/${b}`)
}

/** A sum such as "2x^2 − x + 3", from each term's factor and what follows it. */
export function terms(...parts: [factor: number, rest: string][]): string {
  const present = parts.filter(([factor]) => factor)
  if (!present.length) return '0'
  return present
    .map(([factor, rest], index) => {
      const size = Math.abs(factor) === 1 && rest ? rest : Math.abs(factor) + rest
      if (!index) return (factor < 0 ? '−' : '') + size
      return ` ${factor < 0 ? '−' : '+'} ${size}`
    })
    .join('')
}

/** The factors of a polynomial, that of the highest power first. */
export const polynomial = (...factors: number[]) =>
  terms(
    ...factors.map((factor, index): [number, string] => {
      const power = factors.length - 1 - index
      return [factor, power > 1 ? `x^${power}` : power ? 'x' : '']
    }),
  )

export const figure = (...drawing: Parameters<typeof drawn>) => `<br><img src="${drawn(...drawing)}">`

export const thousands = (value: number) => value.toLocaleString('en-US').replace('-', '−')
