import { registerPlugin } from '@capacitor/core'
import type { WebPageCard } from './share'

/** The native side answers once the builder has added WeChat's SDK; until then both calls reject. */
interface WeChatPlugin {
  /** The account's user info; without `openId` when the user keeps it back. */
  signIn(): Promise<Record<string, string>>
  share(card: WebPageCard): Promise<void>
}

export const WeChat = registerPlugin<WeChatPlugin>('WeChat')
