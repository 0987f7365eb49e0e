/*
 * Answers the app's calls for practice: totals, chapters, question lists, answers and similar
 * questions. The bank supplies the questions, and the user's study keeps what was done with them.
 * Loading a chapter's list sets study.sheet, and later calls for a single question read or write
 * whichever sheet is set, so the order of calls matters.
 */
import { paperTypeDict, type questionApi } from '@/common/api/question'
import type { Handlers } from '../handlers'
import { decline } from '../reply'
import { subjectsOf, textbookName } from '../target/target'
import { dateIn } from '../time'
import { chapterOf, chaptersOf, knowledgeOf, questionById, questionsOf, questionsOfSubject } from './bank'
import { isOfCategory } from './exams'
import { categoryOf, examsOpenFor } from './jointExams'
import { studyOf } from './studies'
import { questionsAmong, shown } from './study'

export const practiceHandlers = {
  getQuestTotal: ({ typeId }, { user }) => {
    const study = studyOf(user.id)
    const subjectIds = subjectsOf(typeId).map(({ id }) => id)
    // An AI exam has no joinId and counts as both taken and available: 2 of them, 1 joint exam
    // tried and 5 open ones give 3 of 7.
    const aiExams = study.exams.filter((exam) => !exam.joinId && isOfCategory(exam, typeId)).length
    // Goes by the keys of attempts, so a joint exam counts once however often it was tried.
    const jointExams = [...study.attempts.keys()].filter((id) => categoryOf(id) === typeId).length
    const countOf = (ids: Iterable<string>) => `${questionsAmong(ids, subjectIds).length}`
    return {
      obj: {
        questNow: countOf(study.sheets.chapters.keys()),
        questCount: `${subjectIds.reduce((sum, id) => sum + questionsOfSubject(id).length, 0)}`,
        examNow: `${jointExams + aiExams}`,
        examCount: `${examsOpenFor(typeId) + aiExams}`,
        resourceCount: countOf(study.resources),
        errorCount: countOf(study.wrong.keys()),
      },
    }
  },

  getPointBySubject: ({ id, bookId }) => ({ data: chaptersOf(id, bookId) }),

  getKnowledgeBySubject: ({ id }) => ({ data: knowledgeOf(id) }),

  getQuestTypeBySubject: ({ id }) => {
    // Only types that occur in the subject are offered, in the order of the dictionary.
    const used = new Set(questionsOfSubject(id).map(({ questType }) => questType))
    return {
      data: Object.entries(paperTypeDict).flatMap(([type, name]) =>
        used.has(type as never) ? { id: type, name } : [],
      ),
    }
  },

  getQuestList: ({ pointId }, { user }) => {
    const study = studyOf(user.id)
    // Without this, answers to the chapter would go to the sheet that was used last.
    study.sheet = 'chapters'
    return {
      data: questionsOf(pointId).map((question) => shown(question, study)),
      obj: study.positions.get(pointId) ?? 1,
    }
  },

  getQuestSheetList: ({ pointId }, { user }) => {
    const { chapters } = studyOf(user.id).sheets
    // Comes in the order of the chapter, not of answering, and leaves out questions without an
    // answer.
    return {
      data: questionsOf(pointId).flatMap(({ id }) => (chapters.has(id) ? { id, answerStatus: chapters.get(id)! } : [])),
    }
  },

  getQuestById: ({ id }, { user }) => {
    const study = studyOf(user.id)
    const question = questionById(id)
    if (!question) return {}
    return { obj: { ...shown(question, study), answerStatus: study.sheets[study.sheet].get(id) ?? '' } }
  },

  answerQuest: ({ questId, answerStatus, currentTimuIndex, isRight }, { user }) => {
    const study = studyOf(user.id)
    study.sheets[study.sheet].set(questId, answerStatus)
    if (study.sheet === 'chapters') study.positions.set(chapterOf(questId), Number(currentTimuIndex))
    // An answer given again replaces the old one on the sheet but is a further entry here, so the
    // practice totals count both.
    study.practised.push({ questId, isRight: isRight === '1', date: dateIn(0) })
  },

  delAnswerQuest: ({ pointId }, { user }) => {
    const { positions, sheets } = studyOf(user.id)
    positions.delete(pointId)
    // Clears only the chapter sheet; the history in practised stays.
    for (const { id } of questionsOf(pointId)) sheets.chapters.delete(id)
  },

  addUserLastQuest: ({ typeId, ...last }, { user }) => {
    studyOf(user.id).lastPractice.set(typeId, last)
  },

  getUserLastQuest: ({ typeId }, { user }) => {
    const last = studyOf(user.id).lastPractice.get(typeId)
    return last ? { obj: { ...last, bookName: textbookName(last.bookId) } } : {}
  },

  getLikeQuest: ({ id }, { user }) => {
    const question = questionById(id)
    if (!question) return decline('原题已删除~')
    // The filter makes a new array, so the sort below does not reorder what questionsOf returned.
    const others = questionsOf(chapterOf(id)).filter(
      (other) => other.id !== id && other.isMember === '0' && !other.materialId,
    )
    // The same point of knowledge outweighs the same type: both give 3, knowledge alone 2, type
    // alone 1. Equal ones stay in the order of the chapter.
    const likeness = ({ knowledge, questType }: typeof question) =>
      Number(knowledge === question.knowledge) * 2 + Number(questType === question.questType)
    const study = studyOf(user.id)
    return {
      data: others
        .sort((a, b) => likeness(b) - likeness(a))
        .slice(0, 3)
        .map((other) => shown(other, study)),
    }
  },
} satisfies Partial<Handlers<typeof questionApi>>
