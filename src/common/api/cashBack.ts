import { get, post, upload } from './call'

/** Claims for cash back. */
export const cashBackCalls = {
  user: {
    getWithdrawalList: get('/home/getWithdrawalList'),
    getWithdrawalTotal: get('/home/getWithdrawalTotal'),
    getWithdrawalImg: get('/home/getWithdrawalImg'),
    /** Claims the reward of a bargain order. The answer is the claim's id, for the screenshots that follow. */
    addWithdrawal: post<{ id: string }, string>('/home/addWithdrawal'),
    addWithdrawalImg: upload<{ id: string }>('/home/addWithdrawalImg'),
    editWith: get('/home/editWith'),
  },
}
