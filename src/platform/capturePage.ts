import { maxPixels } from './files'
import { toBase64 } from './nativeFile'

/** Of the picture's data URL, in characters. */
const maxLength = 2_000_000

/** Stands for a picture whose host lets nobody copy it: what lies behind it shows. */
const nothing = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

/** A copy beside the screen, laid out as if the page ended where the region does. */
function copyAside(region: HTMLElement): HTMLElement {
  const copy = region.cloneNode(true) as HTMLElement
  const drawings = region.querySelectorAll('canvas')
  copy.querySelectorAll('canvas').forEach((canvas, index) => {
    canvas.getContext('2d')?.drawImage(drawings[index], 0, 0)
  })
  copy.querySelectorAll('[data-uncaptured]').forEach((element) => element.remove())
  copy.querySelectorAll('[data-captured]').forEach((element) => element.removeAttribute('hidden'))
  const aside = document.createElement('div')
  aside.style.cssText = `position: fixed; top: 0; left: 200vw; width: ${region.offsetWidth}px`
  aside.append(copy)
  region.parentElement?.append(aside)
  return aside
}

/** The canvas as a data URL, encoded beside the page's own work. */
async function toJpeg(canvas: HTMLCanvasElement): Promise<string> {
  const bytes = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.8))
  if (!bytes) throw new Error('There is no room for the picture')
  return `data:image/jpeg;base64,${await toBase64(bytes)}`
}

/**
 * One picture of a whole region of the page, as a JPEG data URL of at most 2 MB. Elements marked
 * `data-uncaptured` are left out, and those marked `data-captured` show even when they are hidden.
 * It is drawn from a copy: the page itself never changes.
 */
export async function capturePage(region: HTMLElement): Promise<string> {
  const { snapdom } = await import('@zumer/snapdom')
  const copy = copyAside(region)
  try {
    const { offsetWidth, offsetHeight } = copy
    // iPhones draw what has a shadow at this width, and stretch it for a larger one.
    const width = offsetWidth * Math.min(2, Math.sqrt(maxPixels / (offsetWidth * offsetHeight)))
    const drawing = await snapdom(copy, { width, backgroundColor: '#fff', embedFonts: false, fallbackURL: nothing })
    for (let scale = 1; ; scale *= 0.7) {
      const canvas = await drawing.toCanvas({ width: width * scale, dpr: 1 })
      const picture = await toJpeg(canvas)
      canvas.width = 0 // iOS keeps the memory of a canvas until it is emptied
      if (picture.length <= maxLength) return picture
    }
  } finally {
    copy.remove()
  }
}
