import { registerPlugin, type PluginListenerHandle } from '@capacitor/core'
import { onNoticeTap } from './notices'
import { platform } from './system'

export interface PushMessage {
  title?: string
  content?: string
  payload?: unknown
}

interface PushPlugin {
  getClientId(): Promise<{ clientId: string }>
  addListener(event: 'received', run: (message: PushMessage) => void): Promise<PluginListenerHandle>
  addListener(event: 'tapped', run: (message: PushMessage) => void): Promise<PluginListenerHandle>
}

const Push = registerPlugin<PushPlugin>('Push')

const receivers = new Set<(message: PushMessage) => void>()
const tapped = new Set<(payload: unknown) => void>()
let stream: EventSource | undefined
let listener = ''

/** The id under which the push service knows this phone. */
export async function getPushClientId(): Promise<string> {
  if (platform !== 'web') return (await Push.getClientId()).clientId
  const id = localStorage.getItem('browserPushId') ?? `browser-${Math.random().toString(36).slice(2)}`
  localStorage.setItem('browserPushId', id)
  return id
}

/** A push reaches the running app; the system shows nothing about it. */
export function onPushReceive(run: (message: PushMessage) => void): void {
  receivers.add(run)
  if (platform !== 'web') Push.addListener('received', run)
}

/** The user taps a push or a local notice; one that started the app counts too. */
export function onPushTap(run: (payload: unknown) => void): void {
  tapped.add(run)
  onNoticeTap(run)
  if (platform !== 'web') Push.addListener('tapped', ({ payload }) => run(payload))
}

/** Lets a browser on the service's own machine take the pushes of a user. */
export function listenAs(userId: string): void {
  if (userId === listener) return
  listener = userId
  stream?.close()
  if (platform !== 'web' || !userId || !['localhost', '127.0.0.1'].includes(location.hostname)) return
  stream = new EventSource(`/_control/phone?userId=${encodeURIComponent(userId)}`)
  stream.onmessage = ({ data }) => {
    const { tap, ...message } = JSON.parse(data) as PushMessage & { tap?: boolean }
    if (tap) for (const run of tapped) run(message.payload)
    else for (const run of receivers) run(message)
  }
}
