import { shallowRef } from 'vue'

/** px, of a row that has not been drawn yet. */
const usualHeight = 80

/** px beyond the screen in which rows are mounted, since the phone scrolls ahead of the script. */
const reach = 200

/** A stretch of the list, in px. */
interface Stretch {
  top: number
  bottom: number
}

/**
 * Which rows of a long list are mounted, and where they stand. They form one run in normal flow. When its rows turn
 * out higher or lower than was thought, the run is put so that the row in sight stays where it is: nothing has to be
 * scrolled for that. The room in front of the run is then a little wrong, until `straighten` mends it.
 */
export function useRowRun<Row extends { id: string }>(rows: () => Row[]) {
  const mounted = shallowRef<Row[]>([])
  const heights = new Map<string, number>()
  /** The mounted rows as they were last placed. */
  let placed: (Stretch & { id: string; index: number })[] = []
  /** The place of the run's first row in the list, and its top. */
  let first = { index: 0, top: 0 }
  /** The place in the list of the row that must not move. */
  let anchorIndex = 0

  const heightAt = (index: number): number => heights.get(rows()[index].id) ?? usualHeight

  function heightBetween(from: number, to: number): number {
    let sum = 0
    for (const { id } of rows().slice(from, to)) sum += heights.get(id) ?? usualHeight
    return sum
  }

  /** The first placed row in sight that is still in the list, else the nearest one. */
  function findAnchor(scrollTop: number) {
    const above = placed.filter(({ bottom }) => bottom <= scrollTop)
    for (const { id, index: was, top } of [...placed.slice(above.length), ...above.reverse()]) {
      const index = rows()[was]?.id === id ? was : rows().findIndex((row) => row.id === id)
      if (index >= 0) return { index, top }
    }
    // The list opens at its end, and the way there need not be walked row by row.
    const index = Math.max(0, rows().length - 1)
    return { index, top: index * usualHeight }
  }

  /** Mounts the rows that a scroller shows, or will show at its end. True when they differ from those before. */
  function cover({ scrollTop, clientHeight }: Pick<Element, 'scrollTop' | 'clientHeight'>, atEnd: boolean): boolean {
    const count = rows().length
    const anchor = findAnchor(scrollTop)
    const sightTop = atEnd ? anchor.top + heightBetween(anchor.index, count) - clientHeight : scrollTop
    const wanted = { top: sightTop - reach, bottom: sightTop + clientHeight + reach }

    let { index: from, top } = anchor
    while (from > 0 && top > wanted.top) top -= heightAt(--from)
    while (from < count - 1 && top + heightAt(from) <= wanted.top) top += heightAt(from++)
    let to = from
    for (let bottom = top; to < count && (to === from || bottom < wanted.bottom);) bottom += heightAt(to++)

    first = { index: from, top }
    anchorIndex = anchor.index < to ? anchor.index : from
    const run = rows().slice(from, to)
    if (run.length === mounted.value.length && run.every((row, nth) => row === mounted.value[nth])) return false
    mounted.value = run
    return true
  }

  /** Takes the heights of the mounted rows. Gives the run's top and the list's end. */
  function place(measured: number[]): Stretch {
    mounted.value.forEach(({ id }, nth) => {
      if (first.index + nth < anchorIndex) first.top -= measured[nth] - heightAt(first.index + nth)
      heights.set(id, measured[nth])
    })
    let bottom = first.top
    placed = mounted.value.map(({ id }, nth) => {
      const top = bottom
      bottom += measured[nth]
      return { id, index: first.index + nth, top, bottom }
    })
    return { top: first.top, bottom: bottom + heightBetween(first.index + placed.length, rows().length) }
  }

  /** Where a row begins. That of the first is 0 once the list is straight. */
  const topOf = (index: number): number =>
    first.top + heightBetween(first.index, index) - heightBetween(index, first.index)

  /** Gives the rows in front of the run their room, and the px by which the run moves down for that. */
  function straighten(): number {
    const shift = -Math.round(topOf(0))
    first.top += shift
    placed = placed.map((row) => ({ ...row, top: row.top + shift, bottom: row.bottom + shift }))
    return shift
  }

  return { mounted, cover, place, topOf, straighten }
}
