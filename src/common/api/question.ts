import { get, post, postJson, upload, type PageOf } from './call'
import type { DictItem } from './target'

/** The types of questions by their codes, with their names. */
export const paperTypeDict = {
  1: '单选题',
  2: '多选题',
  3: '判断题',
  4: '填空题',
  5: '简答题',
  6: '计算题',
  7: '论述题',
}
export type QuestionType = `${keyof typeof paperTypeDict}`

type Letter = 'A' | 'B' | 'C' | 'D' | 'E' | 'F' | 'G'

/**
 * One question as the service sends it. Where a flag `…IsImg…` is "1", the text beside it is the
 * address of a picture. An option without text does not exist.
 */
export type QuestionRecord = {
  /** In a handed-in exam the answered row, with the question itself in `questId`. */
  id: string
  questId?: string
  questType: QuestionType
  questName?: string
  questTemplateId?: string
  questTemplateName?: string
  name: string
  isImg?: string
  /** For choices the letters of the right options in order, such as "ABD". */
  answer: string
  answerIsImg?: string
  analysis?: string
  analysisIsImg?: string
  /** What several questions are about, with a picture that takes the text's place. */
  materialId?: string
  materialName?: string
  materialImg?: string
  difficulty?: string
  knowledge?: string
  subjectId?: string
  isResource?: string
  isError?: string
  /** The kind under which it stands in the wrong-question book. */
  isErrorType?: string
  /** "1": for members only. */
  isMember?: string
  orderNum?: string
  createTime?: string
  /** The user's saved answer as JSON, empty when there is none. */
  answerStatus?: string
} & { [Name in `option${Letter}` | `optionIsImg${Letter}`]?: string }

/** The saved answer of one question of a list. */
export interface SheetRow {
  id: string
  answerStatus: string
}

/** A chapter, or a point of knowledge with those below it. */
export interface Knowledge extends DictItem {
  children?: Knowledge[]
}

export interface QuestionTotals {
  questNow: string
  questCount: string
  examNow: string
  examCount: string
  resourceCount: string
  errorCount: string
}

/** Only for compulsory education, whose questions are also filtered by textbook. */
interface Textbook {
  bookId?: string
  typeId?: string
}

interface ChapterArgs extends Textbook {
  subjectId: string
  pointId: string
}

export interface LastPractice extends ChapterArgs {
  bookName?: string
}

export interface ErrorDirectory extends DictItem {
  img: string
  questCount: string
  lastQuestId: string
  bookId: string
  bookName: string
}

export interface ResourceSubject {
  subjectId: string
  subjectName: string
  img: string
  count: string
}

export interface JoinExam extends DictItem {
  img: string
  /** When it opens, "2025-03-01 09:00:00". */
  time: string
  /** Whole minutes. */
  examTime: string
  examCount: string
  examMaxCount: string
}

/** A handed-in exam. */
export interface ExamRecord {
  id: string
  /** "1" a joint exam, "2" an AI exam. */
  type: string
  examName: string
  score: string
  rank: string
  createTime: string
  joinId?: string
  /** "1": its answers may be looked at. */
  isShow: string
}

/** One question of a paper as it is handed in. */
export interface HandInItem {
  answerStatus: string
  id: string
  answer?: string
  correct?: boolean | 'none'
}

export interface RankRow {
  id: string
  userName: string
  head: string
  memberImg?: string
  score: string
  examTime: string
}

export interface OwnRank {
  score: string
  accuracy: string
  examTime: string
  count: string
  questRight: string
  questSum: string
}

/** A level of an exam, up to the score `scoreEnd`. */
export interface ExamLevel {
  name: string
  scoreEnd: string
}

/** A point of knowledge that an exam has shown to be weak. */
export interface WeakPoint {
  name: string
  /** How much of it was answered right, in percent; may be empty. */
  score: string
  /** Advice. */
  content: string
}

/** An exam's analysis. */
export interface ExamReport {
  joinName: string
  examTime: string
  head: string
  userName: string
  /** The level that the score falls in. */
  name: string
  score: string
  /** Percent of the users. */
  surpass: string
  questRight: string
  questSum: string
  accuracy: string
  time: string
  /** The teacher's comment. */
  content: string
  /** "1" shows the weak points, and with `isShowRadar` their chart. */
  isShow: string
  isShowRadar: string
  /** `WeakPoint`s as JSON. */
  knowledgeList: string
  /** `ExamLevel`s as JSON, the highest first. */
  applyList: string
  questList: string
}

interface Period {
  id: string
  startTime: string
  endTime: string
}

/** The question bank: practice, the wrong-question book, papers, exams, ranks, statistics and corrections. */
export const questionApi = {
  getQuestTotal: get<{ typeId: string; compulsory: string }, QuestionTotals>('/home/getQuestTotal'),
  getPointBySubject: get<{ id: string } & Textbook, unknown, DictItem>('/home/getPointBySubject'),
  getKnowledgeBySubject: get<{ id: string }, unknown, Knowledge>('/home/getKnowledgeBySubject'),
  getQuestTypeBySubject: get<{ id: string }, unknown, DictItem>('/home/getQuestTypeBySubject'),

  /** `obj`: the position to resume at, counted from 1. */
  getQuestList: get<ChapterArgs, number, QuestionRecord>('/home/getQuestList'),
  getQuestSheetList: get<ChapterArgs, unknown, SheetRow>('/home/getQuestSheetList', { accompanies: true }),
  getQuestById: get<{ id: string }, QuestionRecord>('/home/getQuestById', { accompanies: true }),
  answerQuest: post<{
    questId: string
    answerStatus: string
    currentTimuIndex: number
    isRight: string
    knowledge: string
    subjectId: string
  }>('/home/answerQuest', { accompanies: true }),
  delAnswerQuest: post<{ pointId: string }>('/home/delAnswerQuest', { accompanies: true }),
  addUserLastQuest: post<{ typeId: string; subjectId: string; pointId: string; bookId?: string }>(
    '/home/addUserLastQuest',
    { accompanies: true },
  ),
  getUserLastQuest: get<{ typeId: string }, LastPractice>('/home/getUserLastQuest', { accompanies: true }),

  /** `type` "0" takes the question out of the wrong-question book, "1" and "2" put it in as that kind. */
  addErrorQuest: post<{ questId: string; type: '0' | '1' | '2' }>('/home/addErrorQuest', { accompanies: true }),
  getErrorDirList: get<PageOf & { typeId: string; compulsory: string }, unknown, ErrorDirectory>(
    '/home/getErrorDirList',
  ),
  editErrorDirName: post<{ id: string; name: string }>('/home/editErrorDirName', { accompanies: true }),
  getPointBySubjectByError: get<{ id: string } & Textbook, unknown, DictItem>('/home/getPointBySubjectByError'),
  /** `obj`: the position to resume at, counted from 1. */
  getErrorQuestList: get<
    { id: string; type: string; pointId: string; lastQuestId: string; bookId: string; typeId: string },
    number,
    QuestionRecord
  >('/home/getErrorQuestList'),
  addErrorQuestLast: post<{ errorId: string; questId: string }>('/home/addErrorQuestLast', { accompanies: true }),
  delErrorQuestLast: post<{ id: string }>('/home/delErrorQuestLast', { accompanies: true }),
  getLikeQuest: get<{ id: string }, unknown, QuestionRecord>('/home/getLikeQuest'),

  /** `questId`: one id, or several joined by ",". `type` "1" adds to the resource bar, "0" takes out. */
  questResource: post<{ questId: string; type: string }>('/home/questResource', { accompanies: true }),
  getQuestResourceList: get<PageOf & { typeId: string; compulsory: string }, unknown, ResourceSubject>(
    '/home/getQuestResourceList',
  ),
  getResourceQuestList: get<{ subjectId: string; questTemplateId: string; knowledge: string }, unknown, QuestionRecord>(
    '/home/getResourceQuestList',
  ),
  /** `type` "1" is the version with answers, "2" the students'. Gives the document's address. */
  downPdf: post<{ id: string; name: string; questTemplateId: string; type: string }, string>('/home/downPdf', {
    accompanies: true,
  }),

  getJoinExamList: get<
    PageOf & { id?: string; typeId?: string; compulsory?: string; time?: string },
    unknown,
    JoinExam
  >('/home/getJoinExamList'),
  getJoinExamQuestList: get<{ joinId: string; recordId?: string }, unknown, QuestionRecord>(
    '/home/getJoinExamQuestList',
  ),
  /** `count`: questions there are; `obj`: questions that the exam will draw. */
  getAiQuestCount: get<{ subjectId: string; source: string }, number>('/home/getAiQuestCount'),
  getAiQuestList: get<{ subjectId: string; source: string }, unknown, QuestionRecord>('/home/getAiQuestList'),
  getAiQuestSheetList: get<
    { joinId?: string; recordId?: string; subjectId?: string; source?: string; examId?: string },
    unknown,
    SheetRow
  >('/home/getAiQuestSheetList', { accompanies: true }),
  getAiQuestRecordList: get<{ examId: string }, unknown, QuestionRecord>('/home/getAiQuestRecordList'),
  getAiQuestById: get<{ id: string }, QuestionRecord>('/home/getAiQuestById', { accompanies: true }),
  addExamRecord: postJson<{ joinId: string; time: number; questList: HandInItem[] }, ExamRecord>(
    '/home/addExamRecord',
    {
      accompanies: true,
    },
  ),
  addAiExamRecord: postJson<{ name: string; time: number; questList: HandInItem[] }, ExamRecord>(
    '/home/addAiExamRecord',
    { accompanies: true },
  ),
  getExamRecordList: get<PageOf & { type: string; typeId: string; compulsory: string }, unknown, ExamRecord>(
    '/home/getExamRecordList',
  ),
  deleteExamRecord: post<{ id: string }>('/home/deleteExamRecord', { accompanies: true }),
  getExamRankList: get<PageOf & { id: string; joinId: string }, OwnRank, RankRow>('/home/getExamRankList'),

  getExamReport: get<{ id: string }, ExamReport>('/home/getExamReport'),
  snedImgToAi: postJson<{ img: string; id: string }>('/home/snedImgToAi', { accompanies: true, unseen: true }),
  /** Gives the address of a PDF made of pictures. */
  downPdfByImg: postJson<{ img: string[]; isWatermark: number }, string>('/home/downPdfByImg', { accompanies: true }),
  /** `obj`: the diagnostic report's id, empty while it is being made. */
  checkJoinReportUser: get<{ id: string }, string>('/home/checkJoinReportUser'),
  getJoinReportUserImgList: get<{ id: string }, unknown, { img: string }>('/home/getJoinReportUserImgList'),
  getQuestTotalSubject: get<Period, unknown, DictItem>('/home/getQuestTotalSubject'),
  getQuestTotalBySubject: get<Period & { subjectId: string }, { sum: string; rate: string }>(
    '/home/getQuestTotalBySubject',
  ),
  getQuestTotalKnowledge: get<
    Period & { subjectId: string },
    unknown,
    { knowledgeName: string; count: string; rate: string; answerStatus: string }
  >('/home/getQuestTotalKnowledge'),

  /** `obj`: the correction's id, for its pictures. */
  addErrorRecovery: post<{ questId: string; realName: string; account: string; content: string }, string>(
    '/home/addErrorRecovery',
    { accompanies: true },
  ),
  addErrorRecoveryImg: upload<{ id: string }>('/home/addErrorRecoveryImg'),
}
