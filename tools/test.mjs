import { spawnSync } from 'node:child_process'
import { readFileSync, rmSync } from 'node:fs'
import { buildWhereNeeded } from './build.mjs'
import { ensureChromium } from './chromium.mjs'
import { installMissing } from './install.mjs'

const reports = { unit: 'test-results/unit.json', journeys: 'test-results/journeys.json' }

/** Runs one of the project's tools; gives whether it was content. */
function run(title, command, ...args) {
  console.log(`\n${title}`)
  const { status } = spawnSync('npx', ['--no-install', command, ...args], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
    env: { ...process.env, PLAYWRIGHT_JSON_OUTPUT_NAME: reports.journeys },
  })
  return status === 0
}

function read(report) {
  try {
    return JSON.parse(readFileSync(report, 'utf8'))
  } catch {
    return undefined
  }
}

installMissing()
ensureChromium()
rmSync('test-results', { recursive: true, force: true })
await buildWhereNeeded()

const checks = [
  run('Types', 'vue-tsc', '--noEmit'),
  run('Form (npm run format mends it)', 'prettier', '--check', '--log-level', 'warn', '.'),
  run('Lint', 'eslint', '.', '--max-warnings', '0'),
  run('Unit tests', 'vitest', 'run', '--reporter=dot', '--reporter=json', `--outputFile.json=${reports.unit}`),
  run('Journeys', 'playwright', 'test', '--reporter=list,json', '--output=test-results/journeys'),
]

const unit = read(reports.unit)
const journeys = read(reports.journeys)?.stats
const passed = (unit?.numPassedTests ?? 0) + (journeys?.expected ?? 0)
const failedTests = (unit?.numFailedTests ?? 0) + (journeys?.unexpected ?? 0)
// A check that fails without a failed test, such as the type check, counts as one.
const failed = failedTests || checks.filter((isContent) => !isContent).length

console.log(`\n${passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
