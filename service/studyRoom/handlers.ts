import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { signInFirst } from '../reply'
import { world } from '../world'
import { alarmHandlers, ringAlarms } from './alarms'
import { focusHandlers } from './focus'
import { roomHandlers } from './rooms'

export const studyRoomHandlers = {
  ...focusHandlers,
  ...roomHandlers,
  ...alarmHandlers,

  getBarrageList: () => ({ data: world.wishes.filter(({ isApproved }) => isApproved) }),

  addBarrage: ({ content, type }, { user }) =>
    void world.wishes.push({ content, type, user: user.id, userName: user.name, isApproved: false }),

  getWoodenCount: (_, { user }) => ({ count: world.merits.get(user.id) }),

  addWooden: ({ count }, { user }) => (user.id ? void world.merits.set(user.id, Number(count)) : signInFirst),
} satisfies Partial<Handlers<typeof generalApi>>

export const studyRoomControls = {
  alarm: ringAlarms,
  approveWishes: () => world.wishes.forEach((wish) => (wish.isApproved = true)),
}
