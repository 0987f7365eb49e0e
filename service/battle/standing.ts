/*
 * Works out scores and results from the records that a battle's fighters have handed in. Sums over
 * a team all go through `sumOf`, with a function that picks the figure. Nothing is stored: each
 * call computes from the battle as it stands, and until `isDecided` is set the result is waiting,
 * whatever the records say.
 */
import { pkResults, type BattleServiceFrames, type Completion, type Team } from '@/common/api/battle'
import { config } from '../general/handlers'
import { authorOf } from '../people/people'
import type { Battle, Fighter } from './seeds'

export const pointsFor = (right = 0): number => right * Number(config.pkScore)

export const otherTeam = (team: Team): Team => (team === '1' ? '2' : '1')

const fightersOf = ({ fighters }: Battle, team: Team): Fighter[] => fighters.filter((one) => one.team === team)

/**
 * A fighter whose figure is undefined adds 0, so a missing record doesn't spoil the sum.
 */
export const sumOf = (battle: Battle, team: Team, figure: (fighter: Fighter) => number | undefined): number =>
  fightersOf(battle, team).reduce((sum, fighter) => sum + (figure(fighter) ?? 0), 0)

const rightOf = (battle: Battle, team: Team) => sumOf(battle, team, ({ record }) => record?.right)

/** Who has handed in nothing is slower than anybody. */
const timeOf = (battle: Battle, team: Team) =>
  sumOf(battle, team, ({ record }) => record?.time ?? Number.MAX_SAFE_INTEGER)

/** By score; two players with the same score by their time. */
export function resultOf(battle: Battle, team: Team): string {
  if (!battle.isDecided) return pkResults.waiting
  const other = otherTeam(team)
  // A positive lead means that `team` is ahead. With 7 right each and times of 60 and 75, the
  // first player leads by 15 and wins. In a room, equal scores are a draw. If neither player has a
  // record, the two huge times cancel out to a draw as well.
  const lead =
    rightOf(battle, team) - rightOf(battle, other) || (battle.room ? 0 : timeOf(battle, other) - timeOf(battle, team))
  return !lead ? pkResults.draw : lead > 0 ? pkResults.won : pkResults.lost
}

/** A team as it stands, or the one player who is the team. */
export function sideOf(battle: Battle, team: Team) {
  // Needs at least one fighter in the team. The first one lends the side its name and time, while
  // `right` is the whole team's sum.
  const [{ userId, record }] = fightersOf(battle, team)
  const right = rightOf(battle, team)
  return {
    ...authorOf(userId),
    result: resultOf(battle, team),
    score: pointsFor(right),
    right,
    time: record?.time ?? 0,
  }
}

export const resultFor = (battle: Battle, { team, answerJson }: Fighter): BattleServiceFrames['2'] => ({
  pkId: battle.id,
  you: { ...sideOf(battle, team), answerJson },
  other: sideOf(battle, otherTeam(team)),
})

export function completionOf(battle: Battle): Completion {
  const done = (team: Team) => sumOf(battle, team, ({ record }) => (record ? 1 : 0))
  const all = (team: Team) => fightersOf(battle, team).length
  return { homeCount: done('1'), homeSum: all('1'), visitingCount: done('2'), visitingSum: all('2') }
}
