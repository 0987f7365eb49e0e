/*
 * Makes PDF files from chosen questions or from pictures and replies with the address of the
 * stored file. Questions are looked up, grouped by type and printed as a paper; pictures are
 * decoded from data URLs and printed as they come. Both ways end in keepPdf.
 */
import type { questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { refuse } from '../reply'
import { keepFile } from '../server/files'
import { questionById, type Question } from './bank'
import { printPaper, printPictures } from './paper'

const keepPdf = async (name: string, content: Uint8Array) => {
  const { url } = await keepFile(new File([content as BlobPart], `${name}.pdf`, { type: 'application/pdf' }))
  return { obj: url }
}

/** The questions of each type, the types as the user has ordered them. */
function sectionsOf(questions: Question[], templateIds: string[]) {
  // The set keeps first places, so types the user left out follow the ordered ones and no question
  // is lost: order 3, 1 with types 1, 2, 3 gives 3, 1, 2.
  const inOrder = [...new Set([...templateIds, ...questions.map(({ questTemplateId }) => questTemplateId)])]
  return inOrder.flatMap((id) => {
    const ofType = questions.filter(({ questTemplateId }) => questTemplateId === id)
    return ofType.length ? { name: ofType[0].questTemplateName, questions: ofType } : []
  })
}

export const documentHandlers = {
  downPdf: async ({ id, name, questTemplateId, type }) => {
    const questions = id.split(',').flatMap((one) => questionById(one) ?? [])
    if (!questions.length) return refuse('没有可以组卷的题目~')
    const sections = sectionsOf(questions, questTemplateId.split(',').filter(Boolean))
    return keepPdf(name, await printPaper({ title: name, sections, withAnswers: type === '1' }))
  },

  downPdfByImg: async ({ img }) => {
    const pictures = img.map((picture) => Buffer.from(picture.replace(/^data:[^,]*,/, ''), 'base64'))
    try {
      // Without await here a failed print would reject after the try block had been left, and the
      // catch would miss it.
      return await keepPdf('report', await printPictures(pictures))
    } catch {
      return refuse('图片无法识别，请重试~')
    }
  },
} satisfies Partial<Handlers<typeof questionApi>>
