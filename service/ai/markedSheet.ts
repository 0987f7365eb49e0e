/*
 * Draws a picture into a buffer of RGB bytes and packs it as a PNG, with zlib for the compression
 * and the checksums. `markedSheet` fills the background, draws each line of writing with its tick
 * or cross, and wraps the result in the chunks that the format asks for. `draw` checks no bounds,
 * so shapes have to stay inside the 480 by 400 sheet.
 */
import { crc32, deflateSync } from 'node:zlib'

const [width, height] = [480, 400]

function chunk(name: string, content: Uint8Array): Buffer {
  const bytes = Buffer.concat([Buffer.alloc(4), Buffer.from(name), content, Buffer.alloc(4)])
  bytes.writeUInt32BE(content.length)
  // The checksum covers the name and the content but not the length in front, hence the cut of
  // four bytes at both ends.
  bytes.writeUInt32BE(crc32(bytes.subarray(4, -4)), bytes.length - 4)
  return bytes
}

/** A corrected piece of work as a real PNG, which the app is told to expect: four lines of writing, one of them wrong. */
export function markedSheet(): Buffer {
  // Each row of pixels begins with a zero: it is not filtered.
  const stride = 1 + width * 3
  const pixels = Buffer.alloc(stride * height, 252)
  for (let y = 0; y < height; y++) pixels[y * stride] = 0

  function draw(colour: number[], thickness: number, pointAt: (part: number) => number[]): void {
    // The steps are this small because the writing swings fast; larger ones would leave gaps in
    // the line.
    for (let part = 0; part <= 1; part += 0.0005) {
      const [x, y] = pointAt(part).map(Math.round)
      for (let dot = 0; dot < thickness ** 2; dot++) {
        // The `+ 1` skips the filter byte of the row. With a stride of 1441, the pixel at x 2, y 1
        // begins at 1441 + 1 + 6 = 1448.
        pixels.set(colour, (y + Math.floor(dot / thickness)) * stride + 1 + (x + (dot % thickness)) * 3)
      }
    }
  }
  const mark = (x: number, y: number, across: number, down: number) =>
    draw([242, 63, 63], 5, (part) => [x + across * part, y + down * part])

  for (const [line, length] of [280, 220, 300, 250].entries()) {
    const y = 64 + line * 88
    draw([205, 220, 240], 2, (part) => [24 + part * 432, y + 28])
    draw([41, 63, 102], 2, (part) => [
      44 + part * length + 7 * Math.cos(part * 90),
      y + (10 + 5 * Math.sin(part * 31 + line)) * Math.sin(part * 90),
    ])
    if (line === 2) {
      mark(390, y - 20, 40, 40)
      mark(430, y - 20, -40, 40)
    } else {
      mark(384, y, 16, 18)
      mark(400, y + 18, 40, -44)
    }
  }

  // Sizes take four bytes, high byte first: 480 is 0, 0, 1, 224. The 8 and the 2 stand for eight
  // bits a channel and plain RGB, which must agree with the three bytes per pixel above.
  const head = Buffer.from([0, 0, width >> 8, width & 255, 0, 0, height >> 8, height & 255, 8, 2, 0, 0, 0])
  const signature = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1')
  return Buffer.concat([
    signature,
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(pixels)),
    chunk('IEND', Buffer.alloc(0)),
  ])
}
