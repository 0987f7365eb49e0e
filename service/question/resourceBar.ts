import type { questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { subjectCover } from '../home/courses'
import { pageOf } from '../reply'
import { subjectsOf } from '../target/target'
import { questionById } from './bank'
import { studyOf } from './studies'
import { questionsAmong, shown } from './study'

export const resourceBarHandlers = {
  questResource: ({ questId, type }, { user }) => {
    const { resources } = studyOf(user.id)
    for (const id of questId.split(',')) {
      if (type === '0') resources.delete(id)
      else if (questionById(id)) resources.add(id)
    }
  },

  getQuestResourceList: ({ page, limit, typeId }, { user }) => {
    const { resources } = studyOf(user.id)
    const subjects = subjectsOf(typeId).flatMap(({ id, name }) => {
      const { length } = questionsAmong(resources, [id])
      return length ? { subjectId: id, subjectName: name, img: subjectCover(name), count: `${length}` } : []
    })
    return pageOf(subjects, page, limit)
  },

  getResourceQuestList: ({ subjectId, questTemplateId, knowledge }, { user }) => {
    const study = studyOf(user.id)
    const templates = questTemplateId ? questTemplateId.split(',') : []
    const chosen = questionsAmong(study.resources, [subjectId]).filter(
      (question) =>
        (!templates.length || templates.includes(question.questTemplateId)) &&
        // The id of a point of knowledge begins with those of the points above it.
        question.knowledge.startsWith(knowledge),
    )
    return { data: chosen.map((question) => shown(question, study)) }
  },
} satisfies Partial<Handlers<typeof questionApi>>
