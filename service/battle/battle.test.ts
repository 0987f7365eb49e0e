/*
 * Checks how a battle is decided, using the handlers for the app's own calls, and that a battle's
 * question can enter the wrong-question book. `fight` plays one battle on fake time and returns
 * the result of team '1': in the table '1' means won, '2' lost and '0' drawn.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { UserRecord } from '@/common/api/account'
import { studyOf } from '../question/studies'
import { wrongBookHandlers } from '../question/wrongBook'
import { world } from '../world'
import { fightHandlers, startBattle } from './fight'
import { draw, poolOf } from './questions'
import { resultOf } from './standing'

// Brings the real clock back even if a fight throws halfway.
afterEach(() => void vi.useRealTimers())

const as = (id: string) => ({ user: { id } as UserRecord })
const questions = draw(poolOf('101'), 3, 'seed')

/** Hands in `[user, right, time]` in this order, lets the time run out, and gives the result of `student`. */
function fight(isInRoom: boolean, records: (readonly [string, number, number])[]): string {
  // Has to come before `startBattle`, or `runAllTimers` could not run the timeouts set there.
  vi.useFakeTimers()
  const players = [
    { userId: 'student', team: '1' as const },
    { userId: 'friend', team: '2' as const },
  ]
  const { id: pkId } = startBattle(isInRoom ? '3' : '2', players, questions, isInRoom ? world.pkRooms[0] : undefined)
  for (const [userId, right, time] of records) {
    fightHandlers.addPkRecord(
      { pkId, type: '2', right: `${right}`, time: `${time}`, sum: '3', answerJson: '[]' },
      as(userId),
    )
  }
  // Reaches the deadline, which decides a battle that still lacks a record. With both records in,
  // it is decided already and the remaining callbacks do nothing.
  vi.runAllTimers()
  // `startBattle` puts the newest battle in front.
  return resultOf(world.battles[0], '1')
}

// In 'the first record stands', a replaced record would let the student win by 3 to 2, so the loss
// shows that the 1 was kept.
test.each([
  [
    'more points win',
    false,
    [
      ['student', 2, 50],
      ['friend', 1, 10],
    ],
    '1',
  ],
  [
    'then the shorter time',
    false,
    [
      ['student', 2, 50],
      ['friend', 2, 49],
    ],
    '2',
  ],
  [
    'teams with equal points draw',
    true,
    [
      ['student', 2, 50],
      ['friend', 2, 49],
    ],
    '0',
  ],
  [
    'the first record stands',
    false,
    [
      ['student', 1, 9],
      ['student', 3, 9],
      ['friend', 2, 9],
    ],
    '2',
  ],
  ['who hands in nothing loses', false, [['student', 0, 60]], '1'],
] as const)('%s', (_, isInRoom, records, result) => {
  expect(fight(isInRoom, [...records])).toBe(result)
})

test("a battle's question goes into the wrong-question book", () => {
  wrongBookHandlers.addErrorQuest({ questId: questions[0].id, type: '1' }, as('newcomer'))
  expect(studyOf('newcomer').wrong.has(questions[0].id)).toBe(true)
})
