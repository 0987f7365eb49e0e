import { ask } from './ask'
import { play } from './browser'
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

/** Sends a web-page card to a WeChat chat that the user picks. Rejects when cancelled. */
export async function shareToWeChat(card: WebPageCard): Promise<void> {
  if (platform !== 'web') return WeChat.share(card)
  const answers: [string, string] = ['取消', '发送给朋友']
  const sent = await ask({ title: card.title, text: card.summary, picture: card.image, answers })
  if (!sent) throw new Error('The share was cancelled')
  play('share', card)
}
