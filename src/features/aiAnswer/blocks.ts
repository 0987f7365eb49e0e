import { asTyped, openInline } from './shield'

/** An empty line, then a line that goes on with nothing above it: it is neither indented nor an item of a list. */
const blockStart = /\n[ \t]*\n(?=[^\s\d*+-]|[*+-][^\s]|\d+[^\d.)])/g
const fence = /^ {0,3}```/gm

/** Puts dots, which end no paragraph, in place of what is whole. No formula goes on behind code. */
const blankOut = (text: string) => text.replace(asTyped, (piece) => (piece[0] === '`' ? '`' : '.').repeat(piece.length))

const isWhole = (text: string) => !/\$\$|\\[([]/.test(blankOut(text)) && (text.match(fence)?.length ?? 0) % 2 === 0

/**
 * Cuts a growing text into the blocks that nothing still to come can change, and the open rest. No cut lies within a
 * formula, a list or fenced code.
 */
function cutBlocks(text: string): { blocks: string[]; rest: string } {
  const blocks: string[] = []
  let from = 0
  for (const gap of text.matchAll(blockStart)) {
    const block = text.slice(from, gap.index + gap[0].length)
    if (!isWhole(block)) continue
    blocks.push(block)
    from += block.length
  }
  return { blocks, rest: text.slice(from) }
}

/** Its end is awaited to the end of the paragraph. Half of "\begin" begins one, too. */
const openFormula = new RegExp(
  `(?:${openInline.source}|${/(?:\$\$|\\(?:[([]|begin|[a-z]*$))(?:(?!\n[ \t]*\n)[^])*/.source})$`,
)

/** "$HOME 是主目录" reads as text, as long as no command or brace comes. */
const readable = /^\$(?!\$)(?=[^\\{]*$)[^]*?(?:[\n\u2e80-\uffff]| [a-z]{3})/

/** A growing text up to the formula that is still being written. */
function withoutOpenFormula(text: string): string {
  const place = blankOut(text).search(openFormula)
  if (place < 0 || readable.test(text.slice(place))) return text
  // After a bare "-" the line above would be a heading.
  return `${text.slice(0, place)}\u200b`
}

/** Android's converter makes one list of all items, and of what lies between them. That looks no different from many. */
const withoutListTags = (html: string) => html.replace(/<\/?ul>/g, '')

/**
 * Follows a text as it grows, and gives its HTML block by block: a block that is closed is converted once. The
 * finished text is converted whole, and keeps its blocks where they come to the same: drawing a long answer anew
 * would hold a phone up for half a second.
 */
export function followAnswer(convert: (markdown: string) => string) {
  let closedText = ''
  let closed: string[] = []

  return (text: string, isGrowing = false): string[] => {
    if (!text.startsWith(closedText)) [closedText, closed] = ['', []]
    if (!isGrowing && !closed.length) return [convert(text)]
    const { blocks, rest } = cutBlocks(text.slice(closedText.length))
    closedText += blocks.join('')
    closed.push(...blocks.map(convert))
    const all = [...closed, convert(isGrowing ? withoutOpenFormula(rest) : rest)]
    if (isGrowing) return all
    const whole = convert(text)
    return withoutListTags(all.join('')) === withoutListTags(whole) ? all : [whole]
  }
}
