const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => entities[sign])

/** The second dollar of "$5元$，": it stands close behind its formula, and no other begins with it. */
const closing = /[^$`]*[^$\s，。、：；]\$(?![\w\\($-])/

/** "$5 和 $6", "**$5**" or "$5 a day" reads as text. */
const price = /\d[^$\\{`]*?(?:[\n\u2e80-\uffff]|\*\*| [A-Za-z]+[,.]? (?:[a-z]{2}|\$))/

/** A formula between two dollars, up to the second. It leaves neither its paragraph nor its row of a table. */
export const openInline = new RegExp(
  `\\$(?!\\$|(?!${closing.source})${price.source})${/(?:(?!\n[ \t]*[\n|])[^$`])*/.source}`,
)

const oneOf = (...forms: RegExp[]): string => forms.map(({ source }) => source).join('|')

/**
 * What the renderer draws; "tabular" and "document" are none of its environments. A beginning without its end reaches
 * as far as the next beginning, so that a text of nothing else is read once; a "\\[" within a formula only breaks its
 * line.
 */
export const formula = new RegExp(
  oneOf(
    /\\begin\{((?:(?:fl)?align(?:ed)?(?:at)?|(?:sub)?array|[dr]?cases|eqnarray|equation|gather(?:ed)?|(?:small|[bBpvV])?matrix|multlined?|split)\*?)\}(?:(?!\\begin\{\1\})[^])*?\\end\{\1\}/,
    /\$\$[^`]+?\$\$/,
    /\\\((?:\\\\\(|(?!\\\()[^])*?\\\)/,
    /\\\[(?:\\\\\[|(?!\\\[)[^])*?\\\]/,
    // The dollar of a second price closes nothing.
    new RegExp(`${openInline.source}\\$(?!\\d)`),
  ),
)

/** What no rule of Markdown may change. A placeholder that the text holds by itself stands aside like a formula. */
export const asTyped = new RegExp(
  oneOf(/```[^`\n]*\n[^]*?(?:```|$)|`[^`\n]*`/, formula, /\((?=[^()`]*\\)[^()`]*\)/, /@@MATH\d+@@/),
  'g',
)

/** In a quote each further line of a formula begins with a ">", which would be drawn. */
function withoutQuoteMarks(piece: string, text: string, place: number): string {
  const isQuoted = piece.includes('\n') && text[text.lastIndexOf('\n', place) + 1] === '>'
  return isQuoted ? piece.replace(/\n(?:>[ \t]*)+/g, '\n') : piece
}

/** Takes out what was typed as it stands, formulas above all, so that no Markdown rule reads its stars and underscores. */
export function shieldFormulas(text: string) {
  const pieces: string[] = []
  const setAside = (piece: string) => `@@MATH${pieces.push(piece) - 1}@@`
  return {
    shielded: text
      // The converters know code by its backticks.
      .replace(asTyped, (piece, _, place) =>
        piece[0] === '`' ? piece : setAside(withoutQuoteMarks(piece, text, place)),
      )
      // In 2*3*4 the star multiplies, and C# is a name.
      .replace(/([a-z\d])\*(?=[a-z\d])/gi, (_, factor) => factor + setAside('*'))
      .replace(/([a-z])(#+)(?=[ \t])/gi, (_, name, sharps) => name + setAside(sharps)),
    unshield: (html: string, write = (piece: string) => piece): string =>
      html.replace(/@@MATH(\d+)@@/g, (placeholder, place) => write(pieces[place] ?? placeholder)),
  }
}
