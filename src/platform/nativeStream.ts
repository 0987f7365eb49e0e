import { encodeAddress } from './links'
import { copyToCache, removeFromCache } from './nativeFile'
import { Phone, type StreamPiece } from './phone'

export interface Exchange {
  url: string
  method: 'GET' | 'POST'
  headers: Record<string, string>
  body?: string | Blob
  /** The ms without any movement after which it is given up. */
  timeout: number
  /** Breaks it off. */
  signal?: AbortSignal
  /** Is told how much of the body has gone, 0 to 100. */
  onSent?: (percent: number) => void
  /** `length` is that of the reply in bytes, where the service names it. */
  onStatus(status: number, length?: number): void
  onBytes(bytes: Uint8Array<ArrayBuffer>): void
}

let exchanges = 0

const running = new Map<string, (piece: StreamPiece) => void>()
let listening: Promise<unknown> | undefined

/** One for all exchanges: an iPhone that loses a listener while it tells several of a piece can leave out another. */
const listen = () => (listening ??= Phone.addListener('stream', (piece) => running.get(piece.id)?.(piece)))

/** By a plain loop: `Uint8Array.from` takes fifteen times as long, seconds for a large download. */
function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  const characters = atob(text)
  const bytes = new Uint8Array(characters.length)
  for (let place = 0; place < bytes.length; place++) bytes[place] = characters.charCodeAt(place)
  return bytes
}

/**
 * Sends a request natively and hands the reply on as it arrives, whatever its status. Capacitor's own HTTP takes no
 * large body, and gives a reply only when it is whole.
 */
export async function exchangeOnPhone(exchange: Exchange): Promise<void> {
  const { url, body, signal, onSent, onStatus, onBytes, ...request } = exchange
  const id = `${Date.now()}.${++exchanges}`
  let isBrokenOff = signal?.aborted
  let silence: ReturnType<typeof setTimeout> | undefined
  const breakOff = () => {
    isBrokenOff = true
    void Phone.abortStream({ id })
  }
  // Android itself waits for ever on a line that takes no more of the body.
  const awaitMore = () => {
    clearTimeout(silence)
    silence = setTimeout(breakOff, request.timeout)
  }
  signal?.addEventListener('abort', breakOff)
  // Copying a large body takes a while, in which it does move.
  const path = body && (await copyToCache(new File([body], 'request.bin'), () => onSent?.(0)))
  await listen()
  running.set(id, (piece) => {
    awaitMore()
    if (piece.sent !== undefined) onSent?.(piece.sent)
    if (piece.status) onStatus(piece.status, piece.length)
    if (piece.bytes) onBytes(fromBase64(piece.bytes))
  })
  try {
    awaitMore()
    if (!isBrokenOff) await Phone.stream({ ...request, id, url: encodeAddress(url), path })
    // The phone ends such a stream as if it were whole.
    if (isBrokenOff) throw new Error('Broken off')
  } finally {
    clearTimeout(silence)
    running.delete(id)
    if (path) removeFromCache(path)
  }
}
