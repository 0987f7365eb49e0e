import { get, post, upload } from './call'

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

/** The paths of the answers that come as server-sent events. */
export const aiStreams = {
  text: '/home/aiChatStreaming',
  picture: '/home/aiImageScanStreaming',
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
  stopAiChat: get<object>('/home/stopAiChat', { accompanies: true }),
}
