import { textOf } from '@/common/html'

/** Signs of a plain keyboard, each with those that stand for it in books and on Chinese keyboards. */
const variants = {
  "'": '‘’′',
  '"': '“”',
  '-': '‐–—−',
  '.': '。',
  ':': '∶',
  '/': '⁄',
  '*': '×',
  '[': '【',
  ']': '】',
  '<=': '≤≦',
  '>=': '≥≧',
  '!=': '≠',
}
const plainSigns = new Map(Object.entries(variants).flatMap(([sign, others]) => [...others].map((one) => [one, sign])))

/** Raised numbers get a "^": "10²" isn't 102. */
const withPlainSigns = (text: string) =>
  text
    .replace(/[²³¹⁰-ⁿ]+/g, '^$&')
    .normalize('NFKC')
    .replace(/[^\w\s]/g, (sign) => plainSigns.get(sign) ?? sign)

/** The words of an answer that may be HTML: "went" for "<p>went</p>". */
const wordsOf = (html: string) =>
  textOf(html.replace(/<sup\b/gi, '^$&').replace(/<(br|\/p|\/div|\/li|\/td)\b/gi, ' $&'))

/** "李白 杜甫" for "①李白②杜甫" or "1.李白 2.杜甫", but "①③" as it is. */
const withoutCount = (text: string) =>
  /^\s*(①|[(（]1[)）]|1[.、．]).+(②|[(（]2[)）]|2[.、．])./s.test(text)
    ? text.replace(/[①-⑨]|[(（]\d[)）]|\d[.、．](?!\d)/g, ' ')
    : text

/** Capitals count in genes alone, such as "AaBb" and "XBXb". */
const withoutCapitals = (text: string) =>
  text.replace(/[a-z]+/gi, (word) => (/^(([a-z])\2)*(x[a-z](y|x[a-z]))?$/i.test(word) ? word : word.toLowerCase()))

/** Formulas as a phone's keyboard writes them: "x2" for "x²", "3x4" for "3×4", "60-100" for "60～100", "sinx" for "sin x". */
const withPlainFormulas = (text: string) =>
  text
    .replace(/\*(?=\d)/g, 'x')
    .replace(/(^|x|[a-wyz]\d*|[^\w)])\^(?=[\w+-])/gi, '$1')
    .replace(/~(?=\s?\d)/g, '-')
    .replace(/ ?(sin|cos|tan|log|lg|ln) ?(?=[a-z]\b|\d)/gi, '$1')

/** What parts words or blanks becomes a comma, or nothing where they stay apart without it, as in "x = 2". */
const evenlyParted = (text: string) =>
  text
    // Elsewhere quotes may belong to code.
    .replace(/"([^"]*)"/g, (quoted, words: string) => (/\p{Script=Han}/u.test(words) ? ` ${words} ` : quoted))
    // "5!" is another number.
    .replace(/(\p{Script=Han}|[a-z]{2})[?!](?!\S)/giu, '$1')
    .replace(/([\s\u200b,;、·•・《》〈〉]|\.{2,}|\.(?!\w)|[/|](?=\p{Script=Han}))+/gu, ' ')
    // "10 000"
    .replace(/(\d) (?=\d{3}(?!\d))/g, '$1')
    .replace(/([a-z]) (?=[a-z])|(\d) (?=-?\d)/gi, '$1$2,')
    .replace(/ /g, '')

const plain = (text: string) => evenlyParted(withoutCapitals(withPlainFormulas(withPlainSigns(withoutCount(text)))))

/** What of a text counts where this answer is right. */
function formFor(answer: string): (text: string) => string {
  // Signs alone, as where a comma is asked for, stay what they are.
  if (!/[\p{L}\p{N}]/u.test(answer)) return (text) => withPlainSigns(text).replace(/\s/g, '')
  // "①③" and "A、C" name statements, and are typed as "13" or "AC", too.
  if (/^[①-⑳A-H\s,，、;；]+$/.test(answer))
    return (text) => withoutCapitals(withPlainSigns(text)).replace(/[\s,、;.]/g, '')
  return plain
}

/** Whether a teacher would take the typed text for the right answer. */
export function isSameAnswer(typed: string, answer: string): boolean {
  // An answer about HTML stands for itself.
  return [answer, wordsOf(answer)].some((right) => {
    const form = formFor(right)
    return form(right) !== '' && form(typed) === form(right)
  })
}
