/*
 * Checks that `splitCents` yields the asked number of positive whole shares that add up, including
 * the tightest case of one cent each.
 */
import { expect, test } from 'vitest'
import { splitCents } from './records'

test.each([
  [1, 1],
  [35, 35],
  [36, 35],
  [20000, 20],
])('%i cents make %i whole shares that add up', (cents, count) => {
  for (let run = 0; run < 200; run++) {
    const shares = splitCents(cents, count)
    expect(shares.filter((share) => Number.isInteger(share) && share > 0)).toHaveLength(count)
    expect(shares.reduce((sum, share) => sum + share)).toBe(cents)
  }
})
