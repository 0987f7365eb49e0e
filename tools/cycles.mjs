import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs'
import { dirname, relative, resolve, sep } from 'node:path'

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

const features = resolve('src/features')

/** The folder of the feature that a file belongs to, if it is a feature's. */
const featureOf = (file) =>
  file.startsWith(features + sep) ? resolve(features, relative(features, file).split(sep)[0]) : undefined

/** The features that the files of one import. */
function featuresUsedBy(feature) {
  const names = readdirSync(feature, { recursive: true }).filter((name) => /\.(ts|vue)$/.test(name))
  return new Set(names.flatMap((name) => importsOf(resolve(feature, name))).flatMap((file) => featureOf(file) ?? []))
}

function wayBetween(from, to, stepsFrom, seen = new Set()) {
  if (from === to) return [to]
  if (seen.has(from)) return undefined
  seen.add(from)
  for (const next of stepsFrom(from)) {
    const way = wayBetween(next, to, stepsFrom, seen)
    if (way) return [from, ...way]
  }
}

/** A lint rule against imports that lead back. `placeOf` gives what a file counts as, `stepsFrom` what that imports. */
const noCircles = (placeOf, stepsFrom) => ({
  create: (context) => ({
    'ImportDeclaration, ExportNamedDeclaration[source], ExportAllDeclaration'(node) {
      const name = node.source.value
      const file = /^(@\/|\.)/.test(name) && fileOf(name, context.filename)
      const [own, other] = [placeOf(context.filename), file && placeOf(file)]
      const way = own && other && own !== other && wayBetween(other, own, stepsFrom)
      if (way) context.report({ node, message: `A circle: ${way.map((one) => relative('.', one)).join(' → ')}` })
    },
  }),
})

/** No files import each other in a circle. */
export const noCycles = noCircles((file) => file, importsOf)

/** Features use each other in one direction only, whichever of their files do the importing. */
export const noFeatureCycles = noCircles(featureOf, featuresUsedBy)
