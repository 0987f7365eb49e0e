/*
 * Answers the app's calls about word books. Words are not stored per user: their ids lead back to
 * the dictionary through wordsOf and wordById. What users change is two lists of marks in world,
 * remembered and collected, each entry a pair of user and word. The reading calls derive counts
 * and flags from these lists, and the two writing calls both go through mark.
 */
import type { generalApi } from '@/common/api/general'
import type { WordRecord } from '@/common/api/words'
import type { Handlers } from '../handlers'
import { snapshot, sound } from '../pictures/addresses'
import { decline, flag, pageOf, refuse } from '../reply'
import { world } from '../world'
import { books, choiceQuestion, groupSize, spellingQuestion, wordById, wordsOf, type Word } from './books'
import { dictionary } from './dictionary'

type Marks = 'rememberedWords' | 'collectedWords'

/** The ids of the words that a user has marked in a book or a group. */
const marked = (marks: Marks, userId: string, within: string) =>
  world[marks]
    .filter((mark) => mark.userId === userId && mark.wordId.startsWith(`${within}-`))
    .map(({ wordId }) => wordId)

/**
 * Refuses an unknown word before touching the list, which lets getWordCollectList count on finding
 * each marked word. The old mark is removed first, so marking twice makes no duplicate but moves
 * the word to the front. Any type other than "1" only removes.
 */
function mark(marks: Marks, userId: string, wordId: string, type: string) {
  if (!wordById(wordId)) return refuse('单词不存在~')
  world[marks] = world[marks].filter((mark) => mark.userId !== userId || mark.wordId !== wordId)
  if (type === '1') world[marks].unshift({ userId, wordId })
}

/**
 * The picture's second argument follows from the length of the name: "abandon" has 7 letters, 7 %
 * 4 is 3, so it gets 262.
 */
function recordOf({ id, name, phonetic, icon }: Word, userId: string): WordRecord {
  const markOf = (marks: Marks) => flag(world[marks].some((mark) => mark.userId === userId && mark.wordId === id))
  return {
    id,
    name,
    phonetic,
    url: sound('right'),
    img: snapshot(icon, [217, 160, 28, 262][name.length % 4]),
    isCollect: markOf('collectedWords'),
    isRemember: markOf('rememberedWords'),
  }
}

export const wordHandlers = {
  getWordBookList: ({ page, limit }, { user }) =>
    pageOf(
      books.map(({ groupCount, ...book }) => ({
        ...book,
        wordCount: groupCount * groupSize,
        rememberCount: marked('rememberedWords', user.id, book.id).length,
      })),
      page,
      limit,
    ),

  // An unknown book has no groups and gives an empty list.
  getWordGroupList: ({ bookId, page, limit }, { user }) => {
    const length = books.find(({ id }) => id === bookId)?.groupCount ?? 0
    const groups = Array.from({ length }, (_, place) => {
      const id = `${bookId}-${place + 1}`
      // marked adds a hyphen to the id, so "601-1" does not count the words of "601-10". With 5 of
      // 8 remembered, percent is "0.625", a fraction.
      const rememberCount = marked('rememberedWords', user.id, id).length
      return {
        id,
        name: `Day ${place + 1}`,
        wordCount: groupSize,
        rememberCount,
        percent: String(rememberCount / groupSize),
      }
    })
    // obj concerns the whole book, whichever page is asked for.
    return { ...pageOf(groups, page, limit), obj: flag(marked('collectedWords', user.id, bookId).length) }
  },

  getWordList: ({ groupId, searchDetail }, { user }) => {
    const data = wordsOf(groupId).map((word) => ({
      ...recordOf(word, user.id),
      ...(searchDetail === '1' && { wordPartList: word.wordPartList }),
    }))
    return { data, count: data.length }
  },

  getWordCollectList: ({ bookId, page, limit }, { user }) =>
    pageOf(
      marked('collectedWords', user.id, bookId).map((id) => recordOf(wordById(id)!, user.id)),
      page,
      limit,
    ),

  getWordById: ({ id }, { user }) => {
    const word = wordById(id)
    return word ? { obj: recordOf(word, user.id), data: word.wordPartList } : decline('单词不存在~')
  },

  getSentences: ({ word }) => {
    const entry = dictionary.find(({ name }) => name === word)
    return { obj: entry ? { sentenceList: [entry.sentence], phraseList: [entry.phrase] } : {} }
  },

  getWordQuest: ({ id, type }) => ({
    obj:
      type === '1'
        ? { radioList: wordsOf(id).map(choiceQuestion) }
        : { arrangeList: wordsOf(id).map(spellingQuestion) },
  }),

  addWordCollect: ({ wordId, type }, { user }) => mark('collectedWords', user.id, wordId, type),

  addWordRemember: ({ wordId, type }, { user }) => mark('rememberedWords', user.id, wordId, type),
} satisfies Partial<Handlers<typeof generalApi>>
