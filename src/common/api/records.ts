import type { PageOf } from './call'

/**
 * Records that several domains read. Flags and codes are texts, "1" for yes and "0" for no.
 */

/** The signed-in user. */
export interface UserRecord {
  id: string
  userId?: string
  name: string
  head: string
  memberImg?: string
  realName?: string
  sex?: string
  sexName?: string
  tel?: string
  schoolId?: string
  schoolName?: string
  tag?: string
  referralCode?: string
  openId?: string
  province?: string
  areaName?: string
  business?: string
  businessName?: string
  typeId?: string
  typeName?: string
  /** "1": a track of compulsory education, with grades in place of exam categories. */
  compulsory?: string
  /** Empty while the profile is not complete. */
  examYear?: string
  isMember?: string
  memberId?: string
  memberName?: string
  endTime?: string
  isTeacher?: string
  isInsider?: string
  /** Student proof: "0" none, "1" under review, "2" approved, "3" refused. */
  isAudit?: string
  auditImgList?: { id?: string; img: string }[]
  /** Settlement of a person and of an institution, with the codes of `isAudit`. */
  settledStatus?: string
  settledType?: string
  settledRole?: string
  role?: string
  sysUserId?: string
  supervisor?: string
  isShowTask?: string
  deptId?: string
  employeeId?: string
  employeeAuth?: string
  isDormitory?: string
  isDormitoryData?: string
  isNight?: string
  isPkBell?: string
  isJoinErrorDirPk?: string
  isJoinErrorDir?: string
  isJoinErrorDirExam?: string
  isRemoveErrorDir?: string
  isInvisible?: string
  isShowCollectUser?: string
  isShowCollect?: string
  isShowFan?: string
  isShowLike?: string
}

/** What the service's operators set. A missing key counts as empty. */
export interface ServerConfig {
  isStrategy?: string
  isTeacherAi?: string
  polyv?: string
  knowContent?: string
  isPk?: string
  pkRule?: string
  pkWaitStart?: string
  pkWaitEnd?: string
  pkScore?: string
  pkBells?: string
  pkSuccess?: string
  pkError?: string
  pkCount?: string
  isPay?: string
  bells?: string
  informationMessage?: string
  isRoom?: string
  inviteCount?: string
}

export interface DictItem {
  id: string
  name: string
  score?: string
  scoreEnd?: string
}

export interface Area {
  id: string
  name: string
}

/** A learning track of a province. */
export interface Business extends Area {
  compulsory: string
}

/** The learning target as most content calls take it. */
export interface TargetArgs {
  areaId: string
  businessId: string
  compulsory: string
}

/** A picture of a carousel. A tap opens the address `content`, if there is one. */
export interface Slide {
  url: string
  content: string
}

/** An entry of a menu that the service composes. `url` is a page's address without the leading "/". */
export interface MenuEntry {
  name: string
  url: string
  img: string
}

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

/** What the lists of lessons, courses, articles and institutions filter by; an empty text filters nothing. */
export interface FeedArgs extends PageOf {
  typeId: string
  compulsory?: string
  keyWord?: string
  /** Of courses: ids of dictionary "9", joined by ",". */
  classType?: string
  priceStart?: string
  priceEnd?: string
  institutionId?: string
}

/** A course as lists show it. `money` is its price, empty or zero when it is free. */
export interface Course {
  id: string
  img: string
  title: string
  subtitle: string
  money: string
}

/** An article in which someone tells how they prepared. `content` is HTML. */
export interface Experience {
  id: string
  img: string
  title: string
  subtitle: string
  content: string
}

/** An offer on the home tab. */
export interface Activity {
  id: string
  /** "1" a member card to bargain for, "2" a course. */
  type: string
  classId?: string
  /** Fills the whole banner, in place of the other fields. */
  imgBack?: string
  img?: string
  name?: string
  otherName?: string
}

/** The phone, as every way of signing in describes it. */
export interface DeviceArgs {
  /** Brand, model and platform, URI-encoded. */
  device: string
  /** The whole system information as JSON text. */
  deviceInfo: string
}

/** Who a sign-in provider says that the user is. */
export interface ProviderUser {
  openId?: string
  unionId?: string
  appleId?: string
  nickName?: string
  avatarUrl?: string
}

export interface LoginResult {
  token: string
  id: string
  /** Empty while no phone is bound. */
  tel: string
  /** Empty while the profile is not complete. */
  examYear: string
  /** The institution that the account belongs to, empty for other accounts. */
  institutionId: string
}
