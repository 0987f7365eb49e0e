import { createHash } from 'node:crypto'

/** A number as if drawn at random, always the same for the same text, so that invented data stays as it is. */
export const numberOf = (text: string) => createHash('md5').update(text).digest().readUInt32BE()

/** Chance that falls the same way for the same seed, so that a question keeps its id, its numbers and its options. */
export interface Dice {
  /** A whole number from `least` to `most`. */
  int(least: number, most: number): number
  one<Item>(items: readonly Item[]): Item
  /** All items in another order, or only the given number of them. */
  some<Item>(items: readonly Item[], count?: number): Item[]
}

export function diceFor(seed: string): Dice {
  let state = [...seed].reduce((sum, sign) => Math.imul(sum ^ sign.charCodeAt(0), 16777619), 2166136261)

  /** From 0 up to, but not, 1 (the generator "mulberry32"). */
  function roll(): number {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }

  const int = (least: number, most: number) => least + Math.floor(roll() * (most - least + 1))
  return {
    int,
    one: (items) => items[int(0, items.length - 1)],
    some(items, count = items.length) {
      const left = [...items]
      return Array.from({ length: Math.min(count, items.length) }, () => left.splice(int(0, left.length - 1), 1)[0])
    },
  }
}
