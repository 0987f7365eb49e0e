/*
 * Derives battle records, totals and the ranking from `world.battles` on each call, without
 * storing results of its own. `recordOf` shows one battle as a given user may see it, for the list
 * and the single record. `outcomesOf` reduces the decided battles to won or not, from which
 * `pkTotal` and, through `winsOf`, `pkRank` count. Both rely on the battles being kept latest
 * first for their order.
 */
import { pkResults, type StoredRecord } from '@/common/api/battle'
import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { authorOf, personOf } from '../people/people'
import { numberOf } from '../random'
import { pageOf, refuse } from '../reply'
import { dateIn, timeText } from '../time'
import { world } from '../world'
import { isRobot } from './fight'
import { inventAnswers } from './questions'
import type { Battle } from './seeds'
import { otherTeam, pointsFor, resultOf, sideOf } from './standing'

const fighterIn = ({ fighters }: Battle, userId: string) => fighters.find((one) => one.userId === userId)

/** A player's record stands from the hand-in or the decision on. A teacher sees the battle from the home team's side. */
function recordOf(battle: Battle, userId: string): StoredRecord | undefined {
  const { id, type, room, startedAt, isDecided } = battle
  const fighter = fighterIn(battle, userId)
  // Players see nothing while they have no record and the battle runs. Others see it only if the
  // room is theirs, so without a room they get nothing.
  if (fighter ? !fighter.record && !isDecided : room?.userId !== userId) return undefined
  const team = fighter?.team ?? '1'
  const other = sideOf(battle, otherTeam(team))
  return {
    ...sideOf(battle, team),
    ...authorOf(userId),
    id,
    type: fighter ? type : '5',
    createTime: timeText(startedAt),
    ...(room && { roomId: room.id, num: room.num, team, homeName: room.homeName, visitingName: room.visitingName }),
    myScore: pointsFor(fighter?.record?.right),
    otherId: other.userId,
    otherName: other.userName,
    otherHead: other.head,
    otherIsMember: other.isMember,
    otherScore: other.score,
    otherRight: other.right,
    otherTime: other.time,
  }
}

/** Whether each decided battle of the user within the given days was won, the latest first. */
const outcomesOf = (userId: string, days = Infinity): boolean[] =>
  world.battles.flatMap((battle) => {
    const fighter = fighterIn(battle, userId)
    // For 7 days the limit is `dateIn(-6)`, so today counts as one of them. The comparison is
    // between texts and needs both functions to write dates that sort by time.
    const isInPeriod = days === Infinity || timeText(battle.startedAt) >= dateIn(1 - days)
    // A draw yields false, so it breaks a winning run and lowers the rate, while the empty array
    // leaves a battle out altogether.
    return fighter && battle.isDecided && isInPeriod ? [resultOf(battle, fighter.team) === pkResults.won] : []
  })

const winsOf = (userId: string, days?: number) => outcomesOf(userId, days).filter(Boolean).length

/**
 * A type not listed gives undefined, which brings in the defaults: no limit in `outcomesOf`, 500
 * days in `winsElsewhere`.
 */
const periodDays: Record<string, number> = { 1: 1, 2: 7, 3: 30, 4: 365 }

/** Classmates also battle among themselves. */
const winsElsewhere = (userId: string, days = 500) =>
  isRobot(userId) ? Math.floor(((numberOf(userId) % 90) / 10) * days ** 0.55) : 0

export const recordHandlers = {
  getPkRecordList: ({ page, limit }, { user }) =>
    pageOf(
      world.battles.flatMap((battle) => recordOf(battle, user.id) ?? []),
      page,
      limit,
    ),

  getPkRecordById: ({ id }, { user }) => {
    const battle = world.battles.find((one) => one.id === id)
    const record = battle && recordOf(battle, user.id)
    if (!battle || !record) return refuse('PK记录不存在~')
    const { answerJson, record: handedIn } = fighterIn(battle, user.id) ?? {}
    // Handed-in answers come first. They are invented only for a record that has none, with its
    // number of right ones; a teacher, who isn't a fighter, gets none.
    return { obj: { ...record, answerJson: answerJson ?? (handedIn && inventAnswers(battle, handedIn.right)) } }
  },

  pkTotal: (_, { user }) => {
    const outcomes = outcomesOf(user.id)
    // Length of the current run while the outcomes are walked: won, won, lost, won gives 1, 2, 0,
    // 1, so the longest is 2. The 0 in `Math.max` covers a user without battles, as `|| 0` does
    // for the rate's 0 / 0.
    let run = 0
    return {
      obj: {
        pkCount: outcomes.length,
        pkStraightWin: Math.max(0, ...outcomes.map((isWon) => (run = isWon ? run + 1 : 0))),
        pkTodaySuccessCount: winsOf(user.id, 1),
        pkSuccessCount: winsOf(user.id),
        rate: Math.round((winsOf(user.id) / outcomes.length) * 100) || 0,
      },
    }
  },

  pkRank: ({ page, limit, type }, { user }) => {
    const days = periodDays[type]
    // If `numberOf` leaves 45 for a classmate, `winsElsewhere` adds 4 wins for one day and 29 for
    // thirty.
    const rows = world.users
      .map(({ id }) => ({ ...personOf(id), userId: id, successCount: winsOf(id, days) + winsElsewhere(id, days) }))
      .filter(({ successCount }) => successCount)
      .sort((one, other) => other.successCount - one.successCount)
    // Users without wins are not in the rows, so the place is -1, which gives them a count of 0
    // and rank 0.
    const place = rows.findIndex(({ userId }) => userId === user.id)
    const own = { ...personOf(user.id), successCount: rows[place]?.successCount ?? 0, rank: place + 1 }
    return { ...pageOf(rows, page, limit), obj: user.id ? own : undefined }
  },
} satisfies Partial<Handlers<typeof generalApi>>
