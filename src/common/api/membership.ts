import { get, post, upload, type PageOf } from './call'
import type { Person } from './people'

/** A length of membership that is for sale, and what it allows. */
export interface MemberTier {
  id: string
  name: string
  /** What `month` counts: "1" weeks, "2" months. */
  type: string
  month?: number
  money: string
  /** The price of a day. */
  day?: string
  /** Questions that may be exported a day, and exports a day. */
  questNum: string
  downCount: string
  aiQuest: string
  aiImg: string
  /** The product's id in the App Store. */
  vipMark: string
}

/** Membership time that a user holds in reserve. */
export interface MemberCard {
  id: string
  memberName: string
  /** How it was got: "1" invitations, "2" the claim, anything else a bargain. */
  type: string
  month: number
  /** What `month` counts: "1" weeks, anything else months. */
  memberType: string
  createTime: string
  /** "0" not yet used, "1" used at `updateTime`. */
  status: string
  updateTime?: string
}

/** A user's claim to a card for having shared the poster. */
export interface GrabMemberClaim {
  /** "0" none yet, "1" in review, "2" passed, "3" refused. */
  status: string
  img: string
  remark: string
}

export interface Invitee extends Person {
  createTime: string
  /** "1": the inviter follows this user. */
  isCollect: string
}

/** The pictures of `getCodeImg`. */
export const codeImgTypes = { weChatGroup: '1', officialAccount: '2', shortVideos: '3', benefits: '4', poster: '9' }

/** Membership, member cards and invitations. */
export const membershipCalls = {
  general: {
    getInviteTotal: get<object, { inviteSum: number; carCount: number }>('/home/getInviteTotal'),
    getMyMemberCarList: get<PageOf, unknown, MemberCard>('/home/getMyMemberCarList'),
    useMemberCar: post<{ id: string }>('/home/useMemberCar'),
  },
  user: {
    getMemberList: get<object, unknown, MemberTier>('/home/getMemberList'),
    getUserGrabMember: get<object, GrabMemberClaim>('/home/getUserGrabMember'),
    addUserGrabMember: upload<object>('/home/addUserGrabMember'),
    getCodeImg: get<{ type: string }, string>('/home/getCodeImg'),
    getInviteList: get<PageOf, unknown, Invitee>('/home/getInviteList'),
  },
}
