import './platform/oldPhones'
import './styles.css'
import 'virtual:uno.css'
import { createPinia } from 'pinia'
import App from './App.vue'
import { awaitConsent } from './common/consent'
import { ignoreToldFailures } from './common/request'
import { launch, prepare } from './common/start'
import { startApp } from './framework'
import HomeTab from './pages/home/index.vue'
import { pageTable } from './pageTable'

// The home tab travels with the app itself: most starts show it first, and all lead back to it. The list of
// the other screens' files is long, and comes with the first of them.
const screens = {
  atHand: { 'pages/home/index': HomeTab },
  fetch: async (path: string) => (await import('./screens')).fetchScreen(path),
}

/** The first page comes first. If it is an order page that was reloaded, it reports, and learns what comes of it. */
const sendLeft = async () => (await import('./outboxes')).sendLeft()

async function start(): Promise<void> {
  // On a computer the mouse plays the finger.
  if (!('ontouchstart' in window)) await import('@vant/touch-emulator')
  await awaitConsent()
  await prepare()
  startApp({ app: App, table: pageTable, screens, plugins: [createPinia(), ignoreToldFailures] })
  launch()
  setTimeout(() => void sendLeft().catch(() => undefined), 1000)
}

// A link in a framed page may name the app itself: a second one would share the store and take over the socket.
if (window.top === window) void start()
