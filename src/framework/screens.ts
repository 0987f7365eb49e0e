import { pages } from './table'

const loaded = new Map<string, object>()

/** The screen at a path: at once when its code is there. */
export function loadScreen(path: string): object | Promise<object> {
  const known = loaded.get(path)
  if (known) return known
  return pages.screens[path]().then(({ default: screen }) => {
    loaded.set(path, screen)
    return screen
  })
}

export const isLoaded = (path: string): boolean => loaded.has(path)
