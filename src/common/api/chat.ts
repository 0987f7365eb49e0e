import { get, uploadOrPost } from './call'

/** Conversations, groups and their messages. */
export const chatApi = {
  /** `count` is the number of messages that the user hasn't read. */
  getReadCount: get<object>('/home/getReadCount'),
}

/** The backgrounds of chats. */
export const chatCalls = {
  general: {
    getAiChatImg: get('/home/getAiChatImg'),
    getMyAiChatImg: get('/home/getMyAiChatImg'),
    uploadMyAiChatImg: uploadOrPost('/home/uploadMyAiChatImg'),
  },
}
