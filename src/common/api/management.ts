import { get, post, type PageOf } from './call'
import type { LessonEntry } from './course'
import type { Coupon } from './payment'

/** A count or an amount, which the service sends as a number or as a text. */
export type Figure = number | string

type Figures<Name extends string> = Partial<Record<Name, Figure>>

/** Today's and this month's orders and takings; yesterday's, this month's, all and paying students. */
export type HubFigures = Figures<
  'orderNum' | 'monthOrderNum' | 'money' | 'monthMoney' | 'lastStudyNum' | 'monthStudyNum' | 'studyNum' | 'payStudyNum'
>

interface Face {
  head: string
  isMember?: string
  memberImg?: string
}

export interface InstitutionOrder extends Face {
  orderNo: string
  /** "1" paid, "0" unpaid. */
  status: string
  createTime: string
  userId: string
  userName: string
  tel: string
  shopName: string
  /** "2" a course, whose number is `classCode`. */
  payType: string
  classCode?: string
  price: string
}

/** Paid out, still to be had, failed and under review. */
export type WithdrawalTotals = Figures<'success' | 'money' | 'error' | 'audit'>

export interface BankCard {
  id: string
  /** The bank's. */
  name: string
  code: string
}

export interface InstitutionWithdrawal {
  id: string
  orderNo: string
  bankName: string
  code?: string
  money: string
  /** The fee. */
  serverMoney: string
  /** "1" arrived, "2" failed for the reason `remark`; any other is on its way. */
  status: string
  remark?: string
  createTime: string
  /** When it is expected, and when it was paid out. */
  beforeTime: string
  auditTime?: string
}

export interface WithdrawalMonth {
  name: string
  money: string
  list?: InstitutionWithdrawal[]
}

/** What a party has paid to others. */
export interface InstitutionPayment {
  orderNo: string
  shopName: string
  recipient: string
  money: string
  createTime: string
}

/** Someone who has bought from a party, or has only visited it. `id` is the user's. */
export interface ManagedStudent extends Face {
  id: string
  name: string
  realName?: string
  tel: string
  /** "1" a student, "0" a lead. */
  studyType: string
  /** "1" a served account, "2" a plain one; any other is a lead's. */
  serverType?: string
  /** The first payment, and the first visit. */
  payTime?: string
  joinTime?: string
}

export interface StudentOrder {
  orderNo: string
  /** "1" done, "0" cancelled. */
  status: string
  img: string
  shopName: string
  /** What was paid, the course's price, and the discount. */
  price?: string
  oldMoney?: string
  couponMoney?: string
  createTime: string
  /** When it was paid. */
  backTime?: string
}

/** Of `classProgress` lessons the student has begun `nowProgress` and finished `completion`; the rates are percent. */
export interface CourseProgress extends Figures<
  'classProgress' | 'nowProgress' | 'attendanceRate' | 'completion' | 'completionRate'
> {
  id: string
  img: string
  title: string
  code: string
}

export interface LessonRecord extends LessonEntry {
  img: string
  isCollect: string
  startTime: string
  teacherHead: string
  teacherName: string
  /** Percent watched. */
  ratio?: Figure
}

export interface LiveSessionRow {
  id: string
  img: string
  name: string
  /** "3" a live lesson. */
  type: string
  startTime: string
  endTime: string
}

export interface CourseTradeRow {
  id: string
  img: string
  title: string
  /** Its buyers, and what they have paid. */
  count: Figure
  money: Figure
}

/** One place on the time axis of a chart. */
export type ChartPoint<Name extends string> = { name: string } & Figures<Name>

/** Paying students and leads, their shares in percent, and yesterday's new and paying ones. */
export type StudentFigures = Figures<
  'payStudyNum' | 'freeNum' | 'pay' | 'free' | 'studyNum' | 'lastStudyNum' | 'lastPayStudyNum'
>

/** Of `num` coupons `userCount` have been claimed. */
export type CouponTotals = Pick<Coupon, 'name' | 'money'> & Figures<'num' | 'userCount' | 'isUse' | 'unUse'>

export interface CouponClaimant extends Face {
  userId: string
  userName: string
  tel: string
  /** "1" used at `updateTime`, "0" not used. */
  status: string
  createTime: string
  updateTime?: string
}

/** Days as "2026-03-05", both included. */
export interface DateRange {
  startDate: string
  endDate: string
}

type ById = { id: string }
type Within = { startTime: string; endTime: string }
type OfStudent = ById & { userId: string }

/** What a settled party sees of its business. `id` is the party's unless a comment says otherwise. */
export const managementCalls = {
  /** `endTime` is the month, "2026-03". */
  getPaymentByInstitution: get<ById & { shopName: string; endTime: string } & PageOf, unknown, InstitutionOrder>(
    '/home/getPaymentByInstitution',
  ),
  /** Answers the total beside the rows. */
  getInstitutionPayList: get<{ institutionId: string } & Within & PageOf, Figure, InstitutionPayment>(
    '/home/getInstitutionPayList',
  ),

  getWithdrawalInstitutionTotal: get<ById, WithdrawalTotals>('/home/getWithdrawalInstitutionTotal'),
  getInstitutionBank: get<ById, unknown, BankCard>('/home/getInstitutionBank'),
  withdrawalInstitution: post<{ institutionId: string; money: string; bankId: string }>('/home/withdrawalInstitution'),
  /** The times are months. */
  getWithdrawalInstitutionList: get<ById & Within, unknown, WithdrawalMonth>('/home/getWithdrawalInstitutionList'),
  /** By the withdrawal's id. */
  getWithdrawalInstitutionById: get<ById, InstitutionWithdrawal>('/home/getWithdrawalInstitutionById'),

  getInstitutionStudentList: get<ById & { studyType: string; name: string } & Within & PageOf, unknown, ManagedStudent>(
    '/home/getInstitutionStudentList',
  ),
  /** `payTime` is the latest payment. */
  getInstitutionStudentById: get<OfStudent, Figures<'payCount' | 'payMoney'> & { payTime?: string }>(
    '/home/getInstitutionStudentById',
  ),
  getInstitutionStudentPayList: get<OfStudent & PageOf, unknown, StudentOrder>('/home/getInstitutionStudentPayList'),
  getStudyByStudent: get<ById & { studentId: string } & PageOf, unknown, CourseProgress>('/home/getStudyByStudent'),
  getHistoryByStudent: get<{ classId: string; userId: string } & PageOf, unknown, LessonRecord>(
    '/home/getHistoryByStudent',
  ),

  getInstitutionTotalByData: get<ById, Figures<'today' | 'yesterday'>, ChartPoint<'today' | 'yesterday'>>(
    '/home/getInstitutionTotalByData',
  ),
  /** Of one course, or with an empty `classId` of all. */
  getInstitutionTotalByPay: get<
    ById & { classId: string } & Within,
    Figures<'money' | 'count' | 'todayMoney' | 'todayCount'>,
    ChartPoint<'money' | 'count'>
  >('/home/getInstitutionTotalByPay'),
  getInstitutionTotalByClass: get<ById & Within & PageOf, unknown, CourseTradeRow>('/home/getInstitutionTotalByClass'),
  getInstitutionTotalByStudent: get<ById & Within, StudentFigures>('/home/getInstitutionTotalByStudent'),
  /** Viewers and minutes. */
  getInstitutionTotalByLine: get<ById & Within, Figures<'peopleSum' | 'startDurationSum'>, LiveSessionRow>(
    '/home/getInstitutionTotalByLine',
  ),
  /** By the live lesson's id; `answer` counts the questions asked. */
  getInstitutionTotalByLineRecord: get<
    ById,
    Figures<'peopleSum' | 'startDurationSum' | 'likeCount' | 'answer'>,
    ChartPoint<'count'>
  >('/home/getInstitutionTotalByLineRecord'),

  /** `type` "1" for those being issued, "2" for the ended. */
  getCouponByInstitution: get<ById & { type: string } & PageOf, unknown, Omit<Coupon, 'createTime'>>(
    '/home/getCouponByInstitution',
  ),
  /** These two by the coupon's id. `type` is a claimant's `status`, or empty for all. */
  getCouponTotal: get<ById, CouponTotals>('/home/getCouponTotal'),
  getCouponUserList: get<ById & { type: string } & PageOf, unknown, CouponClaimant>('/home/getCouponUserList'),
}
