import { get, post, upload } from './call'

/** The signed-in user. */
export interface UserRecord {
  id: string
  userId?: string
  name: string
  head: string
  memberImg?: string
  realName?: string
  sex?: string
  sexName?: string
  tel?: string
  schoolId?: string
  schoolName?: string
  tag?: string
  referralCode?: string
  openId?: string
  province?: string
  areaName?: string
  business?: string
  businessName?: string
  typeId?: string
  typeName?: string
  /** "1": a track of compulsory education, with grades in place of exam categories. */
  compulsory?: string
  /** Empty while the profile is not complete. */
  examYear?: string
  isMember?: string
  memberId?: string
  memberName?: string
  endTime?: string
  isTeacher?: string
  isInsider?: string
  /** Student proof: "0" none, "1" under review, "2" approved, "3" refused. */
  isAudit?: string
  auditImgList?: { id?: string; img: string }[]
  /** Settlement of a person and of an institution, with the codes of `isAudit`. */
  settledStatus?: string
  settledType?: string
  settledRole?: string
  role?: string
  sysUserId?: string
  supervisor?: string
  isShowTask?: string
  deptId?: string
  employeeId?: string
  employeeAuth?: string
  isDormitory?: string
  isDormitoryData?: string
  isNight?: string
  isPkBell?: string
  isJoinErrorDirPk?: string
  isJoinErrorDir?: string
  isJoinErrorDirExam?: string
  isRemoveErrorDir?: string
  isInvisible?: string
  isShowCollectUser?: string
  isShowCollect?: string
  isShowFan?: string
  isShowLike?: string
}

/** The phone, as every way of signing in describes it. */
export interface DeviceArgs {
  /** Brand, model and platform, URI-encoded. */
  device: string
  /** The whole system information as JSON text. */
  deviceInfo: string
}

/** Who a sign-in provider says that the user is. */
export interface ProviderUser {
  openId?: string
  unionId?: string
  appleId?: string
  nickName?: string
  avatarUrl?: string
}

export interface LoginResult {
  token: string
  id: string
  /** Empty while no phone is bound. */
  tel: string
  /** Empty while the profile is not complete. */
  examYear: string
  /** The institution that the account belongs to, empty for other accounts. */
  institutionId: string
}

/** Signing in, the user record and the student proof. */
export const accountCalls = {
  general: {
    getUser: get<object, UserRecord>('/home/getUser'),
    /** Only the fields being changed. The answer is the user's id, after binding a phone perhaps that of another account. */
    editUser: post<Partial<UserRecord> & { verifyCode?: string; cids?: string; referralUser?: string }, string>(
      '/home/editUser',
    ),
    login: post<ProviderUser & DeviceArgs, LoginResult>('/home/login'),
    telReg: post<{ tel: string; verifyCode: string } & DeviceArgs, LoginResult>('/home/telReg'),
    accountLog: post<{ account: string; password: string } & DeviceArgs, LoginResult>('/home/accountLog'),
    sendCode: get<{ tel: string }>('/home/sendCode', { acts: true }),
    /** Begins a student proof. The answer is its id, for the pictures that follow. */
    addUserAudit: post<object, string>('/home/addUserAudit'),
    addUserAuditImg: upload<{ id: string }>('/home/addUserAuditImg'),
  },
  user: {
    getUserInstitution: get<{ userId: string }, { isInstitution: string; id: string }>('/home/getUserInstitution'),
  },
}
