import { get, post, type PageOf } from './call'
import type { TargetArgs } from './target'

export interface CollegeRecord {
  id: string
  name: string
  /** The logo. */
  img?: string
  tag?: string
  /** Pictures, of which any may be missing: the introduction, two about admissions, the campus. */
  content?: string
  situation?: string
  school?: string
  environment?: string
}

export interface CollegeMedia {
  /** "1" a picture, "2" a video. */
  type: string
  url: string
}

export interface Strategy {
  name: string
  /** The plan, as HTML, and the picture under it. */
  content?: string
  img?: string
}

export interface StrategyOption extends Strategy {
  id: number
  label: string
  selected: boolean
}

/** One bubble of the advice conversations. The service keeps it as JSON text, without looking into it. */
export interface AdviceBubble {
  id: string
  /** "1" the user, "2" the bot. */
  sendType: string
  /** Of the bot: "1" a text, "2" a list of strategies. */
  type?: string
  /** A line break may stand as "<br>", in plain texts too. */
  message: string
  img?: string
  sortList?: StrategyOption[]
  /** The sections about a college. */
  messList?: { name: string; imgOld: string; img: string }[]
  isTypingComplete?: boolean
}

export interface StrategyChatRow {
  content: string
  createTime?: string
  lastTime?: number | string
}

/** Colleges to choose from. `nature` is a kind of dictionary "6". */
export const collegeCalls = {
  general: {
    getChooseSchoolList: get<PageOf & TargetArgs & { name: string; nature: string }, unknown, CollegeRecord>(
      '/home/getChooseSchoolList',
    ),
    getChooseSchoolImg: get<{ id: string }, unknown, CollegeMedia>('/home/getChooseSchoolImg'),
  },
}

/** Application strategies, and the plans that a user may still have generated from them. */
export const strategyApi = {
  /** `count` is the number of generations left. */
  getUserStrategyNum: get<object>('/home/getUserStrategyNum'),
  deleteUserStrategyNum: post<object>('/home/deleteUserStrategyNum', { accompanies: true }),
  addUserStrategyNum: post<object>('/home/addUserStrategyNum', { accompanies: true }),
  /** `obj` is a picture. */
  getStrategy: get<{ name: string; typeId: string; score: string; rank: string }, string, Strategy>(
    '/home/getStrategy',
  ),
  addStrategyChat: post<{ sendType: string; content: string }>('/home/addStrategyChat', { accompanies: true }),
  /** Newest first. */
  getStrategyChatList: get<PageOf, unknown, StrategyChatRow>('/home/getStrategyChatList'),
}

/** The bot that introduces colleges. */
export const schoolChoiceApi = {
  getChooseSchoolAll: get<{ nature: string; areaId: string; businessId: string }, unknown, CollegeRecord>(
    '/home/getChooseSchoolAll',
  ),
  addChooseSchoolChat: post<{ answer: string }>('/home/addChooseSchoolChat', { accompanies: true }),
  /** Newest first. */
  getChooseSchoolChatList: get<PageOf, unknown, { answer: string }>('/home/getChooseSchoolChatList'),
}
