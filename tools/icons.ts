import { createRequire } from 'node:module'
import { NodeTypes, type NodeTransform } from '@vue/compiler-core'
import type { ComponentResolver } from 'unplugin-vue-components'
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

/** The icon as markup; nothing when its set doesn't hold it. */
function picture(setName: string, name: string): string | undefined {
  const set = iconSet(setName)
  const icon = set.icons[name] ?? set.icons[set.aliases?.[name]?.parent ?? '']
  if (!icon) return undefined
  const width = icon.width ?? set.width ?? 16
  const height = icon.height ?? set.height ?? 16
  return `<svg viewBox='0 0 ${width} ${height}' aria-hidden='true'>${icon.body.replaceAll('"', "'")}</svg>`
}

/** For the compiler of templates: an `<i>` whose class is an icon, or is not known yet, gets `v-icon`. */
export const markIcons: NodeTransform = (node) => {
  if (node.type !== NodeTypes.ELEMENT || node.tag !== 'i' || node.children.length) return
  const { loc, props } = node
  const mayNameIcon = ({ loc: { source } }: (typeof props)[number]) =>
    source.startsWith(':class') || source.search(iconClass) >= 0
  if (!props.some(mayNameIcon) || props.some(({ name }) => name === 'icon')) return
  props.push({ type: NodeTypes.DIRECTIVE, name: 'icon', exp: undefined, arg: undefined, modifiers: [], loc })
}

export const iconDirective: ComponentResolver = {
  type: 'directive',
  resolve: (name) => (name === 'Icon' ? { name: 'vIcon', from: '@/framework/icons' } : undefined),
}

/**
 * Icons are classes of an `<i>`, such as `i-solar-home-smile-linear`. Each file brings the pictures that it names,
 * so that a screen's icons load with the screen.
 */
export const icons = (): Plugin => ({
  name: 'icons',
  transform(code, id) {
    const [file] = id.split('?')
    if (!/\/src\/.*\.(vue|ts)$/.test(file) || id.includes('type=style')) return undefined
    const found = new Map(Array.from(code.matchAll(iconClass), ([name, set, icon]) => [name, picture(set, icon)]))
    if (!found.size) return undefined
    const unknown = [...found].filter(([, markup]) => !markup).map(([name]) => name)
    if (unknown.length) this.error(`There is no icon ${unknown.join(', ')}`)
    const call = `import { addIcons } from '${runtime}'\naddIcons(${JSON.stringify(Object.fromEntries(found))})\n`
    return { code: call + code, map: null }
  },
})
