import type { chatApi } from '@/common/api/chat'
import type { Handlers } from '../handlers'
import { sendFrame, type FrameHandlers } from '../server/socket'
import { timeText } from '../time'
import { world } from '../world'

export const chatHandlers: Handlers<typeof chatApi> = {
  getReadCount: (_, { user }) => ({
    count: world.privateMessages.filter((message) => message.otherId === user.id && !message.isRead).length,
  }),
}

export const chatFrames: Pick<FrameHandlers, '4'> = {
  4: (message, userId) => {
    const sender = world.users.find((user) => user.id === userId)
    if (!sender) return
    world.privateMessages.push({ ...message, userId, createTime: timeText(), isRead: false })
    const { id, name, head, memberImg, isMember } = sender
    sendFrame(message.otherId, '12', {
      ...message,
      otherId: userId,
      other: { id, name, head, memberImg, isMember },
    })
  },
}
