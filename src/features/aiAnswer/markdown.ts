import { playedPlatform } from '@/platform/system'
import { convertFully } from './fullMarkdown'
import { escapeHtml, shieldFormulas } from './shield'
import { convertSimply } from './simpleMarkdown'

/** Turns Markdown whose formulas stand aside into HTML. `unshield` gives a piece of it its formulas back. */
export type Converter = (shielded: string, unshield: (piece: string) => string) => string

export const converters: Record<typeof playedPlatform, Converter> = {
  android: (shielded) => convertSimply(shielded.replace(/^>[ \t]*/gm, '')),
  ios: convertFully,
}

/**
 * The HTML of a text in Markdown with TeX. Formulas come through as they were written, markup in the text shows as
 * text, and links lead to web addresses only.
 */
export function parseMarkdown(text: string | undefined, convert: Converter = converters[playedPlatform]): string {
  if (!text) return ''
  try {
    const { shielded, unshield } = shieldFormulas(text)
    return unshield(convert(shielded, unshield), escapeHtml)
  } catch (error) {
    console.error('Markdown parsing error:', error)
    return escapeHtml(text)
  }
}

const signs: Record<string, string> = { 'lt': '<', 'gt': '>', 'quot': '"', '#x27': "'", 'amp': '&' }

/** A text in Markdown as it reads on the screen, for the clipboard. */
export const readableText = (text: string, convert?: Converter): string =>
  parseMarkdown(text, convert)
    .replace(/<\/t[dh]>\n(?=<t[dh])/g, '\t')
    .replace(/<\/?(table|thead|tbody|tr|ul|ol|blockquote)\b[^>]*>\n/g, '')
    .replaceAll('<p></p>', '\n')
    .replace(/<[^>]*>/g, '')
    .replace(/&(lt|gt|quot|#x27|amp);/g, (_, name) => signs[name])
    .trim()
