import { get, post } from './call'

/** Users' homes, follows, labels and medals. */
export const peopleCalls = {
  user: {
    getUserPostHome: get('/home/getUserPostHome'),
    getMyCollectUserList: get('/home/getMyCollectUserList'),
    getMyFanList: get('/home/getMyFanList'),
    getMyMedalList: get('/home/getMyMedalList'),
    getAllMedalList: get('/home/getMedalList'),
    getMedalById: get('/home/getMedalById'),
    editTag: post('/home/editTag'),
  },
}
