import DOMPurify from 'dompurify'

const bareAttributes = 'alt|autoplay|controls|download|hidden|loop|muted|nowrap|playsinline|reversed'

/** A "<" that begins no tag, as in "a<b and c>d": attributes have values, but for a few. */
const strayBracket = new RegExp(
  `<(?!/?[a-z][\\w:-]*(?:\\s+(?:[\\w:-]+\\s*=|(?:${bareAttributes})\\b)(?:"[^"]*"|'[^']*'|[^<>"'])*)?\\s*/?>|!--)`,
  'gi',
)

// The app's own classes would let a text dress up as the app; only marks for code and TeX stay.
DOMPurify.addHook('uponSanitizeAttribute', (_, attribute) => {
  if (attribute.attrName === 'class') attribute.keepAttr = /^(hljs|language-|tex2jax)/.test(attribute.attrValue)
})

/**
 * Makes HTML of other people safe to show: without scripts, event attributes, frames, forms and
 * script addresses, and without style sheets, which would reach the whole app. Styles of single
 * elements, pictures, tables and TeX stay.
 */
export function cleanHtml(html: string): string {
  return DOMPurify.sanitize(html.replace(strayBracket, '&lt;'), {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'select', 'textarea', 'dialog'],
    FORBID_ATTR: ['id', 'name', 'autofocus'],
    ALLOWED_URI_REGEXP: /^(?:https?:|mailto:|tel:|data:image\/|blob:|\/|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
  })
}
