import { createParser } from 'eventsource-parser'
import { exchangeOnPhone, type Exchange } from './nativeStream'
import { platform } from './system'

export interface StreamRequest {
  url: string
  headers?: Record<string, string>
  /** Goes as JSON, in a POST. Without one the request is a GET. */
  body?: object
}

/** A stream ends with exactly one of `onFinish` and `onError`, unless it is aborted. */
export interface StreamListeners {
  /** The service has accepted the request; any other status is an error. */
  onOpen?: (status: number) => void
  /** The data text of one event. */
  onEvent?: (data: string) => void
  onError?: (error: unknown) => void
  onFinish?: () => void
}

export interface Stream {
  /** Leaves the stream; no report follows. */
  abort(): void
}

/** The ms of silence after which a line is dead. A model may think long before its first word. */
const longestSilence = 120_000
/** In bytes a ms. Nothing is heard while a body goes up, and a large one takes minutes on such a line. */
const slowestUpload = 50

async function readInBrowser({ url, onStatus, onBytes, ...request }: Exchange): Promise<void> {
  const response = await fetch(url, { ...request, cache: 'no-store' })
  onStatus(response.status)
  const reader = response.body!.getReader()
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) onBytes(piece.value)
}

/** Asks for server-sent events. Nothing is reported before this has returned, and nothing is asked twice. */
export function openStream({ url, headers, body }: StreamRequest, listeners: StreamListeners): Stream {
  const ended = new AbortController()
  const { signal } = ended
  // A piece may end in the middle of a character.
  const decoder = new TextDecoder()
  const parser = createParser({ onEvent: ({ data }) => signal.aborted || listeners.onEvent?.(data) })
  let silence: ReturnType<typeof setTimeout> | undefined

  function end(report?: () => void): void {
    if (signal.aborted) return
    clearTimeout(silence)
    ended.abort()
    report?.()
  }
  const fail = (error: unknown) => end(() => listeners.onError?.(error))

  const failSilent = () => fail(new Error('The stream has fallen silent'))

  function awaitMore(upload = 0): void {
    clearTimeout(silence)
    silence = setTimeout(failSilent, longestSilence + upload / slowestUpload)
  }

  const read = platform === 'web' ? readInBrowser : exchangeOnPhone
  const json = body && JSON.stringify(body)
  awaitMore(json?.length)
  read({
    url,
    method: body ? 'POST' : 'GET',
    headers: { Accept: 'text/event-stream', ...(body && { 'Content-Type': 'application/json' }), ...headers },
    body: json,
    timeout: longestSilence,
    signal,
    onStatus(status) {
      if (status >= 300) fail(new Error(`Status ${status}`))
      if (!signal.aborted) listeners.onOpen?.(status)
    },
    onBytes(bytes) {
      if (signal.aborted) return
      awaitMore()
      parser.feed(decoder.decode(bytes, { stream: true }))
    },
  }).then(() => end(listeners.onFinish), fail)

  return { abort: () => end() }
}
