import { get, post, postJson, upload, type PageOf } from './call'

/** An answer that comes in one piece. */
export interface AiAnswerReply {
  /** "1" Markdown, "2" a picture's address, "3" seconds, address and transcript joined by "#", "4" a notice. */
  type: string
  content: string
  messageId?: string
}

/** The data of one event of a streamed answer. "message_end" closes the answer. */
export interface AiStreamEvent {
  event?: string
  /** The next piece of the text. */
  answer?: string
  message_id?: string
}

/** The voice that is to speak an answer: `type` "3" asks for a spoken one. */
export interface SpokenArgs {
  type: string
  voice: string
  teacherName: string
}

/** A row of the assistant's histories. `type` and `content` are those of an answer. */
export interface AiHistoryRow {
  /** "1" the user, "2" the AI. */
  sendType: string
  type?: string
  content?: string
  /** The reasoning, in Markdown. */
  think?: string
  teacherName?: string
  /** Minutes since the row before. */
  lastTime?: number | string
  createTime?: string
}

/** What a teacher asks of a paper. Switches are "1" on and "2" off. */
export interface TeacherChatRequest {
  question: string
  exam: string
  subject: string
  point: string
  /** The types of question, joined by "/". */
  questType: string
  questNum: string
  isAnswer: string
  isAnalysis: string
  isPoint: string
  isWater: string
  isSeparate: string
  format: { value: string }[]
  difficulty: string
  personalization: { key: string; value: string }[]
  isDetail: string
  source: string
}

/** The paths of the answers that come as server-sent events. */
export const aiStreams = {
  text: '/home/aiChatStreaming',
  picture: '/home/aiImageScanStreaming',
  paper: '/home/teacherChat',
}

/** The AI assistant. `aiType` 2 marks the questions of a chat with an AI user. */
export const aiChatApi = {
  getVoiceList: get<object, unknown, { voice: string; name: string }>('/home/getVoiceList'),
  /** "1" while the user may still ask today: with `type` "1" in words, with "2" with a picture. */
  getAiChatCount: get<{ type: string }, string>('/home/getAiChatCount'),
  getAiImg: post<{ question: string; aiType?: number }, AiAnswerReply>('/home/getAiImg'),
  sendAiChat: post<SpokenArgs & { question: string; aiType?: number }, AiAnswerReply>('/home/aiChat'),
  sendImageChat: upload<SpokenArgs, AiAnswerReply>('/home/aiImageScan'),
  /** Makes the assistant forget what was said so far. */
  stopAiChat: get<object>('/home/stopAiChat', { accompanies: true, acts: true }),

  /** Newest first. */
  getAiChatList: get<PageOf, unknown, AiHistoryRow>('/home/getAiChatList'),
  /** `type` 1 is the news, 2 a joke, 3 this day in history; `resultType` is the `type` of `SpokenArgs`. */
  getAiToday: get<Omit<SpokenArgs, 'type'> & { type: number; resultType: string }, AiAnswerReply>('/home/getAiToday'),
  getAiOtherQuest: get<{ messageId: string }, { data?: string[] }>('/home/getAiOtherQuest', { accompanies: true }),
  /** Has codes of its own: "11" is Markdown, "1" a PNG as Base64 text. */
  aiCorrection: upload<SpokenArgs, AiAnswerReply>('/home/aiCorrection'),

  /** "1" while the teacher may still have a paper made today. */
  getTeacherChatCount: get<object, string>('/home/getTeacherChatCount'),
  /** Newest first; `obj` is the last `TeacherChatRequest` as JSON text. */
  getTeacherChatList: get<PageOf, string, AiHistoryRow>('/home/getTeacherChatList'),
  teacherChatMsg: postJson<TeacherChatRequest, { content: string }>('/home/teacherChatMsg', { timeout: 600_000 }),
  /** Gives the file's address. Here `isWater` is "1" or "0". */
  teacherChatDownload: postJson<{ title: string; content: string; fileType: 'pdf' | 'docx'; isWater: string }, string>(
    '/home/teacherChatDownload',
  ),
  /** The app reads this path as a stream instead. */
  teacherChat: postJson(aiStreams.paper),
  getPdfByText: postJson('/home/getPdfByText'),
}
