import { readdirSync } from 'node:fs'
import { buildWhereNeeded } from './build.mjs'
import { ensureChromium } from './chromium.mjs'
import { installMissing } from './install.mjs'

/**
 * Measures the app on a slowed, phone-sized Chromium and prints one table. Each file of `bench/rows/` gives a list of
 * functions that measure and return rows. `npm run bench -- exam app:laterStarts` runs only this file and this function.
 */

installMissing()
ensureChromium()
await buildWhereNeeded()
const bench = await import('./bench/phone.mjs')

const all = readdirSync(new URL('bench/rows', import.meta.url)).map((file) => file.replace('.mjs', ''))
const wanted = process.argv.length > 2 ? process.argv.slice(2) : all
const widths = [64, 11, 16, 0]
const print = (row) => console.log(row.map((text, column) => text.padEnd(widths[column])).join(''))

print(['what', 'measured', 'aim', 'CPU slowed'])
for (const [file, only] of wanted.map((name) => name.split(':'))) {
  const { default: measures } = await import(`./bench/rows/${file}.mjs`)
  for (const measure of measures.filter(({ name }) => !only || name === only)) {
    for (const row of await measure()) print([...row, `${bench.slowdown.toFixed(1)} times`])
  }
}
await bench.browser.close()
await bench.service.stop()
process.exit()
