/*
 * Draws the tall landscape behind the challenge levels as one SVG. The road's points come from the
 * coordinates the app uses for its level boxes, converted from percentages to pixels, so road and
 * boxes line up. `scenery` scatters things clear of the road and of each other, and `drawMap`
 * paints the lands, the road, the things and the castle in that order, later ones covering earlier
 * ones.
 */
import { levelBoxCoordinates, startCoordinates } from '@/common/api/challengeMap'
import { svg } from '../pictures/draw'
import { icon } from '../pictures/icons'
import { diceFor } from '../random'

/**
 * `lands`, the castle and the wave in `shore` are laid out in pixels for this width and height, so
 * a change here means changing them too.
 */
const width = 750
const height = 10500

interface Point {
  x: number
  y: number
}

/** The middles of the levels' boxes, from the start to the castle's gate. */
const road: Point[] = [
  ...[{ x: 92, y: 1.2 }, startCoordinates, ...levelBoxCoordinates].map(({ x, y }) => ({
    x: ((x + 12) * width) / 100,
    y: Math.round(height * (1 - y / 100)) - 49,
  })),
  { x: 375, y: 530 },
]

/** The lands on the way, from the top down: each begins at its height, and has a landmark and what grows or lives there. */
const lands = [
  {
    top: 0,
    ground: '#BFE0FF',
    patch: '#E3F1FF',
    landmark: 'rainbow',
    things: 'cloud cloud glowing-star cloud balloon dove',
  },
  {
    top: 1400,
    ground: '#EEF6FF',
    patch: '#D9EAFB',
    landmark: 'snow-capped-mountain',
    things: 'evergreen-tree evergreen-tree snowman snowflake penguin',
  },
  {
    top: 2900,
    ground: '#FBD9A5',
    patch: '#F7C784',
    landmark: 'hut',
    things: 'maple-leaf fallen-leaf sheaf-of-rice jack-o-lantern chipmunk deciduous-tree',
  },
  { top: 4400, ground: '#FCECB9', patch: '#F7DF9B', landmark: 'tent', things: 'cactus cactus rock camel palm-tree' },
  {
    top: 5900,
    ground: '#8ADAF2',
    patch: '#B0E9F9',
    landmark: 'desert-island',
    things: 'sailboat tropical-fish spouting-whale dolphin turtle',
  },
  {
    top: 7400,
    ground: '#A5DFA2',
    patch: '#8FD493',
    landmark: 'camping',
    things: 'evergreen-tree evergreen-tree deciduous-tree mushroom deer evergreen-tree',
  },
  {
    top: 8900,
    ground: '#CDEFA9',
    patch: '#B9E592',
    landmark: 'house-with-garden',
    things: 'tulip sunflower deciduous-tree ewe blossom deciduous-tree',
  },
]

/**
 * Three waves of 250 span the width. The shape reaches 1700 down, further than the next land's
 * start, so no gap shows between them, and the last one still passes the bottom edge.
 */
const shore = (top: number, fill: string) =>
  `<path d="M0 ${top}q125-70 250 0t250 0 250-20V${top + 1700}H0z" fill="${fill}"/>`

/** A line through the points that bends round at each. */
function bends(points: Point[]): string {
  // Gives the control point on one side of a point, a fifth of the way along the line between its
  // neighbours. With neighbours at x 100 and 200 the two handles lie 20 to either side, and being
  // opposite they make the curve pass through smoothly. An end point stands in for its missing
  // neighbour.
  const pull = (place: number, sign: number) => {
    const [before, after] = [points[place - 1] ?? points[place], points[place + 1] ?? points[place]]
    return `${Math.round(points[place].x + (sign * (after.x - before.x)) / 5)} ${Math.round(points[place].y + (sign * (after.y - before.y)) / 5)}`
  }
  return points
    .map(({ x, y }, place) => (place ? `C${pull(place - 1, 1)} ${pull(place, -1)} ${x} ${y}` : `M${x} ${y}`))
    .join('')
}

/** What stands beside the road, wherever there is room. */
function scenery(): { name: string; size: number; x: number; y: number }[] {
  const dice = diceFor('map')
  // The road's points and the castle's surroundings count as taken from the start, which keeps
  // things off them.
  const taken = [...road.map((point) => ({ ...point, size: 190 })), { x: 375, y: 400, size: 340 }]
  return lands.flatMap(({ top, landmark, things }) =>
    Array.from({ length: 260 }, (_, attempt) => {
      // The first seven attempts try to place the landmark, while the land is still empty; the
      // rest draw from the list, where a repeated name comes up more often.
      const name = attempt < 7 ? landmark : dice.one(things.split(' '))
      const size = name === landmark ? 190 : dice.int(72, /tree|cloud/.test(name) ? 150 : 104)
      // Half the size is kept from either side so that nothing is cut off. The top land starts
      // lower, and the last one may reach further down because it runs to the bottom of the map.
      const thing = {
        name,
        size,
        x: dice.int(size / 2, width - size / 2),
        y: top + dice.int(top ? 30 : 130, top === 8900 ? 1400 : 1240),
      }
      // Sizes are treated as diameters, with a further gap of 70 to small things and 15 to the
      // road, the castle and landmarks. A thing of 100 must be over 160 from a road point, but
      // over 170 from another thing of 100.
      const isFree = taken.every(
        (other) =>
          Math.hypot(other.x - thing.x, other.y - thing.y) > (other.size + size) / 2 + (other.size < 190 ? 70 : 15),
      )
      // push returns the new length, which is above zero, so the thing is recorded and returned in
      // one step; a failed attempt vanishes in `flat`.
      return isFree && taken.push(thing) ? thing : []
    }).flat(),
  )
}

/** The landscape of every challenge. The app puts the levels on its road. */
export function drawMap(): string {
  const things = scenery()
  // Each picture is defined once, centred on the origin at size 100, so that it can be placed by
  // its middle and scaled by `size / 100`.
  const signs = [...new Set(things.map(({ name }) => name))].map(
    (name) => `<g id="${name}">${icon(name, -50, -50, 100)}</g>`,
  )
  // Goes from the top down, so each land's wavy edge lies over the end of the one above.
  const grounds = lands.map(({ top, ground, patch }, place) => {
    const patches = things
      .filter(({ y }) => y > top && y < (lands[place + 1]?.top ?? height))
      .map(
        ({ x, y, size }) =>
          `<ellipse cx="${x}" cy="${y + size * 0.45}" rx="${size * 0.62}" ry="${size * 0.17}" fill="${patch}"/>`,
      )
    return shore(top - 116, '#FFFFFF66') + shore(top - 90, ground) + patches.join('')
  })
  // The road is stroked twice: the darker line is 10 wider and 5 lower, and shows as a rim around
  // the lighter one.
  const line = (style: string) => `<use href="#road" fill="none" stroke-linecap="round" ${style}/>`
  return svg(
    width,
    height,
    `<defs>${signs.join('')}<path id="road" d="${bends(road)}"/></defs>
    ${grounds.join('')}
    ${line('stroke="#DDB075" stroke-width="106" y="5"')}${line('stroke="#FFF3D6" stroke-width="96"')}
    ${things.map(({ name, size, x, y }) => `<use href="#${name}" transform="translate(${x} ${y}) scale(${size / 100})"/>`).join('')}
    <ellipse cx="375" cy="530" rx="220" ry="52" fill="#FFFFFF"/>${icon('castle', 225, 250, 300)}`,
  )
}
