import { escapeHtml } from './shield'

// No rule looks far for an end that may be missing: a text of nothing but beginnings would hold the phone up.
const rules: [RegExp, (...found: string[]) => string][] = [
  [/(#{1,6})[ \t]+(.*)/g, (_, marks, line) => `<h${marks.length}>${line}</h${marks.length}>`],
  [/\*\*([^*]+)\*\*/g, (_, text) => `<strong>${text}</strong>`],
  // A star in front of a blank begins a list item or multiplies.
  [/\*(?!\s)([^*]+)\*/g, (_, text) => `<em>${text}</em>`],
  [/^[ \t]*[-*+][ \t]+(.*)/gm, (_, line) => `<li>${line}</li>`],
  [/<li>[^]*<\/li>/, (items) => `<ul>${items}</ul>`],
  [/\[([^[\]]*)\]\((https?:\/\/[^\s()<>]+)\)/gi, (_, text, address) => `<a href="${address}">${text}</a>`],
  [/\n/g, () => '<p></p>'],
]

/** Android's converter: a few replacements, one after the other. It knows no quotes and no tables. */
export function convertSimply(shielded: string): string {
  // Code stands aside as well. Once the text is escaped, only the converter writes a "<".
  const codes: string[] = []
  const setAside = (code: string) => `<${codes.push(code) - 1}>`
  const prose = escapeHtml(shielded)
    .replace(/```([\w+#-]*)(?![\w+#-])[^`\n]*\n([^]*?)(?:```|$)/g, (_, language, code) =>
      setAside(`<pre><code class="${language}">${code}</code></pre>`),
    )
    .replace(/`([^`<]+)`/g, (_, code) => setAside(`<code>${code}</code>`))
  return rules
    .reduce((html, [form, write]) => html.replace(form, write), prose)
    .replace(/<(\d+)>/g, (_, place) => codes[place])
}
