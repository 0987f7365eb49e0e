import { get, post, upload } from './call'

/** The mine tab: profile, addresses, wins, suggestions and corrections. */
export const mineCalls = {
  user: {
    getHeadList: get('/home/getHeadList'),
    getUserHome: get('/home/getUserHome'),
    getTeacherTodo: get('/home/getTeacherTodo'),
    getErrorRecoveryList: get('/home/getErrorRecoveryList'),
    getTeacherErrorRecoveryList: get('/home/getTeacherErrorRecoveryList'),
    getAddressList: get('/home/getAddressList'),
    getSubsectionLotteryRecordList: get('/home/getSubsectionLotteryRecordList'),
    auditErrorRecovery: post('/home/auditErrorRecovery'),
    addSuggestion: post('/home/addSuggestion'),
    addAddress: post('/home/addAddress'),
    editAddress: post('/home/editAddress'),
    deleteAddress: post('/home/deleteAddress'),
    editOpenId: post('/home/editOpenId'),
    editSubsectionLotteryRecord: post('/home/editSubsectionLotteryRecord'),
    editPass: post('/home/resetPass'),
    uploadHead: upload('/home/uploadHead'),
    addTeacherErrorRecoveryImg: upload('/home/addTeacherErrorRecoveryImg'),
    addSuggestionImg: upload('/home/addSuggestionImg'),
  },
}
