import { get, post } from './call'

/** System notices, and the likes and comments that a user has received. */
export const noticeCalls = {
  user: {
    myNewsTotal: get('/home/myNewsTotal'),
    noticeList: get('/home/noticeList'),
    getMyLikeList: get('/home/getMyLikeList'),
    getMyApplyList: get('/home/getMyApplyList'),
    readNotice: post('/home/readNotice'),
    readNews: post('/home/readNews'),
    deleteNotice: post('/home/deleteNotice'),
  },
}
