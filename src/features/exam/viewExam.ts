import type { ExamRecord } from '@/common/api/question'
import { openPage } from '@/framework'

/** Opens the questions of a handed-in exam with the user's answers. `examType` "ai" stands for an AI exam. */
export function toViewExam({ joinId, id: recordId, examName: title }: Partial<ExamRecord>, examType: string): void {
  openPage('pages/question/practice/index', { joinId, recordId, title, jumpType: 'recode', type: 'viewExam', examType })
}
