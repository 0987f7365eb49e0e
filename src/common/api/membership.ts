import { get, post, upload } from './call'

/** Membership, member cards and invitations. */
export const membershipCalls = {
  general: {
    getInviteTotal: get('/home/getInviteTotal'),
    getMyMemberCarList: get('/home/getMyMemberCarList'),
    useMemberCar: post('/home/useMemberCar'),
  },
  user: {
    getMemberList: get('/home/getMemberList'),
    getUserGrabMember: get('/home/getUserGrabMember'),
    addUserGrabMember: upload('/home/addUserGrabMember'),
    getCodeImg: get('/home/getCodeImg'),
    getInviteList: get('/home/getInviteList'),
  },
}
