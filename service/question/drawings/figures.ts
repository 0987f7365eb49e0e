import { arrow, circle, label, through, type Drawing, type Point } from './shapes'

/** A right triangle with the lengths of its sides, "?" for the one asked for. */
export const rightTriangle = (across: string, up: string, slope: string): Drawing => ({
  width: 400,
  height: 270,
  shapes: [
    {
      path: through(
        [
          [60, 220],
          [330, 220],
          [330, 50],
        ],
        true,
      ),
      width: 3.5,
    },
    {
      path: through([
        [308, 220],
        [308, 198],
        [330, 198],
      ]),
      width: 2,
    },
    label(across, 195, 254),
    label(up, 342, 144, 26, 'start'),
    label(slope, 178, 120, 26, 'end'),
    label('A', 40, 230),
    label('B', 344, 42),
    label('C', 350, 236),
  ],
})

/** A circle with a chord, the distance from the centre to it, and the radius. */
export const chord = (distance: string, radius: string): Drawing => ({
  width: 320,
  height: 300,
  shapes: [
    { path: circle(160, 150, 120), width: 3.5 },
    {
      path: through([
        [64, 222],
        [256, 222],
      ]),
      width: 3.5,
    },
    {
      path: through([
        [160, 150],
        [160, 222],
      ]),
      dash: true,
    },
    {
      path: through([
        [160, 150],
        [256, 222],
      ]),
    },
    {
      path: through([
        [160, 206],
        [176, 206],
        [176, 222],
      ]),
      width: 2,
    },
    label('O', 144, 144),
    label('A', 46, 240),
    label('B', 276, 240),
    label(distance, 148, 196, 24, 'end'),
    label(radius, 214, 178, 24, 'start'),
  ],
})

/** Two parallel lines cut by a third, with one known angle and one asked for. */
export function parallels(known: string): Drawing {
  const [a, b]: [Point, Point] = [
    [210, 90],
    [150, 200],
  ]
  return {
    width: 360,
    height: 290,
    shapes: [
      {
        path: through([
          [40, 90],
          [320, 90],
        ]),
        width: 3.5,
      },
      {
        path: through([
          [40, 200],
          [320, 200],
        ]),
        width: 3.5,
      },
      {
        path: through([
          [243, 30],
          [117, 260],
        ]),
        width: 3.5,
      },
      label('a', 336, 98),
      label('b', 336, 208),
      label(known, a[0] + 22, a[1] - 12, 24, 'start'),
      label('∠1', b[0] + 20, b[1] + 34, 24, 'start'),
    ],
  }
}

/** A cuboid with its three edges. */
export const cuboid = (long: string, deep: string, high: string): Drawing => ({
  width: 380,
  height: 280,
  shapes: [
    {
      path: through(
        [
          [50, 100],
          [260, 100],
          [260, 230],
          [50, 230],
        ],
        true,
      ),
      width: 3,
    },
    {
      path: through([
        [50, 100],
        [120, 45],
        [330, 45],
        [260, 100],
      ]),
      width: 3,
    },
    {
      path: through([
        [330, 45],
        [330, 175],
        [260, 230],
      ]),
      width: 3,
    },
    {
      path: through([
        [50, 230],
        [120, 175],
        [330, 175],
      ]),
      dash: true,
    },
    {
      path: through([
        [120, 175],
        [120, 45],
      ]),
      dash: true,
    },
    label(long, 155, 262),
    label(deep, 308, 220, 26, 'start'),
    label(high, 40, 174, 26, 'end'),
  ],
})

/** A binary tree from its level order, with "-" where a node is missing. */
export function tree(...nodes: string[]): Drawing {
  const depth = Math.ceil(Math.log2(nodes.length + 1))
  const width = 420
  const place = (index: number): Point => {
    const level = Math.floor(Math.log2(index + 1))
    const inLevel = index + 1 - 2 ** level
    return [((inLevel + 0.5) * width) / 2 ** level, 36 + level * 80]
  }
  const present = nodes.flatMap((name, index) => (name === '-' ? [] : { name, index }))
  return {
    width,
    height: depth * 80 - 8,
    shapes: [
      ...present
        .filter(({ index }) => index)
        .map(({ index }) => ({ path: through([place((index - 1) >> 1), place(index)]) })),
      ...present.flatMap(({ name, index }) => {
        const [x, y] = place(index)
        return [{ path: circle(x, y, 23), fill: '#fff' }, label(name, x, y + 9)]
      }),
    ],
  }
}

/** A lamp's circuit: a battery and two resistors, "series" or "parallel". */
export function circuit(kind: string, first: string, second: string): Drawing {
  const resistor = (x: number, y: number, text: string) => [
    {
      path: through(
        [
          [x, y - 14],
          [x + 90, y - 14],
          [x + 90, y + 14],
          [x, y + 14],
        ],
        true,
      ),
      fill: '#fff',
      width: 3,
    },
    label(text, x + 45, y - 24, 24),
  ]
  const frame = {
    path: through(
      [
        [50, 90],
        [370, 90],
        [370, 260],
        [50, 260],
      ],
      true,
    ),
    width: 3,
  }
  const battery = [
    { path: 'M196 236v48h16v-48z', fill: '#fff', color: '#fff' },
    {
      path: through([
        [194, 236],
        [194, 284],
      ]),
      width: 3,
    },
    {
      path: through([
        [212, 246],
        [212, 274],
      ]),
      width: 6,
    },
    label('U', 204, 316, 24),
  ]
  const resistors =
    kind === 'series'
      ? [...resistor(90, 90, first), ...resistor(240, 90, second)]
      : [
          {
            path: through([
              [90, 90],
              [90, 176],
              [330, 176],
              [330, 90],
            ]),
            width: 3,
          },
          ...resistor(165, 90, first),
          ...resistor(165, 176, second),
        ]
  return { width: 420, height: 330, shapes: [frame, ...battery, ...resistors] }
}

/** Forces on a block: to the left and to the right. */
export const forces = (left: string, right: string): Drawing => ({
  width: 420,
  height: 200,
  shapes: [
    {
      path: through([
        [20, 150],
        [400, 150],
      ]),
      width: 3,
    },
    {
      path: through(
        [
          [160, 80],
          [260, 80],
          [260, 150],
          [160, 150],
        ],
        true,
      ),
      fill: '#E8EEF9',
      width: 3,
    },
    ...arrow([160, 115], [60, 115]),
    ...arrow([260, 115], [360, 115]),
    label(left, 100, 96, 24),
    label(right, 320, 96, 24),
  ],
})
