import { get, post, upload, type PageOf } from './call'

/** The counts below the user's name, as they are shown. */
export interface UserCounts {
  postCount: number
  /** The users followed. */
  postCollectCount: number
  fansCount: number
  studyTime: string
}

/** What waits for a teacher. */
export interface TeacherTodo {
  answerCount: number
  errorRecoveryCount: number
}

export interface ShippingAddress {
  id: string
  name: string
  tel: string
  /** Province, city and area, joined by blanks. */
  addr: string
  address: string
  isDefault: string
}

/** Where a prize is to go; empty until its winner has told. */
export interface Shipping {
  consignee: string
  phone: string
  addr: string
  address: string
}

/** A prize from the draw of a live lesson. */
export interface LotteryWin extends Partial<Shipping> {
  id: string
  prize: string
  prizeImg?: string
  subsectionName?: string
  channelId: string
  winnerCode: string
  createTime: string
}

/** A document that the user has downloaded or opened. */
export interface DownloadRecord {
  id: string
  name: string
  fileName: string
  url: string
  /** Where it came from. */
  typeName: string
  createTime: string
}

export const correctionStates = { waiting: '0', refused: '1', approved: '2', published: '3' }

/** A user's report of a fault in a question, with the reviewer's reply. */
export interface ErrorRecovery {
  id: string
  head: string
  userName: string
  subjectName: string
  createTime: string
  questId: string
  /** One of `correctionStates`. */
  status: string
  content: string
  imgList?: { url: string }[]
  /** Of Alipay. */
  account: string
  apply?: string
  applyImgList?: { url: string }[]
}

/** `name` is a keyword, `status` any number of states joined by ",". */
type CorrectionArgs = PageOf & { name: string; status: string }

/** The mine tab: profile, addresses, wins, suggestions, downloads and corrections. */
export const mineCalls = {
  user: {
    getUserHome: get<object, UserCounts>('/home/getUserHome'),
    getTeacherTodo: get<object, TeacherTodo>('/home/getTeacherTodo'),

    /** The animated pictures that members may wear. */
    getHeadList: get<object, unknown, { url: string }>('/home/getHeadList'),
    uploadHead: upload<object>('/home/uploadHead'),
    editOpenId: post<{ openId: string; unionId?: string }>('/home/editOpenId'),
    editPass: post<{ password: string }>('/home/resetPass'),

    getAddressList: get<object, unknown, ShippingAddress>('/home/getAddressList'),
    addAddress: post<Omit<ShippingAddress, 'id'>>('/home/addAddress'),
    editAddress: post<ShippingAddress>('/home/editAddress'),
    deleteAddress: post<{ id: string }>('/home/deleteAddress'),
    getSubsectionLotteryRecordList: get<PageOf & { businessId: string }, unknown, LotteryWin>(
      '/home/getSubsectionLotteryRecordList',
    ),
    editSubsectionLotteryRecord: post<Shipping & { id: string }>('/home/editSubsectionLotteryRecord'),

    /** The answer is the suggestion's id, for the pictures that follow. */
    addSuggestion: post<{ content: string }, string>('/home/addSuggestion'),
    addSuggestionImg: upload<{ id: string }>('/home/addSuggestionImg'),

    getUserDownList: get<PageOf & { name: string }, unknown, DownloadRecord>('/home/getUserDownList'),
    deleteUserDownList: post<{ id: string }>('/home/deleteUserDownList'),

    getErrorRecoveryList: get<CorrectionArgs, unknown, ErrorRecovery>('/home/getErrorRecoveryList'),
    getTeacherErrorRecoveryList: get<CorrectionArgs, unknown, ErrorRecovery>('/home/getTeacherErrorRecoveryList'),
    /** The answer is the id for the pictures of the reply. */
    auditErrorRecovery: post<{ id: string; apply: string; status: string }, string>('/home/auditErrorRecovery'),
    addTeacherErrorRecoveryImg: upload<{ id: string }>('/home/addTeacherErrorRecoveryImg'),
  },
}
