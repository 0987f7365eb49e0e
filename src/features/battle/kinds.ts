import type { PkType, Team } from '@/common/api/battle'

interface Kind {
  title: string
  icon: string
  /** Two teams of a room, not two players. */
  isTeam: boolean
  isTeachers?: boolean
}

const room = { title: '邀请PK', icon: 'i-fluent-emoji-flat-crossed-swords', isTeam: true }

const kinds: Record<PkType, Kind> = {
  1: { title: '科目PK', icon: 'i-fluent-emoji-flat-books', isTeam: false },
  2: { title: '随机PK', icon: 'i-fluent-emoji-flat-game-die', isTeam: false },
  3: room,
  4: { ...room, isTeachers: true },
  5: { ...room, isTeachers: true },
}

export const kindOf = (type: PkType | undefined): Kind => (type && kinds[type]) || kinds[2]

/** The red side stands left. Of two players the user is always red. */
export const teams = {
  1: { name: '红队', mascot: 'i-fluent-emoji-flat-lion', fill: 'bg-gradient-to-r from-#E5304B to-#FF7A59' },
  2: { name: '蓝队', mascot: 'i-fluent-emoji-flat-shark', fill: 'bg-gradient-to-l from-#2468DD to-#3DB2FF' },
} satisfies Record<Team, object>

export const bothTeams = ['1', '2'] as const
