/*
 * Answers requests for pictures, sounds and the video, making nearly all of them on the spot.
 * `servePicture` goes by the ending first: sounds and the video leave through `respondWith`, which
 * also gets the request. Anything else becomes SVG: a QR code, a drawing of the study room, or
 * whatever `draw` finds for the path. A path that nothing matches still gets a picture from
 * `drawUnknown`.
 */
import { extname } from 'node:path'
import { renderSVG } from 'uqr'
import { drawMap } from '../challenge/map'
import { drawingAt } from '../question/drawings'
import { toSvg } from '../question/drawings/shapes'
import { respondWith } from '../server/files'
import { drawStudyRoom } from '../studyRoom/drawings'
import { clipBytes } from './clip'
import {
  drawAvatar,
  drawBanner,
  drawCover,
  drawEmpty,
  drawGround,
  drawIcon,
  drawMedal,
  drawPoster,
  drawSnapshot,
  drawStrip,
  drawUnknown,
  drawWallpaper,
} from './draw'
import { iconNamed } from './names'
import { makeSound } from './sounds'

/** Draws what is asked for under the picture address, whatever the file's ending says. */
export function servePicture(request: Request): Response {
  const address = new URL(request.url)
  const ending = extname(address.pathname)
  // Only the last ending goes: "/zembrit/cover/217/book.png" becomes "cover/217/book". The path
  // stays percent-encoded.
  const path = address.pathname.replace('/zembrit/', '').replace(/\.\w+$/, '')
  const headers = { 'cache-control': 'max-age=3600' }
  if (ending === '.wav' || ending === '.mp3') {
    return respondWith(makeSound(path), { ...headers, 'content-type': 'audio/wav' }, request)
  }
  if (ending === '.mp4') return respondWith(clipBytes, { ...headers, 'content-type': 'video/mp4' }, request)
  // The addresses end in ".png", but the content type says SVG, and that is what lets a browser
  // show it. `draw` gets only the paths for which `drawStudyRoom` gives nothing.
  return new Response(path === 'qr' ? drawCode(address) : (drawStudyRoom(path) ?? draw(path, address.searchParams)), {
    headers: { ...headers, 'content-type': 'image/svg+xml' },
  })
}

function drawCode({ origin, searchParams }: URL): string {
  // Only a slash at the very start is replaced, by the origin the request came to, so a scanned
  // code leads back to the same host.
  const text = (searchParams.get('text') ?? '').replace(/^\//, `${origin}/`)
  return renderSVG(text, { border: 3 }).replace('<svg ', '<svg width="480" height="480" shape-rendering="crispEdges" ')
}

/**
 * The first part of the path decides before the name does, so "cover/217/bg" is a cover and not a
 * ground. Where there is a hue, it is the second part, except for a wallpaper, whose last part is
 * the hue.
 */
function draw(path: string, texts: URLSearchParams): string {
  const parts = path.split('/')
  const name = parts.at(-1)!
  if (path === 'englishBreakthrough/newbg') return drawMap()
  if (parts[0] === 'icon') return drawIcon(name)
  if (parts[0] === 'avatar') return drawAvatar(name)
  if (parts[0] === 'lively') return drawAvatar(name, true)
  if (parts[0] === 'poster') return drawPoster(name, Number(parts[1]), texts)
  if (parts[0] === 'cover') return drawCover(name, Number(parts[1]))
  if (parts[0] === 'snapshot') return drawSnapshot(name, Number(parts[1]))
  if (parts[0] === 'wallpaper') return drawWallpaper(Number(name))
  if (parts[0] === 'badge') return drawMedal(name, Number(parts[1]))
  if (parts[0] === 'question') {
    // The rest keeps its slashes, since `drawingAt` looks up the whole path below "question".
    const drawing = drawingAt(parts.slice(1).join('/'))
    return drawing ? toSvg(drawing, 0.55) : drawUnknown(path)
  }
  if (parts[0] === 'banner') return drawBanner(name, Number(parts[1]), texts)
  if (parts[0] === 'strip') return drawStrip(name, Number(parts[1]), texts)

  if (/^(nodata|noimg|empty)$/.test(name)) return drawEmpty()
  // "bg" may stand anywhere in the name, while the other words must be all of it. The ground gets
  // the whole path, so a folder's name can choose its colour too.
  if (/bg/i.test(name) || /^(red|blue|btn2?|ok_btn|start_btn)$/.test(name)) return drawGround(path)
  const icon = iconNamed(path)
  return icon ? drawIcon(icon) : drawUnknown(path)
}
