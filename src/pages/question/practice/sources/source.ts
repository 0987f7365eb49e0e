import { reactive, ref, type Ref } from 'vue'
import { generalApi } from '@/common/api/general'
import { showModal2, whileSending } from '@/common/common'
import { useLater } from '@/common/mixins/later'
import { effectiveTarget, toChoices } from '@/common/mixins/util'
import type { Choice } from '@/common/store'
import { beginAnew } from '@/features/exam/answerOutbox'
import type { PracticeQuery } from '@/features/exam/practiceQuery'
import { redirectPage, toast } from '@/framework'
import type { QuestionList } from '../questionList'

/** Where the questions of the page come from, and the ways to other questions of the same origin. */
export interface Source {
  load(): Promise<void>
  /** The chooser in the bar. */
  corner?: Chooser
  /** The choosers above the questions. */
  filters?(): Chooser[]
  restart?(): void
  /** Of an exam: what is left of its time, or nothing. */
  clock?: Ref<string>
}

export type UseSource = (list: QuestionList, query: PracticeQuery) => Source

export interface Chooser {
  /** What is chosen here, such as "章节". */
  name: string
  options: Choice[]
  selected?: Choice
  isHorizontal?: boolean
  /** Loads what the user's new choice leads to. */
  follow(): Promise<void>
}

export const chooser = (name: string, follow: Chooser['follow'], more: Partial<Chooser> = {}) =>
  reactive<Chooser>({ name, options: [], follow, ...more })

export const findChoice = (choices: Choice[], value?: string) => choices.find((choice) => choice.value === value)

/** On a track of compulsory education questions are filtered by textbook as well. */
export function useTextbook({ ask }: QuestionList, follow: Chooser['follow']) {
  const book = chooser('教材', follow)
  const isK9K12 = ref(false)

  async function loadBooks(): Promise<void> {
    isK9K12.value = effectiveTarget().compulsory === '1'
    if (!isK9K12.value) return
    book.options = toChoices((await ask(generalApi.getDict({ type: '22', isShow: '1' }))).data)
    book.selected = findChoice(book.options, book.selected?.value) ?? book.selected ?? book.options[0]
  }

  return {
    book,
    loadBooks,
    bookChoosers: () => (isK9K12.value ? [book] : []),
    textbook: () =>
      isK9K12.value ? { bookId: book.selected?.value ?? '', typeId: effectiveTarget().subjectType } : undefined,
  }
}

interface Restart {
  question: string
  /** The chapter or directory, whose answers that still wait for the line are dropped. */
  listId: string
  clear(): Promise<unknown>
  /** What the page opens anew with. */
  query: PracticeQuery
}

/** Asks, has the service forget the answers, and opens the page anew. */
export function useRestart(): (restart: Restart) => Promise<void> {
  const later = useLater()

  return async ({ question, listId, clear, query }) => {
    if (!(await showModal2(question))) return
    try {
      await whileSending(() => beginAnew(listId, clear), '清空中...')
      later(() => redirectPage('pages/question/practice/index', query))
    } catch {
      toast('清空失败，请重试')
    }
  }
}
