import { get, post, upload, type PageOf } from './call'
import type { Person, UserHome } from './people'

/** A counter comes as a number or as its text, or not at all. */
export type Count = number | string | undefined

/** What posts and comments have in common: who wrote them, when, and who likes them. */
export interface Writing {
  id: string
  userId: string
  userName: string
  head: string
  memberImg?: string
  isMember?: string
  createTime: string
  content: string
  likeCount?: Count
  isLike: string
}

export const postType = { pictures: '1', video: '2' } as const

export interface Post extends Writing {
  title?: string
  /** Topics and mentions as one text: "#考研#数学@张三". */
  tag?: string
  type: string
  imgList?: { img: string }[]
  videoUrl?: string
  forwardCount?: Count
  /** Of comments. */
  applyCount?: Count
  collectCount?: Count
  isCollect: string
  /** "1": the viewer follows the author. */
  isCollectUser: string
}

/** Which posts a list holds. A filter that is set is "1". */
export interface PostFilters {
  /** Whose posts `isUser`, `isCollect` and `isLike` mean. */
  userId: string
  /** A search text or a topic. */
  title: string
  /** "1" by comments, "2" by likes, "3" newest first. */
  order: string
  isRecommend?: string
  /** By authors whom the viewer follows. */
  isCollectUser?: string
  /** All that the user has to do with. */
  isHome?: string
  isUser?: string
  isCollect?: string
  isLike?: string
}

export interface NewPost {
  title: string
  content: string
  tag: string
  /** The mentioned teaching groups and users, each joined by ",". */
  teachingId: string
  fansId: string
  type: string
}

export interface HotTopic {
  /** With or without its "#". */
  name: string
  lookCount?: Count
}

export const imgType = { photo: '1', sticker: '2' } as const

/** A comment on a post, or a reply under one. */
export interface PostComment extends Writing {
  /** "1": written by the post's author. */
  isAuthor?: string
  img?: string
  imgType?: string
  applyApplyList?: PostComment[]
  /** Of a reply to a reply: who is answered. */
  otherName?: string
}

/** `img` is the address of a sticker; a photo is uploaded afterwards. */
export interface CommentText {
  content: string
  img: string
}

/** "1" does it, "0" takes it back. */
type Switch = { type: string }
type Id = { id: string }

/** Posts with their comments, and what users do to each other. */
export const communityApi = {
  getPostList: get<PageOf & PostFilters, unknown, Post>('/home/getPostList'),
  getHotTalk: get<object, unknown, HotTopic>('/home/getHotTalk'),
  getPostById: get<{ postId: string }, Post>('/home/getPostById'),
  postForward: post<{ postId: string }>('/home/postForward'),
  postCollect: post<{ postId: string } & Switch>('/home/postCollect'),
  postLike: post<{ postId: string } & Switch>('/home/postLike'),
  deletePost: post<Id>('/home/deletePost'),
  postReport: post<{ postId: string }>('/home/postReport'),

  addPost: post<NewPost, string>('/home/addPost'),
  addPostImg: upload<Id & { orderNum: number }>('/home/addPostImg'),
  addPostVideo: upload<Id>('/home/addPostVideo'),
  getTeachingGroupList: get<object, unknown, { id: string; name: string; img: string }>('/home/getTeachingGroupList'),
  getPostUserList: get<object, unknown, Person>('/home/getPostUserList'),

  /** `obj` counts the replies too, `count` the comments alone. */
  getPostApplyList: get<PageOf & { postId: string }, Count, PostComment>('/home/getPostApplyList'),
  addPostApply: post<CommentText & { postId: string }, string>('/home/addPostApply'),
  addPostApplyFile: upload<Id>('/home/addPostApplyFile'),
  /** Under the comment `applyId`; `otherId` is the user whose reply is answered. */
  addPostApplyApply: post<CommentText & { applyId: string; otherId?: string }, string>('/home/addPostApplyApply'),
  addPostApplyApplyFile: upload<Id>('/home/addPostApplyApplyFile'),
  postApplyLike: post<{ applyId: string } & Switch>('/home/postApplyLike'),
  postApplyApplyLike: post<{ applyId: string } & Switch>('/home/postApplyApplyLike'),
  deletePostApply: post<Id>('/home/deletePostApply'),
  deletePostApplyApply: post<Id>('/home/deletePostApplyApply'),
  getExpressionList: get<object, unknown, { url: string }>('/home/getExpressionList'),

  getUserHomeById: get<Id, UserHome>('/home/getUserHomeById'),
  /** The cover of one's own home. */
  uploadBack: upload<object>('/home/uploadBack'),
  /** Follows a user. */
  userCollect: post<{ authorId: string } & Switch>('/home/userCollect'),
  /** Reports a user. */
  addSuggestionUser: post<{ content: string; otherId: string }, string>('/home/addSuggestionUser'),
  addSuggestionUserImg: upload<Id>('/home/addSuggestionUserImg'),
  blackList: get<PageOf, unknown, Person>('/home/blackList'),
  addBlack: post<{ otherId: string } & Switch>('/home/addBlack'),
}
