import { shallowReactive } from 'vue'

interface Overlay {
  close(): void
  /** A page that was opened above covers it. */
  isCovered(): boolean
}

/** What lies over the pages, the last one on top: the phone's back closes it first. */
const overlays = shallowReactive<Overlay[]>([])

const uncovered = () => overlays.filter(({ isCovered }) => !isCovered())

export const hasOverlay = (): boolean => uncovered().length > 0

function forget(overlay: Overlay): void {
  const place = overlays.indexOf(overlay)
  if (place >= 0) overlays.splice(place, 1)
}

/** Gives a function that forgets the overlay again. */
export function addOverlay(close: () => void, isCovered = () => false): () => void {
  const overlay = { close, isCovered }
  overlays.push(overlay)
  return () => forget(overlay)
}

export function closeTopOverlay(): boolean {
  const top = uncovered().pop()
  if (!top) return false
  forget(top)
  top.close()
  return true
}

/** The widgets would make the ground behind a sheet a button without a name. */
export const overlayProps: object = { role: undefined, tabindex: undefined }
