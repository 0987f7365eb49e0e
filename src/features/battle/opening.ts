import type { NewRoom } from '@/common/api/battle'
import { generalApi } from '@/common/api/general'
import { showToast, whileSending } from '@/common/common'
import { getConfig } from './settings'

/** The operators can close the battles at any time, so this is asked before each. */
export async function areBattlesOpen(): Promise<boolean> {
  const isOpen = (await getConfig()).isPk !== '0'
  if (!isOpen) showToast('当前pk维护中，请稍后重试')
  return isOpen
}

/** Gives the query of the new room's page. */
export async function createRoom(room: NewRoom) {
  const { obj } = await whileSending(() => generalApi.addPkRoom(room), '创建中,请稍等~')
  return obj ? { roomId: obj, pkType: room.type } : undefined
}
