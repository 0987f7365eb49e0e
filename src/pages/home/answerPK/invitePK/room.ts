import { computed, reactive, shallowRef } from 'vue'
import type { BattleServiceFrames, PkRoom, PkRoomMember, RoomSettings, Seating, Team } from '@/common/api/battle'
import { generalApi } from '@/common/api/general'
import { inTurn, latest, showToast } from '@/common/common'
import { store } from '@/common/store'
import { bothTeams, teams } from '@/features/battle/kinds'
import { isSameId } from '@/features/battle/messages'
import type { SettingForm } from '@/features/battle/queries'
import { modal } from '@/framework'
import { seatsOf } from './rules'

export type Room = ReturnType<typeof useRoom>

/** A room's record, seats and settings. `onRead` is given every record that is read. */
export function useRoom(roomId: string, onRead: (record: PkRoom) => void) {
  const myUserId = store.get('userId')
  const isMe = (person?: { userId?: string }) => isSameId(person?.userId, myUserId)

  const record = shallowRef<PkRoom>()
  const members = shallowRef<Record<Team, PkRoomMember[]>>({ 1: [], 2: [] })
  const settingForm = reactive<SettingForm>({
    questionNum: '',
    homeTeamName: teams[1].name,
    visitingTeamName: teams[2].name,
  })
  let savedSettings: Partial<RoomSettings> = {}

  const seats = computed(() => ({
    1: seatsOf(record.value?.num, members.value[1]),
    2: seatsOf(record.value?.num, members.value[2]),
  }))
  const counts = computed(() => ({
    1: seats.value[1].filter(Boolean).length,
    2: seats.value[2].filter(Boolean).length,
  }))
  const myTeam = computed(() => bothTeams.find((team) => members.value[team].some(isMe)))

  /** Without new ones, those that the service has told last: what was typed since is dropped. */
  function takeSettings(settings = savedSettings): void {
    savedSettings = settings
    settingForm.questionNum = settings.pkCount ?? settingForm.questionNum
    settingForm.homeTeamName = settings.homeName || teams[1].name
    settingForm.visitingTeamName = settings.visitingName || teams[2].name
  }

  function takeSeats({ home, visiting }: Seating): void {
    members.value = { 1: home ?? [], 2: visiting ?? [] }
  }

  const newestRead = latest()

  async function read(): Promise<void> {
    const seating = (await newestRead(generalApi.getPkRoom({ id: roomId })))?.obj
    if (!seating?.pkRoom) return
    record.value = seating.pkRoom
    takeSettings(seating.pkRoom)
    takeSeats(seating)
    onRead(seating.pkRoom)
  }

  function takeChange(change: BattleServiceFrames['4']): void {
    record.value = change.pkRoom ?? record.value
    // The user's own move is on the screen already, and perhaps the next one.
    if (!isMe(change)) takeSeats(change)
  }

  const sendMove = inTurn((move: { id: string; team: Team; orderNum: number }) =>
    generalApi.changePkTeam({ roomId, ...move }),
  )
  const newestMove = latest()

  async function takeSeat(team: Team, orderNum: number): Promise<void> {
    if (seats.value[team][orderNum - 1]) return showToast('该位置已有人')
    const own = myTeam.value && members.value[myTeam.value].find(isMe)
    if (!own) return showToast('未找到您的位置')
    function sit(): void {
      const [red, blue] = bothTeams.map((side) => members.value[side].filter((member) => !isMe(member)))
      ;(team === '1' ? red : blue).push({ ...own!, orderNum })
      members.value = { 1: red, 2: blue }
    }
    sit()
    try {
      // Once more, since another member's change may have undone it on its way.
      if (await newestMove(sendMove({ id: own.id, team, orderNum }))) sit()
    } catch {
      await read()
    }
  }

  async function remove({ userId, userName }: PkRoomMember): Promise<void> {
    if (!(await modal({ title: '提示', content: `确定要将 ${userName} 踢出房间吗？` })).confirm) return
    await generalApi.deletePkRoomUser({ roomId, id: userId })
    showToast('已将用户踢出')
    await read()
  }

  return reactive({
    id: roomId,
    record,
    seats,
    counts,
    myTeam,
    settingForm,
    /** As the service takes them. */
    settings: computed((): RoomSettings => ({
      pkCount: settingForm.questionNum,
      homeName: settingForm.homeTeamName,
      visitingName: settingForm.visitingTeamName,
    })),
    isCreator: computed(() => isMe(record.value)),
    /** Who has made a teacher's room doesn't play. */
    isReferee: computed(() => isMe(record.value) && record.value?.type === '4'),
    isTeamsEqual: computed(() => counts.value[1] > 0 && counts.value[1] === counts.value[2]),
    isMe,
    read,
    takeChange,
    takeSettings,
    takeSeat,
    remove,
  })
}
