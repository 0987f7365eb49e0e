import { buildWhereNeeded } from './build.mjs'
import { installMissing } from './install.mjs'

installMissing()
await buildWhereNeeded()
const { startService } = await import('../dist/service/index.js')
const port = Number(process.env.PORT ?? 5180)
try {
  const { url } = await startService({ port })
  console.log(`Zembrit: ${url}`)
} catch (error) {
  if (error.code !== 'EADDRINUSE') throw error
  console.error(`Port ${port} is taken. Another one: PORT=${port + 1} npm start`)
  process.exitCode = 1
}
