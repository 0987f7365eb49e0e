const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => entities[sign])

/** A formula without dollars around it. Other environments, such as "tabular" and "document", are not the renderer's. */
export const bareFormula =
  /\\begin\{((?:(?:fl)?align(?:ed)?(?:at)?|(?:sub)?array|[dr]?cases|eqnarray|equation|gather(?:ed)?|(?:small|[bBpvV])?matrix|multlined?|split)\*?)\}(?:(?!\\begin\{\1\})[^`])*?\\end\{\1\}/

/**
 * The first form that fits is taken. A beginning without its end reaches as far as the next beginning, so that a text
 * of nothing else is read once; a "\\[" within a formula only breaks its line. A placeholder that the text holds by
 * itself stands aside like a formula.
 */
export const formulaForms = new RegExp(
  [
    bareFormula,
    /\$\$[^]*?\$\$/,
    /\\\((?:\\\\\(|(?!\\\()[^])*?\\\)/,
    /\\\[(?:\\\\\[|(?!\\\[)[^])*?\\\]/,
    /\$[^]*?\$/,
    /\((?=[^()]*\\)[^()]*\)/,
    /@@MATH\d+@@/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
)

/** "$5 和 $6": where no command or brace comes before the next line, Chinese sign or English word, it reads as text. */
export const price = /\$[^$\\{]*?(?:[\n\u2e80-\uffff]| [a-z]{3})/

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
      .replace(formulaForms, (piece, _, place) => setAside(withoutQuoteMarks(piece, text, place)))
      // In 2*3*4 the star multiplies, and C# is a name.
      .replace(/([a-z\d])\*(?=[a-z\d])/gi, (_, factor) => factor + setAside('*'))
      .replace(/([a-z])(#+)(?=[ \t])/gi, (_, name, sharps) => name + setAside(sharps)),
    unshield: (html: string, write = (piece: string) => piece): string =>
      html.replace(/@@MATH(\d+)@@/g, (placeholder, place) => write(pieces[place] ?? placeholder)),
  }
}
