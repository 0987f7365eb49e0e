import { ref, watch } from 'vue'
import { quietly, refusalText } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { showModal, showModal2 } from '@/common/common'
import { tellFailure, type CallFailure } from '@/common/request'
import { $ws, userAddress } from '@/common/socket'
import { store } from '@/common/store'
import { back, usePage } from '@/framework'

/** The ways into a room and out of it. */
export function useMembership(roomId: string) {
  const page = usePage()
  /** Why the user has to go. */
  const farewell = ref('')
  let isTold = false
  let hasLeavingFailed = false
  /** Who has made the room is a member without a join. */
  let isMember = Promise.resolve(true)

  // Going back closes the top page, so this one must be it.
  watch(
    () => page.shown && farewell.value,
    async (text) => {
      if (!text || isTold) return
      isTold = true
      await showModal(text)
      if (page.shown) back()
    },
  )

  /** Gives whether the user is a member now. */
  const join = (inviteId = '') => (isMember = askToJoin(inviteId))

  async function askToJoin(inviteId: string): Promise<boolean> {
    $ws.createWebSocket(userAddress())
    try {
      await generalApi.addPkRoomUser({ roomId, inviteId }, quietly)
      return true
    } catch (error) {
      const { data } = error as CallFailure
      if (data && data.code !== 403) farewell.value ||= refusalText(data)
      else tellFailure(error as CallFailure)
      return false
    }
  }

  /** Who leaves before the room has come is not asked and waits for nothing, but must not keep a seat. */
  async function slipAway(): Promise<void> {
    const id = store.get('userId')
    if (id && (await isMember)) await generalApi.deletePkRoomUser({ roomId, id }, quietly)
  }

  /** Asks, and gives up the seat unless the battle has begun meanwhile. A second failure keeps nobody in the room. */
  async function mayLeave(hasBegun: () => boolean): Promise<boolean> {
    if (farewell.value) return true
    if (!(await showModal2('确认退出房间吗?')) || hasBegun()) return false
    try {
      await generalApi.deletePkRoomUser({ roomId, id: store.get('userId') })
      return true
    } catch {
      const isSecond = hasLeavingFailed
      hasLeavingFailed = true
      return isSecond
    }
  }

  return { farewell, join, slipAway, mayLeave }
}
