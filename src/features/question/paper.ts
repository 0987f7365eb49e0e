import type { QuestionRecord } from '@/common/api/question'

/** One question of a paper that is being composed. */
export interface PaperQuestion {
  exam_id: string
  /** The stem as HTML. */
  exam_title: string
  questTemplateName: string
}

/** What the user has ticked, on its way from the chooser to the document. */
export interface PaperDraft {
  fromTitle: string
  examData: PaperQuestion[]
  /** The types of the questions in the paper's order, joined by ",". */
  questTemplateId: string
}

export const stemOf = ({ name, isImg }: QuestionRecord): string => (isImg === '1' ? `<img src="${name}">` : name)
