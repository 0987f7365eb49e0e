import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'

const sizes = { 'fluent-emoji-flat': 32, 'solar': 24 }
type IconSet = keyof typeof sizes

const sets = new Map<IconSet, string>()
const bodies = new Map<string, string>()

function textOf(set: IconSet): string {
  if (!sets.has(set)) {
    sets.set(set, readFileSync(createRequire(import.meta.url).resolve(`@iconify-json/${set}/icons.json`), 'latin1'))
  }
  return sets.get(set)!
}

/** Finds one icon in the text of its set, since reading the whole set would keep the first picture waiting. */
function find(set: IconSet, name: string): string {
  const entry =
    /^[\w-]+$/.test(name) && new RegExp(`"${name}": ?{\\s*"(body|parent)": ?("(?:[^"\\\\]|\\\\.)*")`).exec(textOf(set))
  if (!entry) return ''
  const value = JSON.parse(entry[2])
  return entry[1] === 'parent' ? find(set, value) : value
}

/** An icon as a part of a drawing, so wide and with its upper left corner there. */
export function icon(name: string, x: number, y: number, size: number, color = '#293F66'): string {
  const isSolar = name.startsWith('solar:')
  const set = isSolar ? 'solar' : 'fluent-emoji-flat'
  const plainName = name.replace('solar:', '')
  const body = bodies.get(name) ?? find(set, plainName)
  bodies.set(name, body)
  if (!body) return icon('sparkles', x, y, size)
  return `<g transform="translate(${x} ${y}) scale(${size / sizes[set]})" color="${color}">${body}</g>`
}
