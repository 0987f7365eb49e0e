import { computed, ref } from 'vue'
import { generalApi } from '@/common/api/general'
import type { RoomMember, RoomSettings, StudyRoom } from '@/common/api/studyRoom'
import { latest, once, showModal2, showToast, whileSending, withLoading } from '@/common/common'
import { usePagedList } from '@/common/mixins/util'
import { store } from '@/common/store'
import { type QueryOf } from '@/framework'

/** A room with its rank, and what its leader and its members can do to it. */
export function useCurrentRoom(query: QueryOf<'pages/home/studyRoom/currentSelfRoom/currentSelfRoom'>) {
  const roomId = query.selfId
  const userId = store.get('userId')
  const room = ref<StudyRoom>()
  const hasFailed = ref(false)
  /** Until the service has said so: anyone may have been sent a link, and whoever is a member may be removed. */
  const isMember = ref(query.isShare !== '1')
  /** At the last look. */
  let wasMember = false
  const isGone = ref(false)
  const isLeader = computed(() => (room.value ? room.value.userId === userId : query.isLeader === '1'))

  const rank = usePagedList(generalApi.studyRoomRank, { args: () => ({ id: roomId }), limit: 10, start: 'call' })
  const newestRoom = latest()
  const newestMembership = latest()

  async function getStudyRoom(): Promise<void> {
    const reply = await newestRoom(generalApi.getStudyRoom({ id: roomId }))
    if (!reply) return
    room.value = reply.obj
    isGone.value = !reply.obj
    if (isGone.value) showToast('自习室不存在或已解散~')
  }

  async function checkMembership(): Promise<void> {
    const reply = await newestMembership(generalApi.getMyStudyRoom())
    if (!reply) return
    const ownRoom = reply.obj?.roomId
    if (ownRoom === roomId) isMember.value = true
    // Who is in several rooms is told one of them, and who has only just joined may be told of none.
    else if (!ownRoom && wasMember) isMember.value = false
    wasMember = isMember.value
  }

  /** The room and, for a member, the first page of its rank. */
  async function load(): Promise<void> {
    hasFailed.value = false
    try {
      await Promise.all([getStudyRoom(), checkMembership()])
    } catch (error) {
      hasFailed.value = true
      throw error
    }
    if (isMember.value) await rank.searchList()
  }

  /** What the service has just accepted. A reading may not know of it yet. */
  function note(changes: Partial<StudyRoom>): void {
    if (room.value) Object.assign(room.value, changes)
  }

  /** After the service has let the user in. */
  function enter(password: string): void {
    isMember.value = true
    note({ password })
    void rank.searchList()
  }

  async function edit(settings: RoomSettings): Promise<void> {
    await whileSending(() => generalApi.editStudyRoom({ id: roomId, ...settings }), '修改中请稍等！')
    showToast('修改成功~')
    note(settings)
  }

  const handleDelete = once(async (member: RoomMember) => {
    if (!(await showModal2(`确定要将 ${member.userName} 踢出自习室吗？`, '提示'))) return
    await generalApi.removeRoom({ roomId, id: member.userId })
    showToast('已将用户踢出')
    void rank.searchList()
  })

  const handleZr = once(async (member: RoomMember) => {
    if (!(await showModal2(`确认转让室长给用户${member.userName}吗`))) return
    await generalApi.changeUserRoom({ roomId, id: member.userId })
    showToast('转让成功！')
    note({ userId: member.userId })
  })

  /** True when the user has left, or dissolved the room. */
  async function leave(): Promise<boolean> {
    const leads = isLeader.value
    const [question, doneText] = leads ? ['确认解散当前自习室吗?', '解散成功~'] : ['确认退出当前自习室吗', '退出成功~']
    if (!(await showModal2(question))) return false
    // The same call does both, and the user may have been made the leader in the meantime.
    await withLoading(getStudyRoom)
    if (isGone.value) return false
    if (isLeader.value !== leads) return leave()
    await generalApi.removeRoom({ roomId, id: userId })
    showToast(doneText)
    return true
  }

  return { room, hasFailed, isGone, isMember, isLeader, rank, load, enter, edit, handleDelete, handleZr, leave }
}
