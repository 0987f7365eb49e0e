import hljs from 'highlight.js/lib/core'
import bash from 'highlight.js/lib/languages/bash'
import c from 'highlight.js/lib/languages/c'
import cpp from 'highlight.js/lib/languages/cpp'
import css from 'highlight.js/lib/languages/css'
import java from 'highlight.js/lib/languages/java'
import javascript from 'highlight.js/lib/languages/javascript'
import json from 'highlight.js/lib/languages/json'
import plaintext from 'highlight.js/lib/languages/plaintext'
import python from 'highlight.js/lib/languages/python'
import sql from 'highlight.js/lib/languages/sql'
import xml from 'highlight.js/lib/languages/xml'
import MarkdownIt from 'markdown-it'

/** What students are examined in. */
const languages = { bash, c, cpp, css, java, javascript, json, plaintext, python, sql, xml }

function makeParser() {
  for (const [name, language] of Object.entries(languages)) hljs.registerLanguage(name, language)
  const parser = MarkdownIt({ breaks: true, linkify: true })
  parser.linkify.set({ fuzzyLink: false, fuzzyEmail: false })
  parser.validateLink = (address) => /^https?:\/\//i.test(address)
  // Between "：" and "选", and beside a formula's placeholder, GitHub's rules would show the stars of "**答：**选 A".
  parser.inline.State = class extends parser.inline.State {
    override scanDelims(start: number, canSplitWord: boolean) {
      const found = super.scanDelims(start, canSplitWord)
      const [before = ' ', after = ' '] = [this.src[start - 1], this.src[start + found.length]]
      if (this.src[start] !== '*' || !/[@\u2010-\uffff]/.test(before + after)) return found
      return { ...found, can_open: after.trim() !== '', can_close: before.trim() !== '' }
    }
  }
  return parser
}

let parser: ReturnType<typeof makeParser> | undefined

/** A single "~" in front of a letter, a digit or a formula names a range; any other would strike text through. */
const withoutTildes = (text: string) =>
  text.replace(/~+(?=([\p{L}\p{N}]|@@MATH)?)/gu, (tildes, next) => (tildes === '~' && next ? '~' : ''))

/** The converter of iOS: GitHub's Markdown with coloured code. */
export function convertFully(shielded: string, unshield: (piece: string) => string): string {
  parser ??= makeParser()
  parser.set({
    highlight(code, name) {
      const language = /^[\w+#-]+$/.test(name) && hljs.getLanguage(name) ? name : 'plaintext'
      // What looked like a formula is code here, and the colouring would tear its placeholder apart.
      const { value } = hljs.highlight(unshield(code), { language })
      return `<pre><code class="hljs language-${language}">${value}</code></pre>`
    },
  })
  return parser.render(withoutTildes(shielded))
}
