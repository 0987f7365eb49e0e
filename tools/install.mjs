import { execSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const packagesIn = (lockFile) => JSON.parse(readFileSync(lockFile, 'utf8')).packages

/** Whether a package of the lock file is absent or there in another version. Optional ones belong to other systems. */
function isAnythingMissing() {
  const installedList = 'node_modules/.package-lock.json'
  if (!existsSync(installedList)) return true
  const installed = packagesIn(installedList)
  return Object.entries(packagesIn('package-lock.json')).some(
    ([path, { version, optional }]) => path && !optional && installed[path]?.version !== version,
  )
}

/** Installs the project's packages where they are missing. Imports nothing but Node's own modules. */
export function installMissing() {
  if (!isAnythingMissing()) return
  console.log('Installing packages …')
  execSync('npm ci --include=dev --no-audit --no-fund --loglevel=error', { stdio: 'inherit' })
}
