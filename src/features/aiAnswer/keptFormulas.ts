import { isFull, typeset } from '@/common/formulas'
import { formula } from './shield'

/** The formulas made last, by their source: a growing answer, and a row that comes into sight, draw them again. */
const made = new Map<string, Node>()
const mostKept = 400

async function make(place: HTMLElement, source: string): Promise<void> {
  // Not in the task that has drawn the text: together they would hold a phone up.
  await new Promise((resolve) => setTimeout(resolve))
  await typeset(place).finally(() => (place.hidden = false))
  if (!place.firstElementChild) return
  made.set(source, place.cloneNode(true))
  if (made.size > mostKept) made.delete(made.keys().next().value!)
}

function proseOf(element: Element): Text[] {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  while (walker.nextNode()) texts.push(walker.currentNode as Text)
  return texts.filter((text) => !text.parentElement!.closest('pre, code, a'))
}

/** A formula takes the stop behind it along, which would begin the next line. */
function keepStop(place: HTMLElement, rest: Text): void {
  const drawn = place.querySelector('mjx-container')
  const stop = /^[，。；：、！？,.;:!?]/.exec(rest.data)?.[0]
  if (!drawn || !stop) return
  const line = drawn.hasAttribute('display') ? drawn : place
  line.append(stop)
  place.style.whiteSpace = 'nowrap'
  rest.deleteData(0, 1)
}

/** About the room that a formula will need, told from its signs: height on lines of its own, else width. */
function roomFor(source: string): string {
  if (/^(\$\$|\\[[b])/.test(source)) {
    const lines = source.split('\\\\')
    const high = lines.filter((line) => /\\(d?frac|int|lim|prod|sum)/.test(line))
    return `--display: block; --height: ${lines.length * 1.6 + high.length * 1.4}em`
  }
  const signs = source.match(/\\[a-z]+|[^\s\\{}^_$&]/gi) ?? []
  return `--width: ${signs.length * 0.7}em`
}

function waitingPlace(source: string): HTMLElement {
  const place = document.createElement('span')
  return Object.assign(place, { textContent: source, hidden: true, style: roomFor(source) })
}

/**
 * Typesets the formulas of an element that was just drawn. Those made before stand at once, so nothing flickers; the
 * others wait hidden for their turn.
 */
export function placeFormulas(element: Element): void {
  // A chat opens, and is scrolled back, from an answer's end.
  for (let text of proseOf(element).reverse()) {
    for (let found = formula.exec(text.data); found; found = formula.exec(text.data)) {
      if (isFull(element)) return
      const source = found[0]
      const piece = text.splitText(found.index)
      text = piece.splitText(source.length)
      const known = made.get(source)?.cloneNode(true) as HTMLElement | undefined
      const place = known ?? waitingPlace(source)
      piece.replaceWith(place)
      const rest = text
      const finish = () => keepStop(place, rest)
      if (known) finish()
      else make(place, source).then(finish, (error) => console.warn(error))
    }
  }
}
