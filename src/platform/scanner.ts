import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader'
import codeAddress from 'zxing-wasm/reader/zxing_reader.wasm?url'
import { play } from './browser'
import { withCamera } from './permission'
import { platform } from './system'

// Left to itself, the reader fetches its code from the internet.
prepareZXingModule({ overrides: { locateFile: () => codeAddress } })

/** The back camera's picture. Rejects where there is none, or the user refuses it. */
export async function openCamera(): Promise<MediaStream> {
  if (platform === 'web') play('camera')
  const video = { facingMode: 'environment', width: 1280, height: 720 }
  return withCamera('scanCode', () => navigator.mediaDevices.getUserMedia({ video }))
}

async function readCode(source: CanvasImageSource, width: number, height: number, longest: number) {
  const scale = Math.min(1, longest / Math.max(width, height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(width * scale)
  canvas.height = Math.round(height * scale)
  const pen = canvas.getContext('2d', { willReadFrequently: true })!
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(source, 0, 0, canvas.width, canvas.height)
  const pixels = pen.getImageData(0, 0, canvas.width, canvas.height)
  canvas.width = 0 // iOS keeps the memory of a canvas until it is emptied
  const [code] = await readBarcodes(pixels, { formats: ['QRCode'], maxNumberOfSymbols: 1 })
  return code?.text as string | undefined
}

/** The text of the QR code that the camera sees just now, if any. */
export async function readCodeInView(view: HTMLVideoElement): Promise<string | undefined> {
  return view.videoWidth ? readCode(view, view.videoWidth, view.videoHeight, 960) : undefined
}

/** The text of the QR code in a picked picture, if any. */
export async function readCodeInPicture(path: string): Promise<string | undefined> {
  const image = new Image()
  image.src = path
  await image.decode()
  return readCode(image, image.naturalWidth, image.naturalHeight, 2000)
}
