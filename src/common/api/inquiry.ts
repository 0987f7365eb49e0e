import { get, post, upload, type PageOf } from './call'

/** A student's question with the teacher's answer. */
export interface AnswerRecord {
  id: string
  /** Plain text. */
  content: string
  questList?: { url: string }[]
  /** The answer as HTML, empty while there is none. */
  apply?: string
  answerList?: { url: string }[]
}

/** A question as teachers see it, with who has asked. */
export interface AskedQuestion extends AnswerRecord {
  head: string
  userName: string
  typeName: string
  subjectName: string
  createTime: string
  /** "0" open, "1" answered. */
  isAnswer: string
}

/** Questions that students ask, and the answers of teachers. */
export const inquiryCalls = {
  general: {
    /** An empty `subjectId` or `content` filters nothing. */
    getAnswerList: get<
      PageOf & { typeId: string; compulsory: string; subjectId: string; content: string },
      unknown,
      AnswerRecord
    >('/home/getAnswerList'),
    getMyAnswerList: get<PageOf, unknown, AnswerRecord>('/home/getMyAnswerList'),
    /** Texts to search for, suggested while the user types. */
    getAnswerQuest: get<{ typeId: string; keyWord: string }, unknown, string>('/home/getAnswerQuest', {
      accompanies: true,
    }),
    /** Asks a question. The answer is its id, for the pictures that follow. */
    addAnswer: post<{ typeId: string; subjectId: string; content: string }, string>('/home/addAnswer'),
    addAnswerImg: upload<{ id: string }>('/home/addAnswerImg'),
  },
  user: {
    /** `isAnswer` is empty for all questions, "1" for the answered and "2" for the open ones. */
    getTeacherAnswerList: get<PageOf & { content: string; isAnswer: string }, unknown, AskedQuestion>(
      '/home/getTeacherAnswerList',
    ),
    /** The reply is the id for the answer's pictures. */
    answerAnswer: post<{ id: string; apply: string }, string>('/home/answerAnswer'),
    addTeacherAnswerImg: upload<{ id: string }>('/home/addTeacherAnswerImg'),
  },
}
