import { readdirSync, statSync } from 'node:fs'
import { join, resolve } from 'node:path'

const appSources = [
  ...['src', 'public', 'index.html', '.env'],
  ...['vite.config.ts', 'uno.config.ts', 'tools/icons.ts', 'tools/formulas.ts', 'tools/roads.ts', 'package-lock.json'],
]
const serviceSources = ['service', 'src/common/api', 'tools/build.mjs', 'package-lock.json']

/** When a file, or anything in a folder, changed last; 0 where there is nothing. */
function changedAt(path) {
  const entry = statSync(path, { throwIfNoEntry: false })
  if (!entry?.isDirectory()) return entry?.mtimeMs ?? 0
  return Math.max(entry.mtimeMs, ...readdirSync(path).map((name) => changedAt(join(path, name))))
}

const isOlder = (build, sources) => changedAt(build) < Math.max(...sources.map(changedAt))

/**
 * Sign-ins and orders of tests reach the stand-in alone, whatever service a developer's shell or own files name: the
 * environment wins over the files.
 */
export function useStandIn() {
  for (const name of Object.keys(process.env)) if (name.startsWith('VITE_')) delete process.env[name]
  process.loadEnvFile('.env')
}

/** Builds the app and its stand-in service, each where its sources are newer than its build. */
export async function buildWhereNeeded() {
  useStandIn()
  const app = isOlder('dist/app/index.html', appSources)
  const service = isOlder('dist/service/index.js', serviceSources)
  if (!app && !service) return

  console.log('Building …')
  const { build } = await import('vite')
  if (app) await build({ logLevel: 'warn' })
  if (service) {
    await build({
      configFile: false,
      logLevel: 'warn',
      resolve: { alias: { '@': resolve('src') } },
      build: { ssr: 'service/index.ts', outDir: 'dist/service', target: 'node20', copyPublicDir: false },
    })
  }
}

// Playwright's global setup.
export default buildWhereNeeded
