import type { Directive } from 'vue'

/** By class, the icons that screens have brought: as markup, and from their first use on as an element to copy. */
const pictures = new Map<string, string | Node>()

/** The build calls this for every file that names icons. */
export function addIcons(icons: Record<string, string>): void {
  for (const [name, markup] of Object.entries(icons)) if (!pictures.has(name)) pictures.set(name, markup)
}

let made = 0

function pictureOf(name: string): Node {
  const known = pictures.get(name)!
  if (typeof known !== 'string') return known.cloneNode(true)
  const holder = document.createElement('i')
  // Each copy needs ids of its own: a mask of a covered page masks nothing.
  holder.innerHTML = known.replace(/(id='|#)SVG/g, `$&${++made}-`)
  if (!known.includes(' id=')) pictures.set(name, holder.firstChild!.cloneNode(true))
  return holder.firstChild!
}

const drawn = new WeakMap<Element, string | undefined>()

function draw(element: Element): void {
  const name = element.className.split(' ').find((one) => pictures.has(one))
  if (name === drawn.get(element)) return
  drawn.set(element, name)
  element.textContent = ''
  if (name) element.append(pictureOf(name))
}

/**
 * Puts the icon that a class names into its element; the build gives this to every `<i>` that may name one. As a
 * background or a mask each icon would be a document of its own, which takes a modest phone 10 ms to make.
 */
export const vIcon: Directive<Element> = { beforeMount: draw, updated: draw }
