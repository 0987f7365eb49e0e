/**
 * Questions are written with a few signs for formulas: "x^2" and "e^{-x}" raise, "a_{n}" lowers, and "{a//b}" is a
 * fraction. The app gets them as HTML.
 */
export type Piece = string | { raised: string } | { lowered: string } | { over: string; under: string }

/**
 * One half of a fraction, with braces allowed one level deep, so "{x^{2}//y}" and "{{a//b}//c}"
 * are both read as whole fractions.
 */
const part = String.raw`((?:[^{}]|\{[^{}]*\})*?)`
const signs = new RegExp(String.raw`\^\{([^{}]*)\}|\^([\d]+|[a-z])|_\{([^{}]*)\}|\{${part}//${part}\}`, 'g')

export function piecesOf(text: string): Piece[] {
  const pieces: Piece[] = []
  let end = 0
  // Text between two signs becomes a piece of its own: "2x^10y" gives "2x", a raised "10" and "y",
  // while "x^ab" raises only the "a".
  for (const { 0: all, 1: raised, 2: power, 3: lowered, 4: over, 5: under, index } of text.matchAll(signs)) {
    if (index > end) pieces.push(text.slice(end, index))
    end = index + all.length
    // Groups that took no part in the match are undefined, but an empty half as in "{//b}" is "",
    // so the comparison has to be with undefined.
    if (over !== undefined) pieces.push({ over, under })
    else if (lowered !== undefined) pieces.push({ lowered })
    else pieces.push({ raised: (raised ?? power).replace('-', '−') })
  }
  return end < text.length ? [...pieces, text.slice(end)] : pieces
}

const column = 'display:inline-block;vertical-align:middle;text-align:center;line-height:1.4;margin:0 2px'

export function toHtml(text: string): string {
  if (!/[\^_{]/.test(text)) return text
  return piecesOf(text)
    .map((piece) => {
      if (typeof piece === 'string') return piece
      if ('raised' in piece) return `<sup>${piece.raised}</sup>`
      if ('lowered' in piece) return `<sub>${piece.lowered}</sub>`
      // Each half may hold signs itself; being shorter than its fraction, it brings the recursion
      // to an end.
      const [over, under] = [piece.over, piece.under].map(toHtml)
      return (
        `<span style="${column}"><span style="display:block;border-bottom:1px solid;padding:0 4px">${over}</span>` +
        `<span style="display:block">${under}</span></span>`
      )
    })
    .join('')
}
