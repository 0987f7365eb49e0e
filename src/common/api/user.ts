import { accountCalls } from './account'
import { basicsCalls } from './basics'
import { cashBackCalls } from './cashBack'
import { courseCalls } from './course'
import { employeeCalls } from './employee'
import { generalApi } from './general'
import { inquiryCalls } from './inquiry'
import { liveCalls } from './live'
import { materialsCalls } from './materials'
import { membershipCalls } from './membership'
import { mineCalls } from './mine'
import { noticeCalls } from './notice'
import { paymentCalls } from './payment'
import { peopleCalls } from './people'

/** The user's own affairs: settings, membership and payments, notices, orders, downloads, addresses, medals, lessons. */
export const userApi = {
  getUser: generalApi.getUser,
  editUser: generalApi.editUser,
  getDict: generalApi.getDict,
  getTel: generalApi.getTel,
  addUserAudit: generalApi.addUserAudit,
  addUserAuditImg: generalApi.addUserAuditImg,
  ...accountCalls.user,
  ...basicsCalls.user,
  ...cashBackCalls.user,
  ...courseCalls.user,
  ...employeeCalls.user,
  ...inquiryCalls.user,
  ...liveCalls.user,
  ...materialsCalls.user,
  ...membershipCalls.user,
  ...mineCalls.user,
  ...noticeCalls.user,
  ...paymentCalls.user,
  ...peopleCalls.user,
}
