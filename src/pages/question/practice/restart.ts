import { questionApi } from '@/common/api/question'
import { showModal2, withLoading } from '@/common/common'
import { onBackPress, redirectPage, toast } from '@/framework'
import type { PracticeQuery, PracticeType, useQuestions } from './questions'

/** Forgets the answers of the chapter, or the progress in the directory, and opens it anew. */
export function useRestart(type: PracticeType, query: PracticeQuery, questions: ReturnType<typeof useQuestions>) {
  let isClearing = false
  onBackPress(() => !isClearing)

  async function clear(call: () => Promise<unknown>): Promise<boolean> {
    isClearing = true
    try {
      await withLoading(call, '清空中...')
      return true
    } catch {
      toast('清空失败，请重试')
      return false
    } finally {
      isClearing = false
    }
  }

  async function restartDirectory(): Promise<void> {
    const { errorId = '', title } = query
    if (!(await showModal2('当前章节的错题会被置空，是否确认重新做题?'))) return
    if (!(await clear(() => questionApi.delErrorQuestLast({ id: errorId })))) return
    redirectPage('pages/question/practice/index', { type, errorId, title })
  }

  async function restartChapter(): Promise<void> {
    const { subject, subjectName, subjectOptions, selectedChapter, selectedBook, isK9K12 } = questions
    const chapter = selectedChapter.value!
    if (!(await showModal2('当前章节所做题目会被置空，是否确认重新做题?'))) return
    if (!(await clear(() => questionApi.delAnswerQuest({ pointId: chapter.value })))) return
    redirectPage('pages/question/practice/index', {
      type,
      subjectObj: {
        subject: subject.value,
        subjectName: subjectName.value,
        subjectOptions: subjectOptions.value,
        selectedChapter: chapter.value,
        selectedChapterName: chapter.label,
        ...(isK9K12.value && { selectedBook: selectedBook.value?.value, selectedBookName: selectedBook.value?.label }),
      },
    })
  }

  return type === 'wrongBook' ? restartDirectory : restartChapter
}
