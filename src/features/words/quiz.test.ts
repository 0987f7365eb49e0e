import { describe, expect, test } from 'vitest'
import {
  chooseAnswer,
  dealDictation,
  dealQuestions,
  handleAddSpace,
  handleDeleteLetter,
  handleLetterClick,
  initShuffledLetters,
  judge,
  tally,
  type ChoiceItem,
  type WrittenItem,
} from './quiz'

const questions = (choices: number, spellings: number) => ({
  radioList: Array.from({ length: choices }, (_, n) => ({
    name: 'cat',
    optionList: ['狗', '猫'],
    right: 1,
    questId: `C${n + 1}`,
  })),
  arrangeList: Array.from({ length: spellings }, (_, n) => ({ name: '猫', right: 'cat', questId: `S${n + 1}` })),
})

const written = (right: string, deal = dealQuestions) =>
  deal({ arrangeList: [{ name: '词', right, questId: '1' }] })[0] as WrittenItem

/** "_" is the space key and "<" the delete key; every other sign is a tile. */
function spell(item: WrittenItem, keys: string): void {
  for (const key of keys) {
    const tiles = item.shuffledLetters.filter(({ value }) => value === key)
    if (key === '_') handleAddSpace(item)
    else if (key === '<') handleDeleteLetter(item)
    else handleLetterClick(item, tiles.find(({ isSelected }) => !isSelected) ?? tiles[0])
  }
}

describe('dealing', () => {
  test.each([
    [5, 3, 'C1 C2 C3 S1 S2 C4 C5 S3'],
    [4, 4, 'C1 C2 S1 S2 C3 C4 S3 S4'],
    [1, 0, 'C1'],
    [0, 0, ''],
  ])('%i choice and %i spelling questions', (choices, spellings, order) => {
    const items = dealQuestions(questions(choices, spellings))
    expect(items.map(({ questId }) => questId).join(' ')).toBe(order)
    expect(items.map(({ id }) => id)).toEqual([...items.keys()])
  })

  test.each([
    ['{"radioList":null,"arrangeList":[{"name":null,"right":"cat","questId":"S1"}]}', 'S1'],
    ['{"radioList":[{"optionList":["猫"],"questId":"C1"},{"optionList":null}],"arrangeList":null}', 'C1'],
    ['{"arrangeList":[{"right":""},{"right":null},{"right":"a","questId":"S3"}]}', 'S3'],
  ])('of %s only %s can be asked', (reply, asked) => {
    expect(dealQuestions(JSON.parse(reply)).map(({ questId }) => questId)).toEqual([asked])
  })

  test('a dictation takes the words to spell alone', () => {
    expect(dealDictation(questions(2, 2)).map(({ questId, type }) => questId + type)).toEqual(['S13', 'S23'])
  })

  test('questions have the fields, in the order, in which runs are recorded', () => {
    expect(dealQuestions(questions(1, 1)).map((item) => Object.keys(item).join())).toEqual([
      'id,type,options,english,rightIndex,currentChooseIndex,doingStatus,questId',
      'id,type,english,chinese,shuffledLetters,currentInput,rightIndex,doingStatus,questId',
    ])
  })

  test.each([
    ['ab', false],
    ['abab', false],
    ['aab', false],
    ['ice cream', false],
    ['aa', true],
    ['a', true],
    ['', true],
  ])('the tiles of "%s" are its characters; in their own order: %s', (word, isInOrder) => {
    for (let round = 0; round < 50; round++) {
      const letters = initShuffledLetters(word).map(({ value }) => value)
      expect(letters.join('') === word).toBe(isInOrder)
      expect(letters.sort()).toEqual([...word].sort())
    }
  })
})

test.each([
  ['a used tile does nothing', 'cat', 'cca', 'ca', 'ac'],
  ['no space at the start, and never two', 'ice cream', '_ice__c', 'ice c', 'ccei'],
  ['deleting frees one tile of a repeated letter', 'noon', 'noo<', 'no', 'no'],
  ['deleting a space frees no tile', 'ice cream', 'ice <', 'ice', ' cei'],
  ['nothing to delete', 'cat', '<', '', ''],
])('spelling: %s', (_, word, keys, input, used) => {
  const item = written(word)
  spell(item, keys)
  expect(item.currentInput).toBe(input)
  expect(item.shuffledLetters.flatMap((tile) => (tile.isSelected ? tile.value : [])).sort()).toEqual([...used])
})

describe('judging', () => {
  test.each([
    ['spelled', 'ice cream', '1', dealQuestions],
    ['spelled', 'Ice cream', '2', dealQuestions],
    ['spelled', 'ice cream ', '2', dealQuestions],
    ['spelled', '', '0', dealQuestions],
    ['typed', ' ice cream ', '1', dealDictation],
    ['typed', 'icecream', '2', dealDictation],
    ['typed', 'o’clock', '1', dealDictation, "o'clock"],
  ])('%s "%s" has the status %s', (_, currentInput, status, deal, word = 'ice cream') => {
    const item = { ...written(word, deal), currentInput }
    judge(item)
    expect(item.doingStatus).toBe(status)
  })

  test('a choice can be changed until it is judged, which it is once', () => {
    const item = dealQuestions(questions(1, 0))[0] as ChoiceItem
    expect(judge(item)).toBe(false)
    chooseAnswer(item, 1)
    chooseAnswer(item, 0)
    expect(judge(item)).toBe(true)
    chooseAnswer(item, 1)
    expect(judge(item)).toBe(false)
    expect(item).toMatchObject({ currentChooseIndex: 0, doingStatus: '2' })
  })

  test('the rate is rounded, and open questions count as neither', () => {
    const items = dealQuestions(questions(7, 0))
    items.forEach((item, place) => (item.doingStatus = place < 5 ? '1' : place < 6 ? '2' : '0'))
    expect(tally(items)).toEqual({ correctCount: 5, wrongCount: 1, correctRate: 71 })
  })
})
