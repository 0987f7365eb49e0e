import { installMissing } from './install.mjs'

installMissing()
const { createServer } = await import('vite')

/** Puts the stand-in service in front of the app, and loads it anew when its sources change. */
const service = {
  name: 'stand-in-service',
  configureServer(vite) {
    const load = () => vite.ssrLoadModule('/service/index.ts')
    vite.middlewares.use(async (request, response, next) => (await load()).respond(request, response, () => next()))
    vite.httpServer.on('upgrade', async (request, stream, head) => {
      if (request.url.startsWith('/websocket/')) (await load()).connect(request, stream, head)
    })
  },
}

const server = await createServer({
  plugins: [service],
  server: { port: Number(process.env.PORT ?? 5180), strictPort: true },
})
await server.listen()
console.log(`Zembrit: ${server.resolvedUrls.local[0]}`)
