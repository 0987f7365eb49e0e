import { get, post, type PageOf } from './call'
import type { FeedArgs } from './home'

/** What it takes to open a lesson. */
export interface LessonEntry {
  id: string
  /** "1" recorded, "2" a web link, "3" live. */
  type: string
  name: string
  link?: string
  channelId?: string
}

/** A lesson as lists show it. */
export interface Lesson extends LessonEntry {
  img: string
  remark: string
  /** "0": the user may not watch it yet. */
  isMember: string
  /** Of a live lesson: "live", "waiting", "unStart" or "end". */
  watchStatus?: string
}

/** A lesson on a page of its own. */
export interface Subsection {
  id: string
  name: string
  subtitle: string
  img?: string
  /** HTML */
  content?: string
  /** The video; absent for whoever may not watch it. */
  url?: string
}

/** A course as lists show it. `money` is its price, empty or zero when it is free. */
export interface Course {
  id: string
  img: string
  title: string
  subtitle: string
  money: string
}

/** The whole record of a course, with how far the user has come in getting it. */
export interface OpenClass extends Course {
  /** HTML */
  content?: string
  teacherId: string
  teacherName?: string
  /** The institution that sells it. */
  institutionId?: string
  customerTel?: string
  /** "1": bought, or signed up for. */
  isSign: string
  /** Set where the course is had by bargaining. */
  bargainingId?: string
  /** The user's bargain: "0" none, "1" under way, "2" succeeded. */
  isBargaining?: string
  bargainingOrderId?: string
  /** "1": it can be bought in groups, of those sizes that have a price. */
  isShowGroup?: string
  twoPrice?: string
  threePrice?: string
  fivePrice?: string
  tenPrice?: string
  /** The user's open group. */
  groupId?: string
}

/** What the order page is told of a purchase. The fields from `paytype` on are those of a group buy. */
export interface CourseOrderDetail extends Course {
  teacherName?: string
  paytype?: '3'
  /** "1" opens a group of `groupNum` people, "2" joins the group `groupId`. */
  group?: '1' | '2'
  groupNum?: string
  groupId?: string
  price?: string
  subjectId?: string
  orderType?: 'pt'
}

/** An item of a course's tree. The fields from `subType` on are those of a lesson. */
export interface CoursePoint {
  id: string
  /** "1" a folder, "2" a lesson; any other item only holds its children. */
  type: string
  name: string
  children?: CoursePoint[]
  /** As the `type` of a `LessonEntry`. */
  subType?: string
  /** "1": free, "0": it needs the course. */
  isMember?: string
  url?: string
  link?: string
  channelId?: string
  watchStatus?: string
  playCount?: string
  subtitle?: string
  /** "1": it has courseware. */
  isCourse?: string
  /** Under this id the watched time is reported. */
  subsectionId?: string
}

export interface CourseChapter {
  id: string
  name: string
  pointList?: CoursePoint[]
}

/** What a course shows of itself. `type` "1" is a picture, "2" a video. */
export interface CourseSlide {
  type: string
  url: string
}

export interface CourseTeacher {
  img: string
  name: string
  /** Each a fragment of HTML. */
  contentList?: { content: string }[]
}

/** What a user writes in a review; `score` is 0 to 5 stars. */
export interface ReviewDraft {
  content: string
  score: number
}

/** A review of a course or a lesson. */
export interface OpenClassApply {
  id: string
  userId: string
  name: string
  imgUrl: string
  memberImg?: string
  isMember?: string
  createTime: string
  score: string
  content: string
}

/** A reviewed lesson goes by one of these names, after the way in which the user came to it. */
export type LessonKey = 'subsectionId' | 'liveRoomSubsectionId' | 'qrcodeDetailId'
type ReviewedLesson = Partial<Record<LessonKey, string>>

export interface CourseWare {
  id: string
  name: string
  fileName: string
  size: string
  /** "1": it may be downloaded, and not only previewed. */
  isDown: string
  /** "1": the user has opened it. */
  isUse: string
}

type ById = { id: string }

/** Courses and their lessons, reviews and courseware. */
export const courseCalls = {
  general: {
    /** Without `typeId` of every category. */
    getOpenClass: get<Omit<FeedArgs, 'typeId'> & { typeId?: string; teacherId?: string }, unknown, Course>(
      '/home/getOpenClass',
      { showLoading: false },
    ),
    getOpenClassById: get<ById, OpenClass>('/home/getOpenClassById'),
    getOpenClassImgList: get<ById, unknown, CourseSlide>('/home/getOpenClassImgList'),
    /** By a course's `teacherId`. */
    getTeacherList: get<ById, unknown, CourseTeacher>('/home/getTeacherList'),
    getCourseList: get<{ classId: string } & PageOf, unknown, CourseChapter>('/home/getCourseList'),
    /** The whole course as one tree. */
    getPontByCourse: get<ById, unknown, CoursePoint>('/home/getCoursePointList'),
    /** Signs up for a free course. */
    addOpenClassSign: post<{ classId: string }>('/home/addOpenClassSign'),
    getOpenClassPoint: get('/home/getOpenClassPoint'),

    getSubsectionList: get<FeedArgs, unknown, Lesson>('/home/getSubsectionList'),
    getSubsectionById: get<ById, Subsection>('/home/getSubsectionById'),
    getSubsectionByShare: get<ById, Subsection>('/home/getSubsectionByShare'),
    getSubsectionByCode: get<ById, Subsection>('/home/getSubsectionByCode'),
    /** The courses that contain a lesson. */
    getOpenClassBySubId: get<ById & PageOf, unknown, Course>('/home/getOpenClassBySubId'),
    addOpenClassPlayCount: post<ById>('/home/addOpenClassPlayCount', { accompanies: true }),

    getOpenClassApplyList: get<{ classId: string } & PageOf, unknown, OpenClassApply>('/home/getOpenClassApplyList'),
    addOpenClassApply: post<{ classId: string } & ReviewDraft>('/home/addOpenClassApply'),
    deleteOpenClassApply: post<ById>('/home/deleteOpenClassApply'),
    getSubsectionApplyList: get<ReviewedLesson & PageOf, unknown, OpenClassApply>('/home/getSubsectionApplyList'),
    addSubsectionApply: post<ReviewedLesson & ReviewDraft>('/home/addSubsectionApply'),
    deleteSubsectionApply: post<ById>('/home/deleteSubsectionApply'),

    getCourseWareList: get<ById & PageOf, unknown, CourseWare>('/home/getCourseWareList'),
    getCourseWareListByChannelId: get<ById & PageOf, unknown, CourseWare>('/home/getCourseWareListByChannelId'),
  },
  user: {
    /** What the user has bought or signed up for. */
    getMyOpenClass: get<{ title?: string } & PageOf, unknown, Course>('/home/getMyOpenClass'),
    /** The lessons of a schedule that is handed out as a QR code. */
    getSubsectionByWork: get<ById & { name: string }, unknown, Lesson>('/home/getSubsectionByWork'),
    /** A span of watching, its times to the second. */
    addSubsectionTime: post<{ subsectionId: string; startTime: string; endTime: string }>('/home/addSubsectionTime', {
      unseen: true,
    }),
  },
}
