import { ink, label, through, type Drawing, type Shape } from './shapes'

/** A table: its rows with ";" between them, their cells with ",". The first row is the head. */
export function table(text: string): Drawing {
  const rows = text.split(';').map((row) => row.split(','))
  const widths = rows[0].map((_, column) => Math.max(...rows.map((row) => breadth(row[column] ?? ''))) * 13 + 36)
  const lefts = widths.map((_, column) => widths.slice(0, column).reduce((sum, width) => sum + width, 4))
  const width = widths.reduce((sum, one) => sum + one, 8)
  const rowHeight = 54
  const height = rows.length * rowHeight + 8
  return {
    width,
    height,
    shapes: [
      {
        path: through(
          [
            [4, 4],
            [width - 4, 4],
            [width - 4, 4 + rowHeight],
            [4, 4 + rowHeight],
          ],
          true,
        ),
        fill: '#EAF1FF',
        color: '#EAF1FF',
      },
      ...rows.slice(1).map((_, row): Shape => ({
        path: through([
          [4, 4 + (row + 1) * rowHeight],
          [width - 4, 4 + (row + 1) * rowHeight],
        ]),
        width: 1.5,
      })),
      ...lefts.slice(1).map((left): Shape => ({
        path: through([
          [left, 4],
          [left, height - 4],
        ]),
        width: 1.5,
      })),
      {
        path: through(
          [
            [4, 4],
            [width - 4, 4],
            [width - 4, height - 4],
            [4, height - 4],
          ],
          true,
        ),
        width: 2,
      },
      ...rows.flatMap((row, line) =>
        row.map((cell, column) => label(cell, lefts[column] + widths[column] / 2, 4 + line * rowHeight + 35, 24)),
      ),
    ],
  }
}

/** How many half-width signs a text takes. */
const breadth = (text: string) => [...text].reduce((sum, sign) => sum + (sign > '\u2E80' ? 2 : 1), 0)

/** Columns with their names and values: "一月,120;二月,150". */
export function columns(text: string, unit: string): Drawing {
  const bars = text.split(';').map((bar) => bar.split(','))
  const most = Math.max(...bars.map(([, value]) => Number(value)))
  const step = 92
  const width = bars.length * step + 40
  return {
    width,
    height: 330,
    shapes: [
      label(`单位：${unit}`, 12, 28, 20, 'start'),
      ...bars.flatMap(([name, value], index) => {
        const [x, high] = [20 + index * step + 20, (Number(value) / most) * 190]
        return [
          {
            path: through(
              [
                [x, 280],
                [x, 280 - high],
                [x + 52, 280 - high],
                [x + 52, 280],
              ],
              true,
            ),
            fill: '#8FB6F8',
            color: '#8FB6F8',
          },
          label(value, x + 26, 270 - high, 22),
          label(name, x + 26, 312, 22),
        ]
      }),
      {
        path: through([
          [14, 280],
          [width - 14, 280],
        ]),
        color: ink,
      },
    ],
  }
}

/** An account with its two sides; the lines of a side have "，" between them. */
export function account(name: string, debit: string, credit: string): Drawing {
  const sides = [debit, credit].map((side) => (side === '-' ? [] : side.split('，')))
  const lines = Math.max(...sides.map(({ length }) => length), 2)
  const height = 80 + lines * 40
  return {
    width: 560,
    height,
    shapes: [
      label('借方', 20, 38, 22, 'start'),
      label(name, 280, 40, 27),
      label('贷方', 540, 38, 22, 'end'),
      {
        path: through([
          [10, 56],
          [550, 56],
        ]),
        width: 3,
      },
      {
        path: through([
          [280, 56],
          [280, height - 8],
        ]),
        width: 3,
      },
      ...sides[0].map((line, index) => label(line, 262, 94 + index * 40, 24, 'end')),
      ...sides[1].map((line, index) => label(line, 298, 94 + index * 40, 24, 'start')),
    ],
  }
}
