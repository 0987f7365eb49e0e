import { maxPixels } from './files'
import { toBase64 } from './nativeFile'

/** Of the picture's data URL, in characters. */
const maxLength = 2_000_000

/** What is drawn on a canvas, encoded beside the page's own work. */
async function readCanvas(canvas: HTMLCanvasElement, type: string, quality?: number): Promise<string> {
  const bytes = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, type, quality))
  if (!bytes) throw new Error('There is no room for the picture')
  return `data:${type};base64,${await toBase64(bytes)}`
}

/** The picture's maker reads every style of every element, those within an icon too: as a background it has none. */
function flattenIcons(copy: HTMLElement): void {
  const icons = Array.from(copy.querySelectorAll<SVGElement>('i > svg'), (icon) => ({
    icon,
    color: getComputedStyle(icon).color,
  }))
  for (const { icon, color } of icons) {
    icon.style.color = color
    const address = `data:image/svg+xml,${encodeURIComponent(new XMLSerializer().serializeToString(icon))}`
    icon.parentElement!.style.background = `url("${address}") 0 0 / 100% 100% no-repeat`
    icon.remove()
  }
}

/** A copy beside the screen, laid out as if the page ended where the region does. */
async function copyAside(region: HTMLElement): Promise<HTMLElement> {
  const drawings = await Promise.all(
    [...region.querySelectorAll('canvas')].map((canvas) => readCanvas(canvas, 'image/png')),
  )
  const copy = region.cloneNode(true) as HTMLElement
  copy.querySelectorAll('canvas').forEach((canvas, index) => {
    const image = new Image()
    image.src = drawings[index]
    image.style.cssText = canvas.style.cssText
    canvas.replaceWith(image)
  })
  copy.querySelectorAll('[data-uncaptured]').forEach((element) => element.remove())
  copy.querySelectorAll('[data-captured]').forEach((element) => element.removeAttribute('hidden'))
  const aside = document.createElement('div')
  aside.style.cssText = `position: fixed; top: 0; left: 200vw; width: ${region.offsetWidth}px`
  aside.append(copy)
  region.parentElement?.append(aside)
  flattenIcons(copy)
  return aside
}

/**
 * One picture of a whole region of the page, as a JPEG data URL of at most 2 MB. Elements marked
 * `data-uncaptured` are left out, and those marked `data-captured` show even when they are hidden.
 * It is drawn from a copy: the page itself never changes.
 */
export async function capturePage(region: HTMLElement): Promise<string> {
  const { domToCanvas } = await import('modern-screenshot')
  const copy = await copyAside(region)
  try {
    const pixels = copy.offsetWidth * copy.offsetHeight
    for (let scale = Math.min(2, Math.sqrt(maxPixels / pixels)); ; scale *= 0.7) {
      const canvas = await domToCanvas(copy, { scale, backgroundColor: '#fff', font: false })
      const picture = await readCanvas(canvas, 'image/jpeg', 0.8)
      canvas.width = 0 // iOS keeps the memory of a canvas until it is emptied
      if (picture.length <= maxLength) return picture
    }
  } finally {
    copy.remove()
  }
}
