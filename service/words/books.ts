import type { WordQuestions } from '@/common/api/words'
import { cover } from '../pictures/addresses'
import { diceFor } from '../random'
import { dictionary, type Entry } from './dictionary'

/**
 * Ids tell what belongs together: "601" is a book, "601-3" its third group, "601-3-7" that group's seventh word. The
 * levels of a challenge are groups too, with the challenge in the book's place.
 */
export const books = [
  { id: '601', name: '核心词汇 45 天', img: cover('book-2', 217), groupCount: 45 },
  { id: '602', name: '高频词速记', img: cover('bolt', 28), groupCount: 3 },
  { id: '603', name: '写作加分词', img: cover('pen-new-square', 160), groupCount: 12 },
]

export const groupSize = 8

export type Word = Entry & { id: string }

export const wordsOf = (groupId: string): Word[] =>
  /^\d+-\d+$/.test(groupId)
    ? diceFor(groupId)
        .some(dictionary, groupSize)
        .map((entry, place) => ({ ...entry, id: `${groupId}-${place + 1}` }))
    : []

export const wordById = (id: string) => wordsOf(id.replace(/-\d+$/, '')).find((word) => word.id === id)

const meaningOf = ({ wordPartList }: Entry) => wordPartList[0].content

export function choiceQuestion(word: Word): NonNullable<WordQuestions['radioList']>[number] {
  const dice = diceFor(word.id)
  const others = dice.some(
    dictionary.filter(({ name }) => name !== word.name),
    3,
  )
  const options = dice.some([word, ...others])
  return { name: word.name, optionList: options.map(meaningOf), right: options.indexOf(word), questId: word.id }
}

export const spellingQuestion = (word: Word) => ({ name: meaningOf(word), right: word.name, questId: word.id })
