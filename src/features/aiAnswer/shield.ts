const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => entities[sign])

/**
 * The first form that fits is taken. A beginning without its end reaches as far as the next beginning, so that a text
 * of nothing else is read once; a "\\[" within a formula only breaks its line. A placeholder that the text holds by
 * itself stands aside like a formula.
 */
export const formulaForms = new RegExp(
  [
    /\\begin\{([a-z]+\*?)\}(?:(?!\\begin\{\1\})[^`])*?\\end\{\1\}/,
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

/** Takes out what was typed as it stands, formulas above all, so that no Markdown rule reads its stars and underscores. */
export function shieldFormulas(text: string) {
  const pieces: string[] = []
  const setAside = (piece: string) => `@@MATH${pieces.push(piece) - 1}@@`
  return {
    shielded: text
      .replace(formulaForms, setAside)
      // In 2*3*4 the star multiplies, and C# is a name.
      .replace(/([a-z\d])\*(?=[a-z\d])/gi, (_, factor) => factor + setAside('*'))
      .replace(/([a-z])(#+)(?=[ \t])/gi, (_, name, sharps) => name + setAside(sharps)),
    unshield: (html: string, write = (piece: string) => piece): string =>
      html.replace(/@@MATH(\d+)@@/g, (placeholder, place) => write(pieces[place] ?? placeholder)),
  }
}
