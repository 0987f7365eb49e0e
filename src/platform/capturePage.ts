import { readFile, toJpeg } from './files'
import { toBase64 } from './nativeFile'

/** Of the picture's data URL, in characters. */
const maxLength = 2_000_000

/** More would take a modest phone seconds to draw and to pack. */
const maxPixels = 10_000_000

const patience = 3000

/** Stands for a picture whose host lets nobody copy it: what lies behind it shows. */
const nothing = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

const toDataUrl = async (bytes: Blob) => `data:${bytes.type};base64,${await toBase64(bytes)}`

/** The picture at an address, unless its host keeps it back or takes too long. */
async function bring(address: string): Promise<string> {
  const late = new Promise<undefined>((resolve) => setTimeout(resolve, patience))
  const file = await Promise.race([readFile(address), late]).catch(() => undefined)
  return file ? toDataUrl(file) : nothing
}

/** Decoded at once: an iPhone leaves out what is still being decoded while the whole is drawn. */
const drawable = { alt: '', decoding: 'sync', loading: 'eager' } as const

function copyOf(region: HTMLElement): HTMLElement {
  const copy = region.cloneNode(true) as HTMLElement
  const drawings = region.querySelectorAll('canvas')
  copy.querySelectorAll('canvas').forEach((canvas, index) => {
    const image = Object.assign(new Image(), drawable, { src: drawings[index].toDataURL() })
    image.style.cssText = canvas.style.cssText
    canvas.replaceWith(image)
  })
  copy.querySelectorAll('[data-uncaptured]').forEach((element) => element.remove())
  copy.querySelectorAll('[data-captured]').forEach((element) => element.removeAttribute('hidden'))
  return copy
}

/** Puts all pictures into the copy itself, since it can load none where it is drawn. */
async function bringPictures(copy: HTMLElement): Promise<void> {
  const images = [...copy.querySelectorAll<HTMLImageElement>('img[src]')].filter(({ src }) => !src.startsWith('data:'))
  const contents = new Map(images.map(({ src }) => [src, '']))
  await Promise.all([...contents.keys()].map(async (address) => contents.set(address, await bring(address))))
  images.forEach((image) => Object.assign(image, drawable, { src: contents.get(image.src) }))
}

/** The height of the copy, laid out beside the screen as if the page ended where the region does. */
function heightOf(copy: HTMLElement, { parentElement, offsetWidth }: HTMLElement): number {
  const aside = document.createElement('div')
  aside.style.cssText = `position: fixed; top: 0; left: 200vw; width: ${offsetWidth}px`
  aside.append(copy)
  parentElement!.append(aside)
  const { offsetHeight } = aside
  aside.remove()
  return offsetHeight
}

/** The copy inside all that the region inherits from. */
function inShells(copy: HTMLElement, region: HTMLElement): HTMLElement {
  let content = copy
  for (let above = region.parentElement!; above !== document.documentElement; above = above.parentElement!) {
    const shell = above.cloneNode() as HTMLElement
    shell.style.display = 'contents'
    shell.append(content)
    content = shell
  }
  return content
}

/** The page's styles as they were written. Old iPhones get the rules of `cssRules` wrong. */
async function readStyles(): Promise<string> {
  const sheets = [...document.styleSheets].map(async ({ href, ownerNode }) =>
    href ? (await fetch(href, { cache: 'force-cache' })).text() : ownerNode!.textContent,
  )
  return (await Promise.all(sheets)).join('\n')
}

function svgElement(name: string, attributes: Record<string, string | number>): SVGElement {
  const element = document.createElementNS('http://www.w3.org/2000/svg', name)
  for (const [key, value] of Object.entries(attributes)) element.setAttribute(key, String(value))
  return element
}

/** What XML can't hold: half an emoji, and control characters. */
const unwritable = /[^\t\n\r\x20-\uD7FF\uE000-\uFFFD\u{10000}-\u{10FFFF}]/gu

/** What the page's lengths come to. Its font size would tell how large the phone's setting makes letters. */
function remOfPage(): string {
  const probe = document.body.appendChild(document.createElement('div'))
  probe.style.cssText = 'position: absolute; width: 1rem'
  const { width } = getComputedStyle(probe)
  probe.remove()
  return width
}

/** The content as an image, among the page's styles. */
async function toImage(content: HTMLElement, size: { width: number; height: number }) {
  const root = document.documentElement
  const style = document.createElement('style')
  style.textContent = `${await readStyles()} * { animation: none !important }`
  const paper = svgElement('foreignObject', size)
  paper.append(style, content)
  // Its root plays the page's, by which the styles measure.
  const rootStyle = `${root.style.cssText}; font-size: ${remOfPage()}`
  const svg = svgElement('svg', { ...size, class: root.className, style: rootStyle })
  svg.append(paper)
  const text = new XMLSerializer().serializeToString(svg).replace(unwritable, '')
  return new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image()
    image.onload = () => resolve(image)
    image.onerror = () => reject(new Error('The page could not be drawn'))
    image.src = `data:image/svg+xml,${encodeURIComponent(text)}`
  })
}

/**
 * One picture of a whole region of the page, as a JPEG data URL of at most 2 MB. Elements marked
 * `data-uncaptured` are left out, and those marked `data-captured` show even when they are hidden.
 * It is drawn from a copy: the page itself never changes.
 */
export async function capturePage(region: HTMLElement): Promise<string> {
  // Nothing is read from the region later: the user may leave it while the pictures travel.
  const copy = copyOf(region)
  const [width, height] = [region.offsetWidth, heightOf(copy, region)]
  const content = inShells(copy, region)
  await bringPictures(copy)
  const image = await toImage(content, { width, height })
  for (let scale = Math.min(2, Math.sqrt(maxPixels / (width * height))); ; scale *= 0.7) {
    const picture = await toDataUrl(await toJpeg(image, width * scale, height * scale, 0.8))
    if (picture.length <= maxLength) return picture
  }
}
