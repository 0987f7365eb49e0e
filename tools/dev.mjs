import { useStandIn } from './build.mjs'
import { installMissing } from './install.mjs'

installMissing()
useStandIn()
const { createServer } = await import('vite')

/** Puts the stand-in service in front of the app. When its sources change, it starts anew and the app reloads. */
const standIn = {
  name: 'stand-in-service',
  configureServer(vite) {
    let current
    async function load() {
      const service = await vite.ssrLoadModule('/service/index.ts')
      if (current && current !== service) service.takeSignInsFrom(current)
      return (current = service)
    }
    vite.middlewares.use(async (request, response, next) => (await load()).respond(request, response, () => next()))
    vite.httpServer.on('upgrade', async (request, stream, head) => {
      if (request.url.startsWith('/websocket/')) (await load()).connect(request, stream, head)
    })
  },
  hotUpdate({ modules, server }) {
    if (this.environment.name === 'ssr' && modules.length) server.ws.send({ type: 'full-reload' })
  },
}

const server = await createServer({
  plugins: [standIn],
  server: { port: Number(process.env.PORT ?? 5180), strictPort: true },
})
// As in `service/index.ts`: a long question to the AI travels in its address.
server.httpServer.maxHeaderSize = 128 * 1024
await server.listen()
console.log(`Zembrit: ${server.resolvedUrls.local[0]}`)
