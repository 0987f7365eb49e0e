import { get, post, type PageOf } from './call'
import type { TargetArgs } from './target'

export interface WordBook {
  id: string
  name: string
  img: string
  rememberCount: number
  wordCount: number
}

export interface WordGroup extends Omit<WordBook, 'img'> {
  /** The share that is remembered, from 0 to 1. */
  percent: number | string
}

/** A meaning with its part of speech. */
export interface WordPart {
  part: string
  content: string
}

export interface WordRecord {
  id: string
  name: string
  phonetic?: string
  /** Of its pronunciation. */
  url?: string
  img?: string
  isCollect: string
  isRemember: string
  wordPartList?: WordPart[]
}

export interface Example {
  english: string
  chinese: string
}

/** How a word is used. */
export interface WordExamples {
  sentenceList?: Example[]
  phraseList?: (Example & { sentence?: Example })[]
}

/** The questions of a quiz, or of a challenge's level. */
export interface WordQuestions {
  /** `name` is the word, `right` the place of its meaning among the options, from 0. */
  radioList?: { name: string; optionList: string[]; right: number | string; questId: string }[]
  /** `name` is the meaning, `right` the word. */
  arrangeList?: { name: string; right: string; questId: string }[]
  /** The number of wrong answers that fail a level. */
  count?: number | string
}

/** How a word is shown: "1" to study, "4" as its illustration. */
export type CardMode = '1' | '4'

/** Word books, collected words and the word quiz. */
export const wordsCalls = {
  general: {
    getWordBookList: get<PageOf & TargetArgs, unknown, WordBook>('/home/getWordBookList'),
    getWordCollectList: get<PageOf & { bookId: string }, unknown, WordRecord>('/home/getWordCollectList'),
    /** `obj` is "0" while nothing of the book is collected. */
    getWordGroupList: get<PageOf & { bookId: string }, string, WordGroup>('/home/getWordGroupList'),
    /** With `searchDetail` "1" the words bring their meanings. */
    getWordList: get<{ groupId: string; searchDetail: string }, unknown, WordRecord>('/home/getWordList'),
    getWordById: get<{ id: string }, WordRecord, WordPart>('/home/getWordById'),
    /** `type` "1" choice, "2" spelling, "3" dictation. */
    getWordQuest: get<{ id: string; type: string }, WordQuestions>('/home/getWordQuest'),
    addWordRemember: post<{ wordId: string; type: string }>('/home/addWordRemember'),
    addWordCollect: post<{ wordId: string; type: string }>('/home/addWordCollect'),
    /** `part`: the word's parts of speech, joined by ",". */
    getSentences: get<{ word: string; part?: string }, WordExamples>('/home/getSentences', { accompanies: true }),
  },
}
