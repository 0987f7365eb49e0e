import { minutesAgo } from '../time'
import { classmates, someClassmates } from './classmates'

/** Something that the user `userId` did, and that is news to the user `toId` until it is read. */
export interface Deed {
  userId: string
  toId: string
  createTime: string
  isRead: boolean
}

/** What happened within the last two hours has not been read yet. */
export const deed = (userId: string, toId: string, minutes: number): Deed => ({
  userId,
  toId,
  createTime: minutesAgo(minutes),
  isRead: minutes > 120,
})

/** Who follows whom. */
const circles: Record<string, string[]> = {
  student: ['friend', 'member', 'teacher', 'institution', ...someClassmates(5)],
  friend: ['student', 'member', 'teacher', ...someClassmates(4, 3)],
  member: ['student', 'friend', 'teacher', ...someClassmates(3, 6)],
  teacher: ['student', 'friend', 'member', 'institution'],
  institution: ['teacher'],
  staff: ['supervisor', 'inspector'],
  supervisor: ['staff', 'inspector'],
  inspector: ['staff', 'supervisor'],
}

export const peopleSeeds = () => ({
  /** Oldest first. */
  follows: [
    ...Object.entries(circles).flatMap(([userId, others]) => others.map((toId) => deed(userId, toId, 9000))),
    ...classmates.flatMap(({ id }, index) => {
      const admired = index < 24 ? ['student', index % 2 ? 'friend' : 'institution'] : ['member']
      const minutes = index === 22 || index === 23 ? 30 : 5000 - index
      return [...admired, 'teacher', ...someClassmates(3, index + 1)].map((toId) => deed(id, toId, minutes))
    }),
  ].sort((one, other) => one.createTime.localeCompare(other.createTime)),
  blocks: [{ userId: 'student', otherId: 'mate30' }],
  /** The covers that users have chosen for their homes, by user. */
  homeCovers: new Map<string, string>(),
  userReports: [] as { id: string; userId: string; otherId: string; content: string; pictures: string[] }[],
})
