import { EventEmitter, on } from 'node:events'
import { streamOf } from './stream'

export interface PushMessage {
  title?: string
  content?: string
  payload?: unknown
  /** The user has tapped the notice. */
  tap?: boolean
}

/** The phones that listen for push messages, by user. */
const phones = new EventEmitter().setMaxListeners(0)

/** Taps on notices of phones whose app isn't running: they start it. */
let waitingTaps: { userId: string; message: PushMessage }[] = []

export function push(userId: string, message: PushMessage): void {
  if (!phones.emit(userId, message) && message.tap) waitingTaps.push({ userId, message })
}

export function forgetTaps(): void {
  waitingTaps = []
}

export const listenOnPhone = (userId: string, request: Request) =>
  streamOf(pushesTo(userId, request.signal), new URL(request.url).host)

async function* pushesTo(userId: string, signal: AbortSignal): AsyncGenerator<PushMessage> {
  const messages = on(phones, userId, { signal })
  const earlier = waitingTaps.filter((tap) => tap.userId === userId)
  waitingTaps = waitingTaps.filter((tap) => tap.userId !== userId)
  for (const { message } of earlier) yield message
  for await (const [message] of messages) yield message
}
