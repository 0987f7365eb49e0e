import { get, post } from './call'

/** Whoever owns a bargain or a group, or has joined one. */
export interface Participant {
  userId: string
  head: string
  userName: string
  isMember?: string
}

/** What the bargains for a course and for a member card have in common. */
export interface Bargain extends Participant {
  bargainingTitle?: string
  imgUrl: string
  /** The progress in percent. */
  rand?: string
  endTime?: string
  /** "1": completed. */
  isWithdrawal?: string
}

/** A bargain for a course. */
export interface BargainingOrder extends Bargain {
  bargainingName: string
  subjectName: string
  /** The price at the end; below zero it is cash for the owner. */
  bargainingMoneyEnd: string
  /** Cut so far. */
  bargainingMoney: string
  /** Still to cut. */
  last: string
}

/** A bargain for a member card. */
export interface ActiveOrder extends Bargain {
  memberName: string
  activeId: string
}

export interface Cut extends Participant {
  createTime: string
  /** Only of a course's bargain. */
  price?: string
}

/** A group that buys a course together; the participant is its leader. */
export interface GroupBuy extends Participant {
  /** How many people it needs. */
  num?: number
  endTime?: string
  /** "1": the user is a member. */
  isJoin: string
  classId: string
  className: string
  subtitle: string
  teacherName: string
  img: string
  /** The course's full price, and its price in this group. */
  money: string
  price: string
}

/** Bargains and group buys. */
export const promotionCalls = {
  general: {
    /** Answers the new order's id. */
    addBargainingOrder: post<{ bargainingId: string }, string>('/home/addBargainingOrder'),
    getBargainingOrder: get<{ id: string }, BargainingOrder, Cut>('/home/getBargainingOrder'),
    /** Answers the amount that the user has cut. */
    joinBargainingOrder: post<{ id: string }, string>('/home/joinBargainingOrder'),
    getActiveOrder: get<{ id: string }, ActiveOrder, Cut>('/home/getActiveOrder'),
    joinActiveOrder: post<{ id: string }>('/home/joinActiveOrder'),
    getGroupOrder: get<{ id: string }, GroupBuy, Participant>('/home/getGroupById'),
  },
}
