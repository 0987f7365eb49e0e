import { ask, type Question } from './ask'
import { play } from './browser'
import { readFile } from './files'
import { platform } from './system'
import { WeChat } from './weChat'

export interface WebPageCard {
  href: string
  title: string
  summary: string
  /** The address of the card's picture. */
  image: string
  mediaUrl: string
}

async function shareFromBrowser(question: Omit<Question, 'answers'>, shared: unknown): Promise<void> {
  play('share', shared)
  if (!(await ask({ ...question, answers: ['取消', '发送给朋友'] }))) throw new Error('The share was cancelled')
}

const base64Of = (picture: string) => picture.slice(picture.indexOf(',') + 1)

/** A square small enough for WeChat, which takes 32 KB. A picture that can't be had gives none. */
async function thumbnailOf(address: string): Promise<string> {
  const image = new Image()
  try {
    // Fetched, since a canvas doesn't give back what was drawn from another host.
    image.src = URL.createObjectURL(await readFile(address))
    await image.decode()
    const { naturalWidth: width, naturalHeight: height } = image
    const side = Math.min(width, height)
    const canvas = document.createElement('canvas')
    canvas.width = canvas.height = 150
    const pen = canvas.getContext('2d')!
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, 150, 150)
    pen.drawImage(image, (width - side) / 2, (height - side) / 2, side, side, 0, 0, 150, 150)
    return base64Of(canvas.toDataURL('image/jpeg', 0.8))
  } catch (error) {
    console.info('No thumbnail', error)
    return ''
  } finally {
    URL.revokeObjectURL(image.src)
  }
}

/** Sends a web-page card to a WeChat chat that the user picks. Rejects when cancelled. */
export async function shareToWeChat(card: WebPageCard): Promise<void> {
  const { href, title, summary, image } = card
  if (platform === 'web') return shareFromBrowser({ title, text: summary, picture: image }, card)
  // WeChat drops a card with longer texts without a word.
  const texts = { title: title.slice(0, 150), summary: summary.slice(0, 300) }
  await WeChat.shareCard({ href, ...texts, thumbnail: await thumbnailOf(image) })
}

/** Sends a picture, given as a data URL such as `capturePage` makes, to a WeChat chat. Rejects when cancelled. */
export async function sharePictureToWeChat(picture: string, title: string): Promise<void> {
  if (platform === 'web') return shareFromBrowser({ title, picture }, { title, picture })
  await WeChat.sharePicture({ picture: base64Of(picture), thumbnail: await thumbnailOf(picture) })
}

/** Opens a mini program by its original id, on one of its pages. Rejects without WeChat. */
export async function openMiniProgram(program: { id: string; path: string }): Promise<void> {
  if (platform !== 'web') return WeChat.openMiniProgram(program)
  play('miniProgram', program)
  await ask({ title: '即将打开微信小程序', answers: ['取消', '允许'] })
}
