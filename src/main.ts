import './platform/oldPhones'
import './styles.css'
import 'virtual:uno.css'
import { createPinia } from 'pinia'
import App from './App.vue'
import { awaitConsent } from './common/consent'
import { ignoreToldFailures } from './common/request'
import { launch, prepare } from './common/start'
import { startApp } from './framework'
import type { LoadPage } from './framework/table'
import HomeTab from './pages/home/index.vue'
import { pageTable } from './pageTable'

// What stands in a folder `parts` belongs to the page beside it and travels with it. The home tab
// travels with the app itself: most starts show it first, and all lead back to it.
const files = import.meta.glob<{ default: object }>([
  './pages/**/*.vue',
  '!./pages/**/parts/*',
  '!./pages/home/index.vue',
])
const screens: Record<string, LoadPage> = { 'pages/home/index': async () => ({ default: HomeTab }) }
for (const [file, load] of Object.entries(files)) screens[file.slice('./'.length, -'.vue'.length)] = load

async function start(): Promise<void> {
  // On a computer the mouse plays the finger.
  if (!('ontouchstart' in window)) await import('@vant/touch-emulator')
  await awaitConsent()
  await prepare()
  startApp({ app: App, table: pageTable, screens, plugins: [createPinia(), ignoreToldFailures] })
  launch()
}

// A link in a framed page may name the app itself: a second one would share the store and take over the socket.
if (window.top === window) void start()
