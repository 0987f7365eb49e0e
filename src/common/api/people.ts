import { get, post, type PageOf } from './call'

/** A user as lists show one. */
export interface Person {
  id: string
  name: string
  head: string
  memberImg?: string
  isMember?: string
}

/** A row of a list of follows or fans. */
export interface FollowRow extends Person {
  /** "1": the viewer follows this user. */
  isCollect: string
}

/** A user's home in the community. */
export interface UserHome extends FollowRow {
  /** The cover picture. */
  backImg?: string
  /** "1" male, "2" female. */
  sex?: string
  schoolName?: string
  /** Personal labels, joined by ",". */
  tag?: string
  /** How many users this one follows. */
  postCollectCount?: number
  fansCount?: number
  /** Likes and collects that the user's posts have received. */
  likeCount?: number
  /** "1": the viewer has blocked this user. */
  isBlack: string
  /** What others may see: collected posts, liked posts, follows and fans. */
  isShowCollect?: string
  isShowLike?: string
  isShowCollectUser?: string
  isShowFan?: string
  /** Of one who has settled: "1" a person, "2" an institution. */
  institutionType?: string
}

/** How many posts the user has published, collected and liked. */
export interface PostCounters {
  postCount?: number
  collectCount?: number
  likeCount?: number
}

/** A medal as it stands for one user. */
export interface Medal {
  id: string
  name: string
  img: string
  bigImg: string
  content: string
  /** "1": the user has lit it. */
  hasBuy: string
  hasDate?: string
  /** How many users have lit it. */
  count?: number
}

export interface MedalSummary {
  /** Of lit medals. */
  count?: number
  /** The percentage of users who have fewer. */
  exceed?: number
}

/** Whose follows or fans are listed, and a part of the names looked for. */
export type FollowArgs = PageOf & { id: string; name: string }

/** Users' homes, follows, labels and medals. */
export const peopleCalls = {
  user: {
    getUserPostHome: get<object, PostCounters>('/home/getUserPostHome'),
    getMyCollectUserList: get<FollowArgs, unknown, FollowRow>('/home/getMyCollectUserList'),
    getMyFanList: get<FollowArgs, unknown, FollowRow>('/home/getMyFanList'),
    getMyMedalList: get<{ userId: string }, unknown, Medal>('/home/getMyMedalList'),
    /** `type`: empty for all, "1" study room, "2" English challenge, "3" battles, "4" community. */
    getAllMedalList: get<{ type: string; userId: string }, MedalSummary, Medal>('/home/getMedalList'),
    getMedalById: get<{ id: string; userId: string }, Medal>('/home/getMedalById'),
    editTag: post<{ tag: string }>('/home/editTag'),
  },
}
