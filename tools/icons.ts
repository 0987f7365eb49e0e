import { createRequire } from 'node:module'
import type { Plugin } from 'vite'

interface IconSet {
  icons: Record<string, { body: string; width?: number; height?: number }>
  aliases?: Record<string, { parent: string }>
  width?: number
  height?: number
}

const require = createRequire(import.meta.url)
const sets = new Map<string, IconSet>()
const names = ['solar', 'fluent-emoji-flat']
const iconClass = new RegExp(`(?<![\\w-])i-(${names.join('|')})-([a-z\\d-]+)`, 'g')
const runtime = '/src/framework/icons.ts'

function iconSet(name: string): IconSet {
  if (!sets.has(name)) sets.set(name, require(`@iconify-json/${name}/icons.json`))
  return sets.get(name)!
}

/** The icon as an address within a style; nothing when its set doesn't hold it. */
function picture(setName: string, name: string): string | undefined {
  const set = iconSet(setName)
  const icon = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent ?? '']
  if (!icon) return undefined
  const width = icon.width ?? set.width ?? 16
  const height = icon.height ?? set.height ?? 16
  const svg = `<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 ${width} ${height}'>${icon.body.replaceAll('"', "'")}</svg>`
  const address = svg.replace(/[%#<>{}]/g, (character) => encodeURIComponent(character))
  return `url("data:image/svg+xml,${address}")`
}

/**
 * Icons are classes such as `i-solar-home-smile-linear`. Each file brings the pictures that it names,
 * so that a screen's icons load with the screen; `styles.css` tells how they are drawn.
 */
export const icons = (): Plugin => ({
  name: 'icons',
  transform(code, id) {
    const [file] = id.split('?')
    if (!/\/src\/.*\.(vue|ts)$/.test(file) || id.includes('type=style')) return undefined
    const found = new Map(Array.from(code.matchAll(iconClass), ([name, set, icon]) => [name, picture(set, icon)]))
    if (!found.size) return undefined
    const unknown = [...found].filter(([, address]) => !address).map(([name]) => name)
    if (unknown.length) this.error(`There is no icon ${unknown.join(', ')}`)
    const call = `import { addIcons } from '${runtime}'\naddIcons(${JSON.stringify(Object.fromEntries(found))})\n`
    return { code: call + code, map: null }
  },
})
