import { get, type PageOf } from './call'
import type { Course } from './course'
import type { FeedArgs, MenuEntry, Slide } from './home'
import { managementCalls, type HubFigures } from './management'
import type { Coupon } from './payment'
import { settlementCalls, type Settlement } from './settlement'
import type { TargetArgs } from './target'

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

/** Whoever runs it also gets its settlement and its figures. */
export type OwnInstitution = Institution & Settlement & HubFigures

interface InstitutionListArgs extends FeedArgs {
  areaId: string
  businessId: string
}

export interface InstitutionClass {
  id: string
  /** "1" a course, "2" a live lesson. */
  type: string
  channelId?: string
  name: string
  img: string
  subtitle: string
}

export interface InstitutionNews {
  id: string
  img: string
  title: string
  createTime: string
  /** "1": it stands at `link`, outside the app. */
  isLink: string
  link?: string
  /** HTML */
  content?: string
}

/** A tier, which has a `name`, or a course, which has a `title`; `couponMoney` is its price with the coupon. */
export interface CouponItem {
  img: string
  name?: string
  title?: string
  subtitle?: string
  money: string
  couponMoney: string
}

interface OfferedCoupon {
  coupon?: Omit<Coupon, 'createTime'>
  memberList?: CouponItem[]
  classList?: CouponItem[]
}

type OfInstitution = { institutionId: string }

/** Institutions: settlement, home pages, coupons, students, statistics, orders and withdrawals. */
export const institutionApi = {
  ...settlementCalls,
  ...managementCalls,

  getInstitutionList: get<InstitutionListArgs, unknown, Institution>('/home/getInstitutionList'),
  /** One institution by its id, or with `type` "1" or "2" the user's own of that kind with what the user may see. */
  getMyInstitution: get<{ type: string; id?: string }, OwnInstitution, { name: string }>('/home/getMyInstitution'),
  /** `type` "1" for the institution's home page, "2" for its question bank. */
  getInstitutionCarouselList: get<{ type: string; id: string; compulsory?: string }, unknown, Slide>(
    '/home/getInstitutionCarouselList',
  ),
  getInstitutionMenuList: get<{ id: string } & TargetArgs, unknown, MenuEntry>('/home/getInstitutionMenuList', {
    accompanies: true,
  }),
  /** Records the user's visit. */
  addinstitutionBrowse: get<OfInstitution>('/home/addInstitutionBrowse', { acts: true, unseen: true }),
  /** An empty `type` lists both kinds. */
  getInstitutionClassList: get<OfInstitution & { name: string; type: string } & PageOf, unknown, InstitutionClass>(
    '/home/getInstitutionClassList',
  ),
  getInstitutionNewsList: get<OfInstitution & { title: string } & PageOf, unknown, InstitutionNews>(
    '/home/getInstitutionNewsList',
  ),
  getOpenClassByChannel: get<{ id: string }, unknown, Course>('/home/getOpenClassByChannel'),
  /** A coupon as its share link shows it to anybody. */
  getCouponId: get<{ id: string }, OfferedCoupon>('/home/getCouponId'),
}
