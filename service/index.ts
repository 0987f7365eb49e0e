import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Duplex } from 'node:stream'
import { frameHandlers } from './answers'
import { serveApp } from './server/app'
import { respond } from './server/http'
import { acceptSocket, cutAllSockets } from './server/socket'
import { world } from './world'

export { respond, world }

/** Bytes. A question to the AI travels in its address, nine of them for a Chinese character. */
const maxHeaderSize = 128 * 1024

export const connect = (request: IncomingMessage, stream: Duplex, head: Buffer) =>
  acceptSocket(request, stream, head, frameHandlers)

/** Keeps developers signed in while they change the service. */
export function takeSignInsFrom(earlier: { world: typeof world }): void {
  for (const [token, id] of earlier.world.signIns) world.signIns.set(token, id)
}

/**
 * Starts the stand-in service with the built app, on a free port unless one is named. Services of one process share
 * their data.
 */
export async function startService({ port = 0, appFolder = 'dist/app' } = {}) {
  const server = createServer({ maxHeaderSize }, (incoming, outgoing) =>
    respond(incoming, outgoing, (request) => serveApp(appFolder, request)),
  )
  server.on('upgrade', connect)
  await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, resolve))

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    async stop() {
      cutAllSockets()
      server.closeAllConnections()
      await new Promise((resolve) => server.close(resolve))
    },
  }
}
