import type { BattleStart, PkType } from '@/common/api/battle'
import type { generalApi } from '@/common/api/general'
import type { QuestionRecord } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { classmates } from '../people/classmates'
import { diceFor } from '../random'
import { refuse } from '../reply'
import { sendFrame } from '../server/socket'
import { toJson } from '../server/wire'
import { timeText } from '../time'
import { newId, world } from '../world'
import type { Battle, Fighter, Room } from './seeds'
import { completionOf, pointsFor, resultFor, sumOf } from './standing'

/** Seconds from the start message to the first question, and those that a record may take on its way. */
const countdown = 7
const grace = 3

/** Nobody can sign in as a classmate, so they play by themselves. */
export const isRobot = (userId: string): boolean => classmates.some(({ id }) => id === userId)

/** Only if the battle still runs then. */
function later(battle: Battle, seconds: number, run: () => void): void {
  setTimeout(() => world.battles.includes(battle) && !battle.isDecided && run(), seconds * 1000).unref()
}

function score(battle: Battle, fighter: Fighter, right: number): void {
  // Calls overtake each other.
  fighter.running = Math.max(fighter.running, Math.min(right, battle.count))
  const [home, visiting] = (['1', '2'] as const).map((team) => pointsFor(sumOf(battle, team, ({ running }) => running)))
  for (const { userId, record } of battle.fighters) {
    // Who has handed in may be in the next battle by now, and the score of two players names none.
    if (record) continue
    if (battle.room) sendFrame(userId, '6', { pkId: battle.id, roomId: battle.room.id, home, visiting })
    else sendFrame(userId, '3', { who: userId === fighter.userId ? 'you' : 'other', score: pointsFor(fighter.running) })
  }
}

function decide(battle: Battle): void {
  battle.isDecided = true
  for (const fighter of battle.fighters) sendFrame(fighter.userId, '2', resultFor(battle, fighter))
}

function handIn(battle: Battle, fighter: Fighter, right: number, time: number): void {
  if (fighter.record || battle.isDecided) return
  fighter.record = { right: Math.min(right, battle.count), time }
  score(battle, fighter, right)
  const { room, fighters } = battle
  if (room) for (const { userId } of fighters) sendFrame(userId, '10', { roomId: room.id, ...completionOf(battle) })
  if (fighters.every(({ record }) => record)) decide(battle)
}

/** How a robot will do: the seconds that it takes for a question, and its right answers after each. */
function planOf(battle: Battle, { userId }: Fighter) {
  const dice = diceFor(battle.id + userId)
  let right = 0
  const steps = Array.from({ length: battle.count }, () => (right += Number(dice.int(1, 10) <= 6)))
  const pace = (world.pkLength.seconds * dice.int(25, 50)) / 100
  return { pace, steps, finish: () => [right, Math.round(pace * battle.count)] as const }
}

const robotsOf = ({ fighters }: Battle) => fighters.filter(({ userId }) => isRobot(userId))

export function startBattle(
  type: PkType,
  players: Pick<Fighter, 'userId' | 'team'>[],
  questList: QuestionRecord[],
  room?: Room,
): BattleStart {
  const fighters = players.map(({ userId, team }) => ({ userId, team, running: 0 }))
  const count = questList.length
  const battle: Battle = { id: newId(), type, count, startedAt: Date.now(), fighters, isDecided: false, room }
  world.battles.unshift(battle)

  for (const robot of robotsOf(battle)) {
    const { pace, steps, finish } = planOf(battle, robot)
    steps.forEach((right, step) => later(battle, countdown + pace * (step + 1), () => score(battle, robot, right)))
    later(battle, countdown + pace * count, () => handIn(battle, robot, ...finish()))
  }
  const seconds = countdown + count * world.pkLength.seconds
  later(battle, seconds + grace, () => decide(battle))
  // The text drops the fraction of a second, which the players must not lose.
  return { id: battle.id, questList, pkTime: timeText(), endTime: timeText(battle.startedAt + (seconds + 1) * 1000) }
}

function find(pkId: string, userId: string) {
  const battle = world.battles.find(({ id }) => id === pkId)
  const fighter = battle?.fighters.find((one) => one.userId === userId)
  return battle && fighter && { battle, fighter }
}

const noBattle = refuse('这场PK不存在~')

export const fightHandlers = {
  addPkScore: ({ pkId, right }, { user }) => {
    const found = find(pkId, user.id)
    if (!found) return noBattle
    if (!found.fighter.record) score(found.battle, found.fighter, Number(right) || 0)
  },

  addPkRecord: ({ pkId, right, time, answerJson }, { user }) => {
    const found = find(pkId, user.id)
    if (!found) return noBattle
    const { battle, fighter } = found
    fighter.answerJson ??= answerJson
    handIn(battle, fighter, Number(right) || 0, Number(time) || 0)
    // Robots keep nobody waiting for long.
    if (battle.fighters.every(({ userId, record }) => record || isRobot(userId))) {
      for (const robot of robotsOf(battle))
        later(battle, 3, () => handIn(battle, robot, ...planOf(battle, robot).finish()))
    }
  },

  getPkRecordMessage: ({ pkId }, { user }) => {
    const found = find(pkId, user.id)
    if (!found?.battle.isDecided) return { obj: '' }
    return { obj: toJson({ messageType: '2', ...resultFor(found.battle, found.fighter) }) }
  },

  getPkTotalNum: ({ id }) => {
    const battle = world.battles.find(({ room }) => room?.id === id)
    return { obj: battle && completionOf(battle) }
  },
} satisfies Partial<Handlers<typeof generalApi>>
