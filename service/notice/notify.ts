import { timeText } from '../time'
import { newId, world } from '../world'
import type { NewNotice } from './seeds'

/** Gives a user a system notice. */
export function notify(userId: string, notice: NewNotice): void {
  world.notices.unshift({ ...notice, userId, id: newId(), createTime: timeText(), isRead: '0' })
}
