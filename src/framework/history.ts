/**
 * Keeps the browser's history in step with the page stack: one entry for each page, which holds
 * the addresses of the whole stack up to it. So a reload, the browser's back and its forward find
 * their pages again. The stack leads; the history follows, one step at a time, since the browser
 * carries out a `go` later.
 */

export interface Entry {
  key: string
  address: string
  /** The query is too long for an address and lies in the tab's own storage, under the key. */
  isLong?: boolean
}

interface Follower {
  /** The stack as it is now. */
  entries(): Entry[]
  /** The user went back by this number of pages. */
  onBack(count: number): void
  /** The user went forward, or an address was entered (then without a stack). */
  onVisit(entries: Entry[] | undefined, address: string): void
}

const stored = (): Entry[] | undefined => history.state?.pages

let written: Entry[] = []
let busy = false
let arrive: (() => void) | undefined
let follower: Follower

const sameUpTo = (one: Entry[], other: Entry[]): number => {
  const end = Math.min(one.length, other.length)
  let same = 0
  while (same < end && one[same].key === other[same].key) same++
  return same
}

function go(steps: number): Promise<void> {
  return new Promise<void>((resolve) => {
    // A browser that refuses to move must not stop the stack.
    const giveUp = setTimeout(resolve, 1000)
    arrive = () => {
      clearTimeout(giveUp)
      resolve()
    }
    history.go(steps)
  }).then(() => void (arrive = undefined))
}

function write(how: 'pushState' | 'replaceState', entries: Entry[]): void {
  const { address } = entries[entries.length - 1]
  history[how]({ pages: entries }, '', `#${address}`)
  written = entries
}

export async function followStack(): Promise<void> {
  if (busy) return
  busy = true
  for (;;) {
    const wanted = follower.entries()
    const same = sameUpTo(wanted, written)
    if (same === wanted.length && same === written.length) break
    const length = Math.min(wanted.length, same + 1)
    if (written.length > length) {
      await go(length - written.length)
      // Links followed within a web view have steps of their own, which lead to no page.
      for (let steps = 0; steps < 9 && (stored()?.length ?? 0) > length; steps++) await go(-1)
      written = written.slice(0, length)
    } else {
      write(written.length === same ? 'pushState' : 'replaceState', wanted.slice(0, same + 1))
    }
  }
  busy = false
}

/** Gives the stack that the current entry remembers, and follows from now on. */
export function startHistory(newFollower: Follower): Entry[] | undefined {
  follower = newFollower
  written = stored() ?? [{ key: 'entered', address: '' }]
  addEventListener('popstate', () => {
    if (arrive) return arrive()
    const before = written
    const entries = stored()
    if (!entries) {
      written = [...before, { key: 'entered', address: '' }]
      return follower.onVisit(undefined, location.hash)
    }
    written = entries
    const isBack = entries.length < before.length && sameUpTo(entries, before) === entries.length
    if (isBack) follower.onBack(before.length - entries.length)
    else follower.onVisit(entries, location.hash)
  })
  return stored()
}
