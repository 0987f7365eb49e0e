import type { IncomingMessage, ServerResponse } from 'node:http'
import { Readable } from 'node:stream'
import { pipeline } from 'node:stream/promises'
import { route } from './route'

/** Answers a request of Node's server. What isn't the service's own business goes to `orElse`. */
export async function respond(
  incoming: IncomingMessage,
  outgoing: ServerResponse,
  orElse: (request: Request) => Promise<Response> | void,
): Promise<void> {
  // On a phone the app's pages come from the phone itself, so that every call crosses origins.
  if (!incoming.url?.startsWith('/_control/')) outgoing.setHeader('access-control-allow-origin', '*')
  if (incoming.method === 'OPTIONS') return void outgoing.writeHead(204, { 'access-control-allow-headers': '*' }).end()

  try {
    const request = await toRequest(incoming, outgoing)
    const response = (await route(request, isLocal(incoming))) ?? (await orElse(request))
    if (response) await send(response, outgoing)
  } catch (error) {
    if (outgoing.destroyed) return // the app has left
    console.error(error)
    outgoing.writeHead(500).end()
  }
}

async function toRequest(incoming: IncomingMessage, outgoing: ServerResponse): Promise<Request> {
  const left = new AbortController()
  outgoing.on('close', () => left.abort())

  const chunks: Buffer[] = []
  for await (const chunk of incoming) chunks.push(chunk)

  const { method, headers, url = '/' } = incoming
  // Base addresses end with a slash and paths begin with one, so that the app asks for "/zembrit//pk/bg.png".
  const path = url.replace(/^[^?]*/, (text) => text.replace(/\/+/g, '/'))
  const request = new Request(`http://${headers.host}${path}`, {
    method,
    headers: headers as Record<string, string>,
    body: chunks.length ? Buffer.concat(chunks) : undefined,
  })
  // A signal that is handed to a request reaches its listeners only until the request is collected, and a stream outlives it.
  return Object.defineProperty(request, 'signal', { value: left.signal })
}

async function send(response: Response, outgoing: ServerResponse): Promise<void> {
  if (response.type === 'error') return cut(outgoing)
  outgoing.statusCode = response.status
  outgoing.setHeaders(response.headers)
  if (response.body && response.headers.get('content-type') === 'text/event-stream') {
    await pipeline(Readable.fromWeb(response.body as never), outgoing)
  } else {
    outgoing.end(Buffer.from(await response.arrayBuffer()))
  }
}

/** Ends the connection amid the reply: browsers ask again, unheard, where none has begun. */
function cut(outgoing: ServerResponse): void {
  outgoing.writeHead(200, { 'content-length': '1' }).flushHeaders()
  outgoing.socket?.end()
}

const isLocal = ({ socket }: IncomingMessage) => /^(::1|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '')
