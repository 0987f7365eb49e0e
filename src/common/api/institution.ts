import { get, post, upload } from './call'
import type { Course } from './course'
import type { FeedArgs, Slide } from './home'

/** A person or an institution that teaches on the platform. */
export interface Institution {
  id: string
  /** Who runs it. */
  userId: string
  /** "1" a person, "2" an institution. */
  type: string
  img: string
  name: string
  introduce: string
}

interface InstitutionListArgs extends FeedArgs {
  areaId: string
  businessId: string
}

/** Institutions: settlement, home pages, coupons, students, statistics, orders and withdrawals. */
export const institutionApi = {
  getInstitutionList: get<InstitutionListArgs, unknown, Institution>('/home/getInstitutionList'),
  /** One institution by its id, or with `type` "1" or "2" the user's own of that kind. */
  getMyInstitution: get<{ type: string; id?: string }, Institution, { name: string }>('/home/getMyInstitution'),
  /** `type` "1" for the institution's home page, "2" for its question bank. */
  getInstitutionCarouselList: get<{ type: string; id: string; compulsory?: string }, unknown, Slide>(
    '/home/getInstitutionCarouselList',
  ),

  getSettled: get('/home/getSettled'),
  getInstitutionMenuList: get('/home/getInstitutionMenuList'),
  addinstitutionBrowse: get('/home/addInstitutionBrowse'),
  getInstitutionClassList: get('/home/getInstitutionClassList'),
  getInstitutionNewsList: get('/home/getInstitutionNewsList'),
  getOpenClassByChannel: get<{ id: string }, unknown, Course>('/home/getOpenClassByChannel'),
  getCouponByInstitution: get('/home/getCouponByInstitution'),
  getCouponTotal: get('/home/getCouponTotal'),
  getCouponUserList: get('/home/getCouponUserList'),
  getCouponId: get('/home/getCouponId'),
  getInstitutionStudentList: get('/home/getInstitutionStudentList'),
  getInstitutionStudentById: get('/home/getInstitutionStudentById'),
  getInstitutionStudentPayList: get('/home/getInstitutionStudentPayList'),
  getStudyByStudent: get('/home/getStudyByStudent'),
  getHistoryByStudent: get('/home/getHistoryByStudent'),
  getInstitutionTotalByData: get('/home/getInstitutionTotalByData'),
  getInstitutionTotalByPay: get('/home/getInstitutionTotalByPay'),
  getInstitutionTotalByClass: get('/home/getInstitutionTotalByClass'),
  getInstitutionTotalByStudent: get('/home/getInstitutionTotalByStudent'),
  getInstitutionTotalByLine: get('/home/getInstitutionTotalByLine'),
  getInstitutionTotalByLineRecord: get('/home/getInstitutionTotalByLineRecord'),
  getPaymentByInstitution: get('/home/getPaymentByInstitution'),
  getWithdrawalInstitutionTotal: get('/home/getWithdrawalInstitutionTotal'),
  getInstitutionBank: get('/home/getInstitutionBank'),
  getWithdrawalInstitutionList: get('/home/getWithdrawalInstitutionList'),
  getWithdrawalInstitutionById: get('/home/getWithdrawalInstitutionById'),
  getInstitutionPayList: get('/home/getInstitutionPayList'),

  addSettled: post('/home/addSettled'),
  editInstitution: post('/home/editInstitution'),
  withdrawalInstitution: post('/home/withdrawalInstitution'),

  addSettledImg: upload('/home/addSettledImg'),
  editInstitutionImg: upload('/home/editInstitutionImg'),
}
