import { get, post, type PageOf } from './call'

/** What others did to the user: each `…Count` in all, each `…ReadCount` how many of them are new. */
export interface NoticeCounters {
  collectCount?: number
  collectReadCount?: number
  fansCount?: number
  fansReadCount?: number
  applyCount?: number
  applyReadCount?: number
}

export const noticeType = { correction: '1', report: '2', answer: '3', live: '4', task: '5' } as const

export interface SystemNotice {
  id: string
  type: string
  content: string
  createTime: string
  /** "0" while unread. */
  isRead: string
  /** What it is about: a post, a question, a live channel or a task. */
  relationId?: string
  /** Of a notice about one node of a task. */
  missionPointId?: string
  /** The title of a live lesson. */
  subsectionName?: string
}

/** Something that another user did to a post or a comment of the viewer. */
export interface Received {
  /** Never a user's. */
  id: string
  type: string
  postId: string
  /** Who did it. */
  userId?: string
  userName: string
  head: string
  memberImg?: string
  isMember?: string
  createTime: string
  content?: string
  /** The post's cover. */
  img?: string
}

/** `type`: "1" collected a post, "2" liked a post, "3" liked the comment whose text is `content`. */
export type ReceivedLike = Received

/** `type`: "1" the comment `id`, "2" the reply `id` under the comment `applyId`, "3" a mention. */
export interface ReceivedComment extends Received {
  applyId?: string
  isAuthor?: string
  /** "1": the viewer likes the comment, the reply or, of a mention, the post. */
  isLike: string
}

/** System notices, and the likes and comments that a user has received. */
export const noticeCalls = {
  user: {
    myNewsTotal: get<object, NoticeCounters>('/home/myNewsTotal'),
    noticeList: get<PageOf, unknown, SystemNotice>('/home/noticeList'),
    getMyLikeList: get<PageOf, unknown, ReceivedLike>('/home/getMyLikeList'),
    getMyApplyList: get<PageOf, unknown, ReceivedComment>('/home/getMyApplyList'),
    readNotice: post<{ id: string }>('/home/readNotice'),
    /** `type`: "1" collects and likes, "2" follows, "3" comments and mentions. */
    readNews: post<{ type: string }>('/home/readNews'),
    deleteNotice: post<{ id: string }>('/home/deleteNotice'),
  },
}
