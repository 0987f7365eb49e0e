import { Readable } from 'node:stream'
import { toJson, withAddresses } from './wire'

/** Sends each record as one server-sent event. The stream ends with the records, or when the app leaves it. */
export function streamOf(records: AsyncIterable<object>, host: string): Response {
  async function* events() {
    yield ':\n\n' // a comment, so that the app learns at once that the stream is open
    for await (const record of records) yield `data: ${withAddresses(toJson(record), host)}\n\n`
  }
  return new Response(Readable.toWeb(Readable.from(events())) as ReadableStream, {
    headers: { 'content-type': 'text/event-stream', 'cache-control': 'no-store' },
  })
}
