import { generalApi } from '@/common/api/general'
import type { StudyRoom } from '@/common/api/studyRoom'
import { showToast, withLoading } from '@/common/common'
import { store } from '@/common/store'
import { openPage } from '@/framework'

/** ms for which the news of a success stands before the next page comes. */
export const readingTime = 500

export async function joinRoom(room: Pick<StudyRoom, 'id'>, password = ''): Promise<void> {
  await withLoading(() => generalApi.addRoomUser({ roomId: room.id, password }), '加入中请稍等！')
  showToast('加入成功~')
}

/** Opens the timer, whose minutes count for this room, or for none. */
export function startFocus(roomId = ''): void {
  store.set('slefRoomId', roomId)
  openPage('pages/home/studyRoom/selfStudy/selfStudy')
}

export const openRoom = (selfId: string, isLeader: string): void =>
  openPage('pages/home/studyRoom/currentSelfRoom/currentSelfRoom', { selfId, isLeader })
