import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const textsIn = (folder: string, ending: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith(ending))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8'))

const found = (text: string, pattern: RegExp) => Array.from(text.matchAll(pattern), ([, name]) => name).sort()

const scripts = textsIn('src/platform', '.ts').join('\n')
const java = textsIn('phone', '.java')
const swift = textsIn('phone', '.swift')

/** What the base class answers where a plugin doesn't. */
const inherited = ['checkPermissions', 'requestPermissions']
/** What is asked for on the other system only. */
const elsewhere = { android: ['isCaptured'], ios: ['requestPermissions'] }

const plugins = Array.from(scripts.matchAll(/registerPlugin<(\w+)>\('(\w+)'\)/g), ([, type, name]) => {
  const [, body] = new RegExp(`interface ${type} \\{\n(.*?)\n\\}`, 's').exec(scripts)!
  return { name, methods: found(body, /^  (?!addListener)(\w+)\(/gm) }
})

test.each(plugins.filter(({ name }) => !name.startsWith('Apple')))(
  'Android has all methods of $name',
  ({ name, methods }) => {
    const source = java.find((text) => text.includes(`name = "${name}"`))!
    const written = found(source, /@PluginMethod\n\s+public void (\w+)\(PluginCall/g)
    expect([...written, ...elsewhere.android, ...inherited]).toEqual(expect.arrayContaining(methods))
  },
)

test.each(plugins)('iOS has all methods of $name, and lists them', ({ name, methods }) => {
  const source = swift.find((text) => text.includes(`jsName = "${name}"`))!
  const listed = found(source, /CAPPluginMethod\(name: "(\w+)"/g)
  expect(found(source, /@objc (?:override public )?func (\w+)\(_ call: CAPPluginCall\)/g)).toEqual(listed)
  expect([...listed, ...elsewhere.ios]).toEqual(expect.arrayContaining(methods))
})
