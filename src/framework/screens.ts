import NotBuilt from './NotBuilt.vue'
import { pages } from './table'

const loaded = new Map<string, object>()

/** The screen at a path: at once when its code is there. */
export function loadScreen(path: string): object | Promise<object> {
  const known = loaded.get(path)
  if (known) return known
  const load = pages.screens[path]
  if (!load) return NotBuilt
  return load().then(({ default: screen }) => {
    loaded.set(path, screen)
    return screen
  })
}

const whenIdle = () =>
  new Promise<unknown>((resolve) =>
    'requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 200),
  )

/** Fetches the code of all screens while the phone has nothing else to do, so that each opens at once. */
export async function fetchScreensAhead(): Promise<void> {
  const { connection } = navigator as { connection?: { saveData?: boolean } }
  if (connection?.saveData) return
  for (const path of Object.keys(pages.screens)) {
    await whenIdle()
    await loadScreen(path)
  }
}
