import type { Choice } from '@/common/store'

/** The practice page runs questions of every kind; which keys it reads depends on `type`. */
export interface PracticeQuery {
  type?: 'practice' | 'recite' | 'wrongBook' | 'singleQuestion' | 'exam' | 'viewExam'
  title?: string
  /** Whole minutes; an exam without them has no clock. */
  examTime?: string
  joinId?: string
  /** A handed-in exam. */
  recordId?: string
  /** "recode": the questions of the record. */
  jumpType?: 'recode'
  /** "ai" for an AI exam. */
  examType?: string
  /** Of an AI exam, joined by ",". */
  subjectIds?: string
  /** Where an AI exam draws from: "1" practice, "2" the wrong-question book, "3" the resource bar. */
  source?: string
  /** A joint exam that a link has opened. */
  isExamCodeId?: string
  /** A directory of the wrong-question book, with its textbook. */
  errorId?: string
  lastQuestId?: string
  errorbookId?: string
  errorbookName?: string
  questionId?: string
  /** The chapter to begin anew. */
  subjectObj?: {
    subject: string
    subjectName: string
    subjectOptions: Choice[]
    selectedChapter: string
    selectedChapterName: string
    selectedBook?: string
    selectedBookName?: string
  }
}
