import { computed, reactive, shallowRef, watch } from 'vue'
import type {
  BattleServiceFrames,
  Figure,
  PkRoom,
  PkRoomMember,
  RoomSettings,
  Seating,
  Team,
} from '@/common/api/battle'
import { generalApi } from '@/common/api/general'
import { inTurn, latest, once, showModal2, showToast } from '@/common/common'
import { store } from '@/common/store'
import { bothTeams, teams } from '@/features/battle/kinds'
import type { SettingForm } from '@/features/battle/queries'
import { seatsOf } from './rules'

export type Room = ReturnType<typeof useRoom>

interface Move {
  member: PkRoomMember
  team: Team
}

/** One value for each team, so that a change in one draws nothing of the other. */
const perTeam = <Value>(valueOf: (team: Team) => Value) =>
  reactive({ 1: computed(() => valueOf('1')), 2: computed(() => valueOf('2')) })

interface Host {
  /** The operators' number of questions, for a room that has none of its own. */
  usualCount(): Figure | undefined
  onRead(record: PkRoom): void
}

/** A room's record, seats and settings. */
export function useRoom(roomId: string, { usualCount, onRead }: Host) {
  const myUserId = store.get('userId')
  const isMe = (person?: { userId?: string }) => person?.userId === myUserId

  const record = shallowRef<PkRoom>()
  /** As the service has them. */
  const seated = shallowRef<Record<Team, PkRoomMember[]>>({ 1: [], 2: [] })
  /** The user's newest move, shown before the service has answered it. */
  const pendingMove = shallowRef<Move>()
  const settingForm = reactive<SettingForm>({
    questionNum: '',
    homeTeamName: teams[1].name,
    visitingTeamName: teams[2].name,
  })
  let savedSettings: Partial<RoomSettings> = {}

  function membersAfter(move: Move | undefined, team: Team): PkRoomMember[] {
    const members = seated.value[team]
    if (!move || (move.team !== team && !members.some(isMe))) return members
    return [...members.filter((member) => !isMe(member)), ...(move.team === team ? [move.member] : [])]
  }

  const members = perTeam((team) => membersAfter(pendingMove.value, team))
  const seats = perTeam((team) => seatsOf(record.value?.num, members[team]))
  const counts = perTeam((team) => seats[team].filter(Boolean).length)
  const myTeam = computed(() => bothTeams.find((team) => members[team].some(isMe)))

  /** Without new ones, those that the service has told last: what was typed since is dropped. */
  function takeSettings(settings = savedSettings): void {
    savedSettings = settings
    settingForm.questionNum = settings.pkCount || usualCount() || ''
    settingForm.homeTeamName = settings.homeName || teams[1].name
    settingForm.visitingTeamName = settings.visitingName || teams[2].name
  }

  watch(usualCount, (count) => (settingForm.questionNum ||= count || ''))

  function takeSeats({ home, visiting }: Seating): void {
    // Rows that have not changed stay the same objects, so that their seats are not drawn again.
    const known = new Map(Object.values(seated.value).flatMap((rows) => rows.map((row) => [JSON.stringify(row), row])))
    const kept = (row: PkRoomMember) => known.get(JSON.stringify(row)) ?? row
    seated.value = { 1: (home ?? []).map(kept), 2: (visiting ?? []).map(kept) }
  }

  const newestRead = latest()

  async function read(): Promise<void> {
    const before = seated.value
    const seating = (await newestRead(generalApi.getPkRoom({ id: roomId })))?.obj
    if (!seating?.pkRoom) return
    record.value = seating.pkRoom
    takeSettings(seating.pkRoom)
    // A change that has come meanwhile may have overtaken this reply.
    if (seated.value === before) takeSeats(seating)
    onRead(seating.pkRoom)
  }

  function takeChange(change: BattleServiceFrames['4']): void {
    record.value = change.pkRoom ?? record.value
    // The user's own change is on the screen already, unless it is the joining.
    if (!isMe(change) || !myTeam.value) takeSeats(change)
  }

  const sendMove = inTurn(async (move: Move) => {
    const { id, orderNum } = move.member
    try {
      await generalApi.changePkTeam({ roomId, id, team: move.team, orderNum: Number(orderNum) })
      seated.value = { 1: membersAfter(move, '1'), 2: membersAfter(move, '2') }
    } finally {
      if (pendingMove.value === move) pendingMove.value = undefined
    }
  })

  async function takeSeat(team: Team, orderNum: number): Promise<void> {
    if (seats[team][orderNum - 1]) return showToast('该位置已有人')
    const own = myTeam.value && members[myTeam.value].find(isMe)
    if (!own) return showToast('未找到您的位置')
    pendingMove.value = { member: { ...own, orderNum }, team }
    await sendMove(pendingMove.value).catch(read)
  }

  const remove = once(async ({ userId, userName }: PkRoomMember) => {
    if (!(await showModal2(`确定要将 ${userName} 踢出房间吗？`, '提示'))) return
    await generalApi.deletePkRoomUser({ roomId, id: userId })
    showToast('已将用户踢出')
    await read()
  })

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
    isTeamsEqual: computed(() => counts[1] > 0 && counts[1] === counts[2]),
    isMe,
    read,
    takeChange,
    takeSettings,
    takeSeat,
    remove,
  })
}
