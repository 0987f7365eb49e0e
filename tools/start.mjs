import { buildWhereNeeded } from './build.mjs'
import { installMissing } from './install.mjs'

installMissing()
await buildWhereNeeded()
const { startService } = await import('../dist/service/index.js')
const { url } = await startService({ port: Number(process.env.PORT ?? 5180) })
console.log(`Zembrit: ${url}`)
