import { describe, expect, test } from 'vitest'
import { useRowRun } from './rowRun'

const heightOf = (id: string) => [54, 0, 126.5, 70, 2400, 93, 70][Number(id) % 7]
const numbered = (from: number, to: number) => Array.from({ length: to - from }, (_, n) => ({ id: String(from + n) }))

/** Plays the scroller of a list that has opened at its end. */
function openList() {
  const list = { rows: numbered(100, 400), scrollTop: 0, clientHeight: 600 }
  const { mounted, cover, place, topOf, straighten } = useRowRun(() => list.rows)
  const onScreen = new Map<string, number>()

  function draw(atEnd = false): void {
    cover(list, atEnd)
    do {
      const { top, bottom } = place(mounted.value.map(({ id }) => heightOf(id)))
      if (atEnd) list.scrollTop = bottom - list.clientHeight
      onScreen.clear()
      let y = top - list.scrollTop
      for (const { id } of mounted.value) {
        if (y < list.clientHeight && y + heightOf(id) > 0) onScreen.set(id, y)
        y += heightOf(id)
      }
    } while (cover(list, atEnd))
  }

  function scroll(by: number): void {
    list.scrollTop += by
    draw()
  }

  draw(true)
  return { list, mounted, onScreen, draw, scroll, topOf, straighten }
}

describe('a run of rows', () => {
  test.each([-60, -350])('follows scrolls of %i px over rows of unknown height, and leaves no gap', (step) => {
    const { mounted, onScreen, scroll } = openList()
    expect(onScreen.get('399')).toBe(600 - heightOf('399'))
    for (const by of [...Array(50).fill(step), ...Array(40).fill(-step)]) {
      const before = new Map(onScreen)
      scroll(by)
      for (const [id, y] of onScreen) if (before.has(id)) expect(y).toBe(before.get(id)! - by)
      expect(Math.min(...onScreen.values())).toBeLessThanOrEqual(0)
      expect(Math.max(...[...onScreen].map(([id, y]) => y + heightOf(id)))).toBeGreaterThanOrEqual(600)
      expect(mounted.value.length).toBeLessThan(16)
    }
  })

  test.each([
    ['older rows come', numbered(0, 400)],
    ['newer rows come', numbered(100, 450)],
    ['older rows go', numbered(380, 400)],
  ])('keeps what is in sight when %s, and when the room in front is mended', (_, rows) => {
    const { list, onScreen, draw, scroll, topOf, straighten } = openList()
    scroll(-2500)
    const before = new Map(onScreen)
    list.rows = rows
    draw()
    expect(onScreen).toEqual(before)

    list.scrollTop += straighten()
    draw()
    expect(onScreen).toEqual(before)
    expect(Math.abs(topOf(0))).toBeLessThan(1)
  })
})
