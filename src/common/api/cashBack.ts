import { get, post, upload } from './call'

/** Claims for cash back. */
export const cashBackCalls = {
  user: {
    getWithdrawalList: get('/home/getWithdrawalList'),
    getWithdrawalTotal: get('/home/getWithdrawalTotal'),
    getWithdrawalImg: get('/home/getWithdrawalImg'),
    addWithdrawal: post('/home/addWithdrawal'),
    addWithdrawalImg: upload('/home/addWithdrawalImg'),
    editWith: get('/home/editWith'),
  },
}
