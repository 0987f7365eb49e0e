import type { Dice } from '../../random'
import { judge, single, type Family } from '../draft'

interface Asking {
  /** Asks for the second of a pair: "甲" stands for the first. */
  second?: string
  /** Asks for the first of a pair: "乙" stands for the second. */
  first?: string
  /** Says that they belong together. */
  both?: string
}

/**
 * Questions about things that belong together in pairs, "甲 = 乙; 甲 = 乙", each to one other only. Since each pair is a
 * matter of its own, they may come more often than questions that differ in their numbers.
 */
export function pairs(text: string, asking: Asking): Family[] {
  return [1, 2, 3].flatMap(() => familiesOf(text, asking))
}

function familiesOf(text: string, { second, first, both }: Asking): Family[] {
  const all = text
    .trim()
    .split(/\s*;\s*/)
    .map((pair) => pair.split(' = '))
  const fill = (sentence: string, [a, b]: string[]) => sentence.replace(/[甲乙]/g, (sign) => (sign === '甲' ? a : b))
  const why = ([a, b]: string[]) => (both ? fill(both, [a, b]) : `${a}——${b}。`)
  const ask =
    (sentence: string, asked: 0 | 1): Family =>
    (dice: Dice) => {
      const [right, ...wrong] = dice.some(all, 4)
      return single(
        fill(sentence, right),
        right[asked],
        wrong.map((pair) => pair[asked]),
        why(right),
      )
    }
  return [
    ...(second ? [ask(second, 1)] : []),
    ...(first ? [ask(first, 0)] : []),
    ...(both
      ? [
          (dice: Dice) => {
            const [right, other] = dice.some(all, 2)
            const isTrue = dice.int(0, 1) === 1
            return judge(fill(both, isTrue ? right : [right[0], other[1]]), isTrue, isTrue ? '' : why(right))
          },
        ]
      : []),
  ]
}
