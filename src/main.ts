import './styles.css'
import 'virtual:uno.css'
import { createPinia } from 'pinia'
import App from './App.vue'
import { awaitConsent } from './common/consent'
import { launch, prepare } from './common/start'
import { startApp } from './framework'
import type { LoadPage } from './framework/table'
import { pageTable } from './pageTable'

// What stands in a folder `parts` belongs to the page beside it and travels with it.
const files = import.meta.glob<{ default: object }>(['./pages/**/*.vue', '!./pages/**/parts/*'])
const screens = Object.fromEntries(
  Object.entries(files).map(([file, load]) => [file.slice('./'.length, -'.vue'.length), load as LoadPage]),
)

async function start(): Promise<void> {
  // On a computer the mouse plays the finger.
  if (!('ontouchstart' in window)) await import('@vant/touch-emulator')
  await awaitConsent()
  await prepare()
  startApp({ app: App, table: pageTable, screens, plugins: [createPinia()] })
  launch()
}

void start()
