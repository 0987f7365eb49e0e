/*
 * Serves the levels of a challenge and everything derived from the runs through them. Progress
 * isn't stored: unlocked levels, range states, accuracy and ranks are computed from `world.runs`
 * on each request. `addBarrierRecord` appends to that list, and the other handlers depend on its
 * order, oldest first, to tell the latest attempt.
 */
import type { ChallengeRankRow } from '@/common/api/challenge'
import { lastLevel } from '@/common/api/challengeMap'
import type { generalApi } from '@/common/api/general'
import type { Handlers } from '../handlers'
import { numberOf } from '../random'
import { decline, pageOf, signInFirst } from '../reply'
import { timeText } from '../time'
import { newId, world } from '../world'
import { challenges, challengesOf, groupOf, questionsOf } from './levels'
import { answersOf, type Run } from './seeds'

const rangeSize = 20

const runsOf = (userId: string, barrierId: string) =>
  world.runs.filter((run) => run.userId === userId && run.barrierId === barrierId)

/**
 * The leading 0 covers a user without runs, for whom Math.max would otherwise give -Infinity.
 */
const highest = (runs: Run[]) => Math.max(0, ...runs.map(({ num }) => num))
const passedIn = (runs: Run[]) => highest(runs.filter(({ status }) => status === '1'))

function accuracyOf(runs: Pick<Run, 'right' | 'error'>[]): number {
  const sum = (figure: 'right' | 'error') => runs.reduce((all, run) => all + run[figure], 0)
  // Seven right and one wrong give 88. Without any answers the divisor becomes 1 and the result 0,
  // not NaN.
  return Math.round((100 * sum('right')) / (sum('right') + sum('error') || 1))
}

/** Who can sign in stands by their runs; everybody else has come some way of their own. */
function rankOf(barrierId: string): ChallengeRankRow[] {
  return world.users
    .flatMap(({ id: userId, name: userName, head, memberImg = '' }) => {
      const who = { userId, userName, head, memberImg }
      // Users without an account get a level from 1 to 70 and an accuracy from 76 to 98, derived
      // from the challenge and user ids.
      if (!world.accounts.some((account) => account.userId === userId)) {
        const chance = numberOf(barrierId + userId)
        return { ...who, num: 1 + (chance % 70), accuracy: 76 + (chance % 23) }
      }
      const runs = runsOf(userId, barrierId)
      // An empty array makes flatMap leave out an account holder who hasn't played this challenge.
      return runs.length ? { ...who, num: passedIn(runs), accuracy: accuracyOf(runs) } : []
    })
    .sort((one, other) => other.num - one.num || other.accuracy - one.accuracy)
}

export const challengeHandlers = {
  getBarrierList: ({ businessId, page, limit }) => pageOf(challengesOf(businessId), page, limit),

  getBarrierDetail: ({ id }, { user }) => {
    // Without an id, the first challenge of the user's track is meant; a track without challenges
    // gives an empty answer.
    const challenge = id ? challenges.find((one) => one.id === id) : challengesOf(user.business)[0]
    if (!challenge) return
    const runs = runsOf(user.id, challenge.id)
    const last = runs.at(-1)
    const maxNum = highest(runs)
    // With levels 1 to 11 passed and 12 failed, `maxNum` is 12 and `maxStatus` '2', because the
    // highest level tried isn't the highest passed. Without runs, `last` is undefined and the
    // spread below adds nothing.
    const progress = last && {
      num: last.num,
      status: last.status,
      maxNum,
      maxStatus: passedIn(runs) === maxNum ? '1' : '2',
    }
    return { obj: { id: challenge.id, ...progress } }
  },

  // One level beyond the highest passed is open: after passing 11, level 12 is served and 13
  // declined. At the top, `lastLevel` caps it.
  getBarrierQuest: ({ id, num }, { user }) =>
    Number(num) > Math.min(lastLevel, passedIn(runsOf(user.id, id)) + 1)
      ? decline('该关卡暂未解锁~')
      : { obj: questionsOf(id, Number(num)) },

  addBarrierRecord: ({ barrierId, num, status, time, answerStatus, ...counts }, { user }) => {
    if (!user.id) return signInFirst
    const [right, error, seconds] = [counts.right, counts.error, time].map(Number)
    const run = { barrierId, num: Number(num), status, right, error, answerStatus }
    world.runs.push({ ...run, id: newId(), userId: user.id, createTime: timeText() })
    // Measures this run alone. The score weighs accuracy by its square and adds a little for the
    // level: 100% on level 20 gives 95.2 + 1, so 96, and 99 is the ceiling.
    const accuracy = accuracyOf([run])
    return {
      obj: {
        score: Math.min(99, Math.round(accuracy ** 2 / 105 + run.num / 20)),
        accuracy,
        right,
        error,
        time: seconds < 60 ? `${seconds}秒` : `${Math.floor(seconds / 60)}分${seconds % 60}秒`,
        groupId: groupOf(barrierId, run.num),
      },
    }
  },

  removeBarrierRecord: ({ barrierId }, { user }) => {
    const own = runsOf(user.id, barrierId)
    world.runs = world.runs.filter((run) => !own.includes(run))
  },

  getBarrierRank: ({ id, page, limit }, { user }) => {
    const rows = rankOf(id)
    const place = rows.findIndex(({ userId }) => userId === user.id)
    // The user's own row is sent whatever page is asked for, with its rank in the full list. If
    // they aren't listed, `place` is -1 and `obj` stays undefined.
    return { ...pageOf(rows, page, limit), obj: rows[place] && { ...rows[place], rank: place + 1 } }
  },

  getBarrierRecordPage: ({ id }, { user }) => {
    const runs = runsOf(user.id, id)
    const passed = passedIn(runs)
    return {
      data: Array.from({ length: Math.ceil(lastLevel / rangeSize) }, (_, place) => {
        const start = place * rangeSize + 1
        const end = Math.min(lastLevel, start + rangeSize - 1)
        // The first match counts: whole range passed, then something tried in it or beyond, then
        // next to open, else locked. After passing 11 and failing 12, levels 1 to 20 get '2' and
        // 21 to 40 get '0'; after passing exactly 20, they get '1' and '3'.
        return {
          start,
          end,
          status: passed >= end ? '1' : highest(runs) >= start ? '2' : passed + 1 === start ? '3' : '0',
        }
      }),
    }
  },

  getBarrierRecord: ({ id, start, end }, { user }) => {
    // `runsOf` filters into a new array, so reversing it leaves `world.runs` in order. The search
    // below then meets the latest attempt at each level first.
    const newestFirst = runsOf(user.id, id).reverse()
    return {
      data: Array.from({ length: Math.min(lastLevel, Number(end) - Number(start) + 1) }, (_, place) => {
        const num = Number(start) + place
        const run = newestFirst.find((one) => one.num === num)
        if (!run) return { id: groupOf(id, num), num, status: '0' }
        return {
          id: run.id,
          num,
          status: run.status,
          createTime: run.createTime,
          answerStatus: run.answerStatus ?? answersOf(run),
        }
      }),
    }
  },
} satisfies Partial<Handlers<typeof generalApi>>
