import { get, post } from './call'
import type { FeedArgs } from './home'

/** A lesson as lists show it. */
export interface Lesson {
  id: string
  /** "1" recorded, "2" a web link, "3" live. */
  type: string
  img: string
  name: string
  remark: string
  /** "0": the user may not watch it yet. */
  isMember: string
  link?: string
  channelId?: string
  /** Of a live lesson: "live", "waiting", "unStart" or "end". */
  watchStatus?: string
}

/** A course as lists show it. `money` is its price, empty or zero when it is free. */
export interface Course {
  id: string
  img: string
  title: string
  subtitle: string
  money: string
}

/** Courses and their lessons, reviews and courseware; bargains and group buys. */
export const courseCalls = {
  general: {
    addOpenClassPlayCount: post<{ id: string }>('/home/addOpenClassPlayCount', { accompanies: true }),
    getOpenClass: get<FeedArgs, unknown, Course>('/home/getOpenClass', { showLoading: false }),
    getOpenClassImgList: get('/home/getOpenClassImgList'),
    getOpenClassPoint: get('/home/getOpenClassPoint'),
    getOpenClassApplyList: get('/home/getOpenClassApplyList'),
    getOpenClassById: get('/home/getOpenClassById'),
    getOpenClassBySubId: get('/home/getOpenClassBySubId'),
    addOpenClassApply: post('/home/addOpenClassApply'),
    deleteOpenClassApply: post('/home/deleteOpenClassApply'),
    addOpenClassSign: post('/home/addOpenClassSign'),
    getSubsectionList: get<FeedArgs, unknown, Lesson>('/home/getSubsectionList'),
    getSubsectionApplyList: get('/home/getSubsectionApplyList'),
    getSubsectionById: get('/home/getSubsectionById'),
    getSubsectionByShare: get('/home/getSubsectionByShare'),
    getSubsectionByCode: get('/home/getSubsectionByCode'),
    addSubsectionApply: post('/home/addSubsectionApply'),
    deleteSubsectionApply: post('/home/deleteSubsectionApply'),
    getBargainingOrder: get('/home/getBargainingOrder'),
    addBargainingOrder: post('/home/addBargainingOrder'),
    joinBargainingOrder: post('/home/joinBargainingOrder'),
    getCourseList: get('/home/getCourseList'),
    getCourseWareList: get('/home/getCourseWareList'),
    getCourseWareListByChannelId: get('/home/getCourseWareListByChannelId'),
    getPontByCourse: get('/home/getCoursePointList'),
    lineWatch: get('/home/lineWatch'),
    getGroupOrder: get('/home/getGroupById'),
    getActiveOrder: get('/home/getActiveOrder'),
    joinActiveOrder: post('/home/joinActiveOrder'),
    addAuditTime: post('/home/addAuditTime'),
  },
  user: {
    getMyOpenClass: get('/home/getMyOpenClass'),
    getTeacherOpenClass: get('/home/getTeacherOpenClass'),
    getTeacherSubsection: get('/home/getTeacherSubsection'),
    getStudentSubsection: get('/home/getStudentSubsection'),
    getStudentHistorySubsection: get('/home/getStudentHistorySubsection'),
    getStudentSubsectionCollect: get('/home/getStudentSubsectionCollect'),
    getSubsectionTimeList: get('/home/getSubsectionTimeList'),
    getSubsectionListByTime: get('/home/getSubsectionListByTime'),
    getSubsectionByWork: get('/home/getSubsectionByWork'),
    stopSubsection: post('/home/stopSubsection'),
    subsectionCollect: post('/home/subsectionCollect'),
    addSubsection: post('/home/addSubsection'),
    addSubsectionTime: post('/home/addSubsectionTime'),
    joinSubsection: post('/home/joinSubsection'),
    getSubCodeImg: get('/home/getSubCodeImg'),
    getSubDefaultImg: get('/home/getSubDefaultImg'),
  },
}
