import type { DictItem } from '@/common/api/target'
import { kindOfTrack } from '../target/target'
import { choiceQuestion, spellingQuestion, wordsOf } from '../words/books'

const names = [
  '词汇城堡',
  '语法森林',
  '阅读海岛',
  '单词小镇',
  ...Array.from({ length: 21 }, (_, place) => `真题词汇 第 ${place + 1} 辑`),
]

export const challenges: DictItem[] = names.map((name, place) => ({ id: `${501 + place}`, name }))

/** By track; one has a single challenge, another none. */
export const challengesOf = (businessId = ''): DictItem[] =>
  ({ 1: challenges, 2: challenges.slice(1, 3), 4: [challenges[3]] })[kindOfTrack(businessId)] ?? []

export const groupOf = (barrierId: string, level: number) => `${barrierId}-${level}`

/** Five words to choose a meaning for and three to spell; the third wrong answer fails the level. */
export function questionsOf(barrierId: string, level: number) {
  const words = wordsOf(groupOf(barrierId, level))
  return {
    radioList: words.slice(0, 5).map(choiceQuestion),
    arrangeList: words.slice(5).map(spellingQuestion),
    count: 3,
  }
}
