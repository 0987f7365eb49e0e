import { existsSync, readFileSync, statSync } from 'node:fs'
import { dirname, relative, resolve } from 'node:path'

const importLine = /^(?:import|export)\s(?:[^'=(]*?\sfrom\s)?'((?:@\/|\.)[^']*)'/gm

function fileOf(name, importer) {
  const path = name.startsWith('@/') ? resolve('src', name.slice(2)) : resolve(dirname(importer), name)
  return [path, `${path}.ts`, `${path}/index.ts`].find((file) => existsSync(file) && statSync(file).isFile())
}

const known = new Map()

/** What a file imports, types included. Kept until the file changes, since an editor's lint lives long. */
function importsOf(file) {
  const { mtimeMs } = statSync(file)
  if (known.get(file)?.mtimeMs !== mtimeMs) {
    const names = [...readFileSync(file, 'utf8').matchAll(importLine)].map(([, name]) => name)
    known.set(file, { mtimeMs, files: names.flatMap((name) => fileOf(name, file) ?? []) })
  }
  return known.get(file).files
}

function wayBetween(from, to, seen = new Set()) {
  if (from === to) return [to]
  if (seen.has(from)) return undefined
  seen.add(from)
  for (const next of importsOf(from)) {
    const way = wayBetween(next, to, seen)
    if (way) return [from, ...way]
  }
}

/** The lint rule that no files import each other in a circle. */
export const noCycles = {
  create: (context) => ({
    'ImportDeclaration, ExportNamedDeclaration[source], ExportAllDeclaration'(node) {
      const name = node.source.value
      const file = /^(@\/|\.)/.test(name) && fileOf(name, context.filename)
      const way = file && file !== context.filename && wayBetween(file, context.filename)
      if (way) context.report({ node, message: `A circle: ${way.map((one) => relative('.', one)).join(' → ')}` })
    },
  }),
}
