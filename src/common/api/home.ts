import { get, post, type PageOf } from './call'
import type { TargetArgs } from './target'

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

/** What the home tab and its search show. */
export const homeCalls = {
  general: {
    getImgByArea: get<TargetArgs, string>('/home/getImgByArea'),
    /** `type` "1" for the home tab, "2" for the question bank. */
    getCarousel: get<{ type: string } & TargetArgs, unknown, Slide>('/home/getCarousel'),
    /** A picture to show once after signing in. */
    getLoginImg: get<object, { img: string }>('/home/getLoginImg'),
    removeLoginImg: post<object>('/home/removeLoginImg'),
    getShare: get<FeedArgs, unknown, Experience>('/home/getShare'),
    getShareByld: get<{ id: string }, Experience>('/home/getShareById'),
    getHotSearch: get<{ areaId: string; businessId: string }, { mySearch: string[]; hot: string[] }>(
      '/home/getHotSearch',
    ),
    removeSearch: get<object>('/home/removeSearch', { acts: true }),
    getAppMenuList: get<TargetArgs, unknown, MenuEntry>('/home/getAppMenuList'),
    getActiveList: get<object, unknown, Activity>('/home/getActive'),
    /** How far the user is with an activity: `status` "0" not joined, "1" bargaining, "2" won; `id` is the order. */
    checkActive: get<{ id: string }, { status: string; id: string }>('/home/checkActive'),
    addActiveOrder: post<{ activeId: string }, string>('/home/addActiveOrder'),
  },
}
