import type { Component } from 'vue'
import { chatMessageType } from '@/common/api/chat'
import { previewImg } from '@/common/common'
import type { VoicePlayer } from '@/features/voice/player'
import { openAddress } from '@/framework'
import type { Channel } from '../channels'
import type { ChatMessage } from '../messages'
import type { PacketSender } from '../packets'
import FileBubble from './FileBubble.vue'
import LinkBubble from './LinkBubble.vue'
import PacketBubble from './PacketBubble.vue'
import PictureBubble from './PictureBubble.vue'
import TextBubble from './TextBubble.vue'
import VoiceBubble from './VoiceBubble.vue'

interface BubbleKind {
  content: Component
  /** It has no ground of the sender's colour. */
  isCard?: boolean
  canCopy?: boolean
  canWithdraw?: boolean
  open?(message: ChatMessage, by: { channel: Channel; player: VoicePlayer; sender: PacketSender }): unknown
}

const text: BubbleKind = { content: TextBubble, canCopy: true, canWithdraw: true }

/** The types of message that are bubbles, and what a tap on each does. */
export const bubbleKinds: Record<string, BubbleKind | undefined> = {
  [chatMessageType.text]: text,
  [chatMessageType.mention]: text,
  [chatMessageType.notice]: text,
  [chatMessageType.picture]: {
    content: PictureBubble,
    isCard: true,
    canWithdraw: true,
    open: ({ url }) => previewImg(url),
  },
  [chatMessageType.voice]: {
    content: VoiceBubble,
    canWithdraw: true,
    open: (message, { player }) => player.playVoice(message),
  },
  [chatMessageType.file]: {
    content: FileBubble,
    isCard: true,
    canWithdraw: true,
    open: (message, { channel }) => channel.download(message),
  },
  [chatMessageType.link]: { content: LinkBubble, isCard: true, open: ({ url = '' }) => openAddress(url) },
  [chatMessageType.packet]: {
    content: PacketBubble,
    isCard: true,
    open: (message, { channel, sender }) =>
      channel.openPacket(message, { head: sender.head, userName: sender.userName }),
  },
}
