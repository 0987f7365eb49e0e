import { get } from './call'

/** Conversations, groups and their messages. */
export const chatApi = {
  /** `count` is the number of messages that the user hasn't read. */
  getReadCount: get<object>('/home/getReadCount'),
}
