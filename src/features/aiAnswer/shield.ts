const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => entities[sign])

/** The first form that fits is taken. A placeholder that the text holds by itself stands aside like a formula. */
export const formulaForms = /\$\$[^]*?\$\$|\\\([^]*?\\\)|\\\[[^]*?\\\]|\$[^]*?\$|\((?=[^()]*\\)[^()]*\)|@@MATH\d+@@/g

/** Takes the formulas out of a text, so that no Markdown rule reads their stars and underscores. */
export function shieldFormulas(text: string) {
  const formulas: string[] = []
  return {
    shielded: text.replace(formulaForms, (formula) => `@@MATH${formulas.push(formula) - 1}@@`),
    unshield: (piece: string, write = (formula: string) => formula): string =>
      piece.replace(/@@MATH(\d+)@@/g, (placeholder, place) => write(formulas[place] ?? placeholder)),
  }
}
