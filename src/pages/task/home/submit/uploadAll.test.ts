import { afterEach, expect, test, vi } from 'vitest'
import { uploadAll } from './uploadAll'

afterEach(() => void vi.useRealTimers())

/** In seconds from the start. */
type Course = { moves?: number[]; through?: number; arrives?: number; fails?: number }

test.each<[string, Course[], number[], number]>([
  ['none', [], [], 0],
  ['all arrive', [{ arrives: 1 }, { arrives: 9 }], [], 9],
  ['a large one outlasts the others while it moves', [{ arrives: 1 }, { moves: [10, 24, 38], arrives: 50 }], [], 50],
  ['one is refused', [{ fails: 1 }, { arrives: 4 }], [0], 4],
  ['all fail', [{ fails: 1 }, { fails: 2 }], [0, 1], 2],
  ['one stalls', [{ arrives: 5 }, { moves: [2] }], [1], 20],
  ['none ever moves', [{}], [0], 15],
  ['one is through and stored late, while another stalls', [{ through: 3, arrives: 40 }, { moves: [2] }], [1], 40],
  [
    'one waits until another is stored',
    [
      { through: 3, arrives: 40 },
      { moves: [41, 55], arrives: 60 },
    ],
    [],
    60,
  ],
  [
    'one waits until another is refused',
    [
      { through: 3, fails: 40 },
      { moves: [54], arrives: 60 },
    ],
    [0],
    60,
  ],
  ['one waits behind a stalled one', [{ moves: [2] }, { moves: [18], arrives: 20 }], [0, 1], 17],
])('uploads: %s', async (_, courses, missing, seconds) => {
  vi.useFakeTimers({ now: 0 })
  const send = ({ moves = [], through, arrives, fails }: Course, moved: (percent: number) => void) =>
    new Promise((resolve, reject) => {
      for (const second of moves) setTimeout(moved, second * 1000, 50)
      if (through) setTimeout(moved, through * 1000, 100)
      if (arrives ?? fails) setTimeout(arrives ? resolve : reject, (arrives ?? fails)! * 1000)
    })
  const outcome = uploadAll(courses, send).then((lost) => [
    lost.map((course) => courses.indexOf(course)),
    Date.now() / 1000,
  ])
  await vi.runAllTimersAsync()
  expect(await outcome).toEqual([missing, seconds])
})
