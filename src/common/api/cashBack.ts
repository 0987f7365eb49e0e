import { get, post, upload, type PageOf } from './call'

/** The reward of a completed bargain, asked for as money. */
export interface CashBackClaim {
  id: string
  /** What it is for; `type` "1" is a bargain. */
  relationName: string
  type: string
  money: string
  /** "0" under review, "1" approved, "2" rejected for the reason `remark`. */
  status: string
  remark?: string
  createTime: string
  auditTime?: string
}

export interface Screenshot {
  id: string
  img: string
}

/** Claims for cash back. */
export const cashBackCalls = {
  user: {
    /** `status` may name several, joined by ",". */
    getWithdrawalList: get<{ status: string } & PageOf, unknown, CashBackClaim>('/home/getWithdrawalList'),
    /** `success` is the sum paid out so far. */
    getWithdrawalTotal: get<object, { success: string }>('/home/getWithdrawalTotal'),
    getWithdrawalImg: get<{ id: string }, unknown, Screenshot>('/home/getWithdrawalImg'),
    /** Claims the reward of a bargain order. The answer is the claim's id, for the screenshots that follow. */
    addWithdrawal: post<{ id: string }, string>('/home/addWithdrawal'),
    addWithdrawalImg: upload<{ id: string }>('/home/addWithdrawalImg'),
    /** Sends a rejected claim again, without the screenshots whose ids are joined in `ids`. */
    editWith: get<{ id: string; ids: string }>('/home/editWith', { acts: true }),
  },
}
