import { shallowReactive } from 'vue'

/** What lies over the page just now, the last one on top: the phone's back closes it first. */
const overlays = shallowReactive<(() => void)[]>([])

export const hasOverlay = (): boolean => overlays.length > 0

/** Gives a function that forgets the overlay again. */
export function addOverlay(close: () => void): () => void {
  overlays.push(close)
  return () => {
    const place = overlays.indexOf(close)
    if (place >= 0) overlays.splice(place, 1)
  }
}

export function closeTopOverlay(): boolean {
  const close = overlays.pop()
  close?.()
  return !!close
}

/** The widgets would make the ground behind a sheet a button without a name. */
export const overlayProps: object = { role: undefined, tabindex: undefined }
