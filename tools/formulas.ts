import { readdirSync, readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { dirname, join } from 'node:path'
import type { Plugin } from 'vite'

const source = join(dirname(createRequire(import.meta.url).resolve('mathjax/package.json')), 'es5')
const fonts = 'output/chtml/fonts/woff-v2'

/** The formula renderer and its fonts, by the names under which the app loads them. */
const files = new Map([
  ['static/mathjax/tex-chtml-full.js', join(source, 'tex-chtml-full.js')],
  ['static/mathjax/ui/safe.js', join(source, 'ui/safe.js')],
  ...readdirSync(join(source, fonts)).map((font): [string, string] => [
    `static/mathjax/fonts/${font}`,
    join(source, fonts, font),
  ]),
])

/** Ships the renderer with the app: it finds its fonts by their names, so it can't be bundled. */
export const formulas = (): Plugin => ({
  name: 'formulas',
  configureServer({ middlewares }) {
    middlewares.use((request, response, next) => {
      const file = files.get(request.url?.slice(1) ?? '')
      if (!file) return next()
      if (file.endsWith('.js')) response.setHeader('Content-Type', 'text/javascript')
      response.end(readFileSync(file))
    })
  },
  generateBundle() {
    for (const [fileName, file] of files) this.emitFile({ type: 'asset', fileName, source: readFileSync(file) })
  },
})
