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
  1: { name: '红队', mascot: 'i-fluent-emoji-flat-lion', fill: 'bg-gradient-to-r from-#C81E4A to-#DB3A2B' },
  2: { name: '蓝队', mascot: 'i-fluent-emoji-flat-shark', fill: 'bg-gradient-to-l from-#1F55D6 to-#0F78D4' },
} satisfies Record<Team, object>

export const bothTeams = ['1', '2'] as const
