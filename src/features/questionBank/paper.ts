import type { QuestionRecord } from '@/common/api/question'
import { toExamItem } from '@/features/exam/examItem'

/** A question that a paper can be composed of. */
export interface PaperQuestion {
  exam_id: string
  /** The stem as HTML. */
  exam_title: string
  questTemplateId: string
  questTemplateName: string
}

/** What the user has ticked, on its way from the chooser to the document. */
export interface PaperDraft {
  fromTitle: string
  examData: PaperQuestion[]
  /** The types of the questions in the paper's order, joined by ",". */
  questTemplateId: string
}

export function toPaperQuestion(record: QuestionRecord): PaperQuestion {
  const { exam_id, exam_title } = toExamItem(record)
  const { questTemplateId = '', questTemplateName = '' } = record
  return { exam_id, exam_title, questTemplateId, questTemplateName }
}
