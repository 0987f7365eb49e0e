/*
 * Builds the users, password accounts and empty sign-in maps for a new world. `makeUser` lays what
 * is particular to a user over a set of defaults, and registration uses the same function, so
 * seeded and newly registered users get the same fields. `accountSeeds` builds its records anew on
 * each call, because the handlers change them in place.
 */
import type { UserRecord } from '@/common/api/account'
import { tutorId } from '../chat/records'
import { settlers } from '../institution/people'
import { classmates } from '../people/classmates'
import { avatar, cover } from '../pictures/addresses'
import { numberOf } from '../random'
import { nameChoices } from '../target/target'
import { dateIn, timeText } from '../time'

/** The ways into an account, besides its phone number and the WeChat account in its user record. */
interface Account {
  userId: string
  name?: string
  password?: string
  appleId?: string
}

/**
 * Flags are the strings "0" and "1", and both are truthy: compare them, never test them bare.
 */
const plainUser = {
  sex: '',
  memberImg: '',
  realName: '',
  tel: '',
  openId: '',
  province: '',
  business: '',
  typeId: '',
  schoolId: '',
  examYear: '',
  tag: '',
  isMember: '0',
  memberId: '',
  memberName: '',
  endTime: '',
  isTeacher: '0',
  isInsider: '0',
  isAudit: '0',
  settledStatus: '0',
  settledType: '0',
  settledRole: '0',
  role: '0',
  sysUserId: '',
  supervisor: '0',
  isShowTask: '0',
  deptId: '',
  employeeId: '',
  employeeAuth: '0',
  isDormitory: '0',
  isDormitoryData: '0',
  isNight: '0',
  isPkBell: '1',
  isJoinErrorDirPk: '1',
  isJoinErrorDir: '1',
  isJoinErrorDirExam: '1',
  isRemoveErrorDir: '0',
  isInvisible: '0',
  isShowCollectUser: '1',
  isShowCollect: '1',
  isShowFan: '1',
  isShowLike: '1',
} satisfies Partial<UserRecord>

/** A whole user record from what is particular to the user. */
export function makeUser(user: Partial<UserRecord> & { id: string }): UserRecord {
  // `user` comes last and wins over the defaults, even with a key that is present but undefined.
  // That is why `login` adds `name` and `head` only when it received them. A user with nothing but
  // the id `20461234` is called 同学1234.
  const record = {
    ...plainUser,
    name: `同学${user.id.slice(-4)}`,
    head: avatar(user.id),
    referralCode: numberOf(user.id).toString(36).toUpperCase(),
    auditImgList: [],
    ...user,
  }
  // Adds the names that belong to the codes, such as 河南省 for province 41.
  return nameChoices(record)
}

/**
 * `examYear` is the year after the current one, worked out once when the module loads.
 */
const profile = {
  province: '41',
  business: '1',
  typeId: '101',
  schoolId: '4110',
  examYear: `${Number(timeText().slice(0, 4)) + 1}`,
}
const staff = { ...profile, schoolId: '', deptId: '31' }

/**
 * The order counts, as `accountSeeds` numbers the phones by it: `student` must stay first to keep
 * 13800000001, which the account tests use. `newcomer` leaves out the profile, so its province,
 * subject and school stay empty.
 */
const users = (): (Partial<UserRecord> & { id: string })[] => [
  {
    ...profile,
    id: 'student',
    name: '林小满',
    realName: '林晓曼',
    sex: '2',
    head: avatar('rabbit'),
    tag: '早起打卡,高数困难户',
  },
  {
    ...profile,
    id: 'friend',
    name: '陈一鸣',
    realName: '陈一鸣',
    sex: '1',
    head: avatar('fox'),
    tag: '英语课代表',
    isAudit: '2',
    auditImgList: [{ id: '61', img: cover('user-id') }],
  },
  {
    ...profile,
    id: 'member',
    name: '周知夏',
    realName: '周知夏',
    sex: '2',
    head: avatar('panda'),
    isMember: '1',
    memberId: '3',
    memberName: '年度会员',
    endTime: dateIn(286),
  },
  {
    ...profile,
    id: 'teacher',
    name: '苏老师',
    realName: '苏明远',
    sex: '1',
    head: avatar('owl'),
    isTeacher: '1',
    isInsider: '1',
  },
  { id: 'newcomer', name: '新同学', head: avatar('chick') },
  {
    ...profile,
    id: 'institution',
    name: '启明升学教育',
    realName: '许启明',
    schoolId: '',
    sex: '1',
    head: avatar('lion'),
    settledType: '2',
    settledRole: '1',
  },
  {
    ...staff,
    id: 'staff',
    name: '何小北',
    realName: '何小北',
    sex: '1',
    head: avatar('dog'),
    sysUserId: '9007',
    employeeId: '507',
  },
  {
    ...staff,
    id: 'supervisor',
    name: '郑主任',
    realName: '郑雅文',
    sex: '2',
    head: avatar('cat'),
    sysUserId: '9008',
    employeeId: '508',
    employeeAuth: '1',
    supervisor: '1',
    isShowTask: '1',
  },
  {
    ...staff,
    id: 'inspector',
    name: '宿管梁老师',
    realName: '梁国栋',
    sex: '1',
    head: avatar('bear'),
    sysUserId: '9009',
    employeeId: '509',
    isDormitory: '1',
    isDormitoryData: '1',
  },
]

/**
 * Has a user record, as it sits in private chats like a person, but gets no entry in `accounts`,
 * so nobody signs in as it by password.
 */
const tutor = { id: tutorId, name: 'AI 学伴小智', head: avatar('unicorn') }

export function accountSeeds() {
  // Ten digits and the place make a phone of eleven, which is what `sendCode` accepts. That holds
  // for nine users; a tenth would get twelve digits.
  const records = users().map((user, index) => makeUser({ ...user, tel: `1380000000${index + 1}` }))
  return {
    users: [
      ...records,
      ...[...classmates, ...settlers].map((user) => makeUser({ ...profile, ...user })),
      makeUser(tutor),
    ],
    accounts: [...records, ...settlers].map(({ id }): Account => ({ userId: id, name: id, password: 'zembrit' })),
    /** The user of each sign-in that hasn't ended, by token. */
    signIns: new Map<string, string>(),
    /** The user of each student proof, by its id. */
    proofs: new Map<string, string>(),
  }
}
