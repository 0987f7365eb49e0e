import { wordsOf } from './books'

const first = (count: number, groupId: string) =>
  wordsOf(groupId)
    .slice(0, count)
    .map(({ id }) => ({ userId: 'student', wordId: id }))

/** Which words each user has marked, the newest first. */
export const wordSeeds = () => ({
  rememberedWords: [...first(8, '601-1'), ...first(8, '601-2'), ...first(5, '601-3'), ...first(2, '601-4')],
  collectedWords: [...first(2, '601-4'), ...first(2, '601-2')],
})
