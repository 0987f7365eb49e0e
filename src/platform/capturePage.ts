import { maxPixels } from './files'

/** Of the data URL, in characters. */
const maxLength = 2_000_000

/** A copy beside the screen, laid out as if the page ended where the region does. */
function copyAside(region: HTMLElement): { copy: HTMLElement; remove: () => void } {
  const copy = region.cloneNode(true) as HTMLElement
  const drawn = region.querySelectorAll('canvas')
  copy.querySelectorAll('canvas').forEach((canvas, index) => {
    if (canvas.width && canvas.height) canvas.getContext('2d')!.drawImage(drawn[index], 0, 0)
  })
  copy.querySelectorAll('[data-uncaptured]').forEach((element) => element.remove())
  const aside = document.createElement('div')
  aside.style.cssText = `position: fixed; top: 0; left: 200vw; width: ${region.offsetWidth}px`
  aside.append(copy)
  region.parentElement!.append(aside)
  return { copy, remove: () => aside.remove() }
}

function toJpeg(canvas: HTMLCanvasElement): string | undefined {
  for (const quality of [0.85, 0.6]) {
    const picture = canvas.toDataURL('image/jpeg', quality)
    if (!picture.startsWith('data:image')) throw new Error('The phone has no room for the picture')
    if (picture.length <= maxLength) return picture
  }
  return undefined
}

/**
 * One picture of a whole region of the page, as a JPEG data URL of at most 2 MB. Elements marked
 * `data-uncaptured` are left out. It is drawn from a copy: the page itself never changes.
 */
export async function capturePage(region: HTMLElement): Promise<string> {
  const { domToCanvas } = await import('modern-screenshot')
  const { copy, remove } = copyAside(region)
  try {
    const pixels = copy.offsetWidth * copy.offsetHeight
    for (let scale = Math.min(2, Math.sqrt(maxPixels / pixels)); ; scale *= 0.7) {
      const canvas = await domToCanvas(copy, { scale, backgroundColor: '#fff', font: false })
      const picture = toJpeg(canvas)
      canvas.width = 0 // iOS keeps the memory of a canvas until it is emptied
      if (picture) return picture
    }
  } finally {
    remove()
  }
}
