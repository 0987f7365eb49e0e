/*
 * Looks up the chapters for a subject name. With an empty grade, chaptersFor reads the fixed
 * table; otherwise it calls the subject's function in ofGrade with the grade as a number. The two
 * tables never back each other up: 化学 with grade "9" gives an empty list.
 */
import { accounting } from './accounting'
import type { Chapter } from './chapter'
import { chemistry } from './chemistry'
import { chineseLanguage, compositionWriting, gradeChinese } from './chinese'
import { computerBasics, dataStructures } from './computing'
import { collegeEnglish, englishWriting, middleSchoolEnglish, primaryEnglish, schoolEnglish } from './english'
import { civilLaw, criminalLaw } from './law'
import { biology, nursingBasics, physiology } from './life'
import { logic } from './logic'
import { management } from './management'
import { advancedMaths } from './maths/advanced'
import { appliedMaths, gradeMaths, highSchoolMaths, linearAlgebra } from './maths/school'
import { highSchoolPhysics, middleSchoolPhysics } from './physics'
import { artHistory, educationTheory, geography, history, mechanics, politicalTheory } from './society'

/**
 * Several names point to one array, such as 大学英语 and 英语一, so changing it in place would affect
 * both. 数学一 is a new array with one chapter added.
 */
const subjects: Record<string, Chapter[]> = {
  高等数学: advancedMaths,
  大学英语: collegeEnglish,
  管理学原理: management,
  会计学基础: accounting,
  计算机基础: computerBasics,
  数据结构: dataStructures,
  综合英语: collegeEnglish,
  英语写作: englishWriting,
  大学语文: chineseLanguage,
  生理病理学: physiology,
  护理学基础: nursingBasics,
  教育心理学: educationTheory,
  机械基础: mechanics,
  艺术概论: artHistory,
  语文: chineseLanguage,
  数学: highSchoolMaths,
  英语: schoolEnglish,
  物理: highSchoolPhysics,
  化学: chemistry,
  生物: biology,
  历史: history,
  政治: politicalTheory,
  地理: geography,
  数学基础: appliedMaths,
  逻辑推理: logic,
  英语一: collegeEnglish,
  英语二: collegeEnglish,
  写作: compositionWriting,
  数学一: [...advancedMaths, linearAlgebra],
  思想政治理论: politicalTheory,
  教育学原理: educationTheory,
  民法: civilLaw,
  刑法: criminalLaw,
}

/** What is taught in a grade, by subject. */
const ofGrade: Record<string, (grade: number) => Chapter[]> = {
  语文: gradeChinese,
  数学: gradeMaths,
  // Grade 6 still gets the primary list and 7 the middle school one.
  英语: (grade) => (grade > 6 ? middleSchoolEnglish : primaryEnglish),
  // The grade is ignored, so even grade 1 gets these chapters.
  物理: () => middleSchoolPhysics,
  历史: () => history,
  生物: () => biology,
}

/** A subject's chapters. Each grade, from "1" to "9", has its own. */
export const chaptersFor = (subject: string, grade: string): Chapter[] =>
  (grade ? ofGrade[subject]?.(Number(grade)) : subjects[subject]) ?? []
