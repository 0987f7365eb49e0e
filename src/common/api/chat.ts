import { get } from './call'

/** Chats, private and in groups. */
export const chatApi = {
  /** `count`: the unread messages. */
  getReadCount: get<object>('/home/getReadCount'),
}
