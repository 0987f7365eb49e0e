import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { openStream } from './stream'

/** The far end of a stream, behind `fetch` or behind the phone's plugin. */
interface Line {
  open(status: number): void
  send(bytes: Uint8Array): void
  end(): void
  cut(): void
  isLeft: boolean
}

const world = vi.hoisted(() => ({ platform: 'web', Phone: {} }))
vi.mock('./system', () => world)
vi.mock('./phone', () => world)
vi.mock('./nativeFile', () => ({ copyToCache: async () => 'file:///request', removeFromCache() {} }))

let line: Line
let tell: (piece: object) => void

function playBrowser(): void {
  vi.stubGlobal('fetch', (_: string, { signal }: RequestInit) => {
    signal!.onabort = () => (line.isLeft = true)
    return new Promise((resolve) => {
      const body = new ReadableStream({
        start: (feed) =>
          void (line = {
            open: (status) => resolve(new Response(body, { status })),
            send: (bytes) => feed.enqueue(bytes),
            end: () => feed.close(),
            cut: () => feed.error(new Error('cut')),
            isLeft: false,
          }),
      })
    })
  })
}

function playPhone(): void {
  Object.assign(world.Phone, {
    addListener: async (_: string, run: typeof tell) => ((tell = run), { remove() {} }),
    abortStream: () => (line.isLeft = true),
    stream: ({ id }: { id: string }) =>
      new Promise<void>((end, cut) => {
        // A body on its way is heard of.
        const sending = setInterval(() => tell({ id, sent: 50 }), 60_000)
        const send = (bytes: Uint8Array) => {
          tell({ id: 'another', bytes: btoa('data: foreign\n\n') })
          tell({ id, bytes: Buffer.from(bytes).toString('base64') })
        }
        const open = (status: number) => {
          clearInterval(sending)
          tell({ id, status })
        }
        line = { open, send, end, cut, isLeft: false }
      }),
  })
}

const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const events = (...texts: string[]) => Buffer.from(texts.map((text) => `data: ${text}\r\n\r\n`).join(''))

async function listen(onEvent?: () => void, body?: object) {
  const reports: string[] = []
  const stream = openStream(
    { url: 'https://localhost/stream', body },
    {
      onOpen: (status) => reports.push(`open ${status}`),
      onEvent: (data) => (reports.push(data), onEvent?.()),
      onError: () => reports.push('error'),
      onFinish: () => reports.push('finish'),
    },
  )
  await settle()
  return { stream, reports }
}

describe.each([
  ['web', playBrowser],
  ['android', playPhone],
])('a stream on %s', (platform, play) => {
  beforeEach(() => {
    vi.useFakeTimers()
    world.platform = platform
    play()
  })
  afterEach(() => void vi.useRealTimers())

  test('arrives whole when cut at every byte', async () => {
    const { reports } = await listen()
    line.open(200)
    for (const byte of events('极限与连续', '𠮷🙂')) line.send(Uint8Array.of(byte))
    line.end()
    await settle(200_000)
    expect(reports).toEqual(['open 200', '极限与连续', '𠮷🙂', 'finish'])
  })

  test('gives a large body the time to go up', async () => {
    const { reports } = await listen(undefined, { picture: 'x'.repeat(10_000_000) })
    await settle(200_000)
    line.open(200)
    line.end()
    await settle()
    expect(reports).toEqual(['open 200', 'finish'])
  })

  test('reports nothing once aborted, even of the piece in hand', async () => {
    const { stream, reports } = await listen(() => stream.abort())
    line.open(200)
    line.send(events('一', '二'))
    line.end()
    await settle(200_000)
    expect(reports).toEqual(['open 200', '一'])
    expect(line.isLeft).toBe(true)
  })

  test.each<[string, number, () => unknown, string[]]>([
    ['refused', 502, () => line.end(), ['error']],
    ['cut', 200, () => line.cut(), ['open 200', '一', 'error']],
    ['silent', 200, () => settle(120_000), ['open 200', '一', 'error']],
  ])('ends with one error when %s', async (_, status, happen, expected) => {
    const { reports } = await listen()
    line.open(status)
    line.send(events('一'))
    await settle()
    await happen()
    await settle()
    expect(reports).toEqual(expected)
  })
})
