import { reactive, ref, shallowRef, type Ref } from 'vue'
import { chatTypes, type Player } from '@/common/api/battle'
import { isFullPage } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { generateUUID16, latest } from '@/common/common'
import { $ws } from '@/common/socket'
import { store } from '@/common/store'
import { sendMessage } from '@/features/battle/messages'
import { uploadVoice } from '@/features/battle/voices'
import type { RecordedVoice } from '@/features/voice/recording'
import { unlisted, withTold, type Line } from './rules'

const limit = 10

export type RoomChat = ReturnType<typeof useRoomChat>

/** What is said in a room, the oldest line first. */
export function useRoomChat(roomId: string, user: Ref<Player>) {
  const lines = shallowRef<Line[]>([])
  const hasMore = ref(false)
  const isLoading = ref(false)
  const newest = latest()
  let lastPage = 0

  async function load(page: number): Promise<void> {
    const before = new Set(lines.value)
    isLoading.value = true
    const reply = await newest(generalApi.getPkRoomChatList({ roomId, limit, page })).catch((failure) => {
      isLoading.value = false
      throw failure
    })
    if (!reply) return
    isLoading.value = false
    lastPage = page
    const rows = [...(reply.data ?? [])].reverse()
    hasMore.value = isFullPage(reply, limit)
    // The first page replaces all but what has come while it was on its way.
    const kept = page === 1 ? lines.value.filter((line) => !before.has(line)) : lines.value
    lines.value = [...unlisted(rows, kept), ...kept]
  }

  async function say(chatType: string, chatMessage: string): Promise<void> {
    const { name, head, isMember, memberImg } = user.value
    const said = { userId: store.get('userId'), chatType, chatMessage }
    const line = { ...said, id: generateUUID16(), userName: name, head, isMember, memberImg, isLocal: true }
    lines.value = [...lines.value, line]
    await $ws.untilOpen()
    sendMessage('3', { ...said, roomId })
  }

  return reactive({
    lines,
    hasMore,
    isLoading,
    take: (line: Line) => void (lines.value = withTold(lines.value, line)),
    loadNewest: () => load(1),
    loadOlder: () => isLoading.value || load(lastPage + 1),
    sendText: (text: string) => void say(chatTypes.text, text),
    async sendVoice(voice: RecordedVoice): Promise<void> {
      const url = await uploadVoice(voice, '语音上传失败')
      if (url) await say(chatTypes.voice, `${voice.time}#${url}`)
    },
  })
}
