import type { questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { subjectCover } from '../home/courses'
import { pageOf, refuse } from '../reply'
import { subjectsOf, textbookName } from '../target/target'
import { chapterOf, chaptersOf, questionById, subjectName, textbookOf, type Question } from './bank'
import { studyOf } from './studies'
import { fileWrong, questionsAmong, shown, type Study } from './study'

/** The questions of a directory in the order of the chapters, as far as they are of that textbook. */
const questionsIn = ({ wrong }: Study, directoryId: string, bookId = ''): Question[] =>
  questionsAmong(wrong.keys(), [directoryId])
    .filter(({ id }) => !bookId || textbookOf(id) === bookId)
    .sort((a, b) => Number(a.id) - Number(b.id))

export const wrongBookHandlers = {
  addErrorQuest: ({ questId, type }, { user }) => {
    const study = studyOf(user.id)
    if (type === '0') study.wrong.delete(questId)
    else if (questionById(questId)) fileWrong(study, questId, type)
  },

  getErrorDirList: ({ page, limit, typeId }, { user }) => {
    const study = studyOf(user.id)
    const directories = subjectsOf(typeId).flatMap(({ id }) => {
      const directory = study.directories.get(id)
      if (!directory) return []
      const questions = questionsIn(study, id)
      const bookId = questions.length ? textbookOf(questions[0].id) : ''
      return {
        id,
        name: directory.name ?? `${subjectName(id)}错题集`,
        img: subjectCover(subjectName(id)),
        questCount: `${questions.length}`,
        lastQuestId: directory.lastQuestId,
        bookId,
        bookName: textbookName(bookId),
      }
    })
    return pageOf(directories, page, limit)
  },

  editErrorDirName: ({ id, name }, { user }) => {
    const directory = studyOf(user.id).directories.get(id)
    if (!directory) return refuse('错题库不存在~')
    if (!name.trim()) return refuse('错题库名称不能为空~')
    directory.name = name.trim()
  },

  getPointBySubjectByError: ({ id, bookId }, { user }) => {
    const used = new Set(questionsIn(studyOf(user.id), id, bookId).map((question) => chapterOf(question.id)))
    return { data: chaptersOf(id, bookId).filter((chapter) => used.has(chapter.id)) }
  },

  getErrorQuestList: ({ id, type, pointId, lastQuestId, bookId }, { user }) => {
    const study = studyOf(user.id)
    study.sheet = 'book'
    const questions = questionsIn(study, id, bookId).filter(
      (question) =>
        (!pointId || chapterOf(question.id) === pointId) && (!type || study.wrong.get(question.id) === type),
    )
    const last = study.directories.get(id)?.lastQuestId || lastQuestId
    return {
      data: questions.map((question) => shown(question, study)),
      obj: questions.findIndex((question) => question.id === last) + 1 || 1,
    }
  },

  addErrorQuestLast: ({ errorId, questId }, { user }) => {
    const directory = studyOf(user.id).directories.get(errorId)
    if (directory) directory.lastQuestId = questId
  },

  delErrorQuestLast: ({ id }, { user }) => {
    const { directories, sheets, wrong } = studyOf(user.id)
    const directory = directories.get(id)
    if (directory) directory.lastQuestId = ''
    for (const question of questionsAmong(wrong.keys(), [id])) sheets.book.delete(question.id)
  },
} satisfies Partial<Handlers<typeof questionApi>>
