/*
 * Serves staff files made up from the world's colleagues. The list gives short rows, a single file
 * adds details worked out from the number in the userId, so the same colleague gets the same file
 * each time. Nothing is stored here.
 */
import type { employeeCalls, EmployeeFile } from '@/common/api/employee'
import type { Handlers } from '../handlers'
import { nameOf } from '../people/names'
import { cover } from '../pictures/addresses'
import { flag, pageOf, refuse } from '../reply'
import { world } from '../world'
import { worksIn, type Colleague } from './school'

/**
 * Files have their own numbering: userId 8501 has file "1". A user's employeeId is compared with
 * this id, not with the userId.
 */
const fileIdOf = ({ userId }: Colleague) => String(Number(userId) - 8500)

function rowOf(colleague: Colleague): EmployeeFile {
  const { userId, userName, head, sex, deptName, postName, tel } = colleague
  return { id: fileIdOf(colleague), name: userName, code: `TV${userId}`, img: head, sex, deptName, postName, tel }
}

const schools = [
  ['福建师范大学', '教育学', '本科'],
  ['厦门大学', '应用数学', '硕士研究生'],
  ['福州大学', '工商管理', '本科'],
]

/** What those have who have been here for some years. */
const career = ({ userName, postName }: Colleague, number: number): Partial<EmployeeFile> => ({
  familyList: [
    { name: `${userName[0]}建华`, relationshipName: '父亲', birthday: '1963-04-18', tel: '13905910021' },
    { name: '陈秀兰', relationshipName: '母亲', birthday: '1965-11-02', tel: '13905910022' },
    { name: nameOf(number), relationshipName: '配偶', birthday: '1991-07-26', tel: '13905910023' },
  ],
  performanceImg: ['2024-03', '2024-06', '2024-09', '2024-12', '2025-03', '2025-06'].map((time, place) => ({
    time,
    url: cover(place % 2 ? 'medal-star' : 'chart-2', 200 + place * 22),
  })),
  rankList: [{ name: '助理' }, { name: postName }],
  rankContentList: [
    { name: '晋升理由', content: '连续四个季度绩效为 A。\n所带班级的上线率居校区第一。' },
    { name: '发展方向', content: '带教新伙伴，参与课程体系建设。' },
  ],
})

function fileOf(colleague: Colleague): EmployeeFile {
  const number = Number(colleague.userId)
  // Two of three successive numbers are senior; those divisible by 3 joined in 2024 and get no
  // career.
  const isSenior = number % 3 !== 0
  // The remainder is 1 or 2 here, so seniors joined in 2020 or 2021: 8501 leaves 2 and gives 2021.
  const year = isSenior ? 2019 + (number % 3) : 2024
  // Month 01 to 09 and day 10 to 19 keep the date valid and its digits in place. 8501 gives
  // 1993-06-11, aged 28 in the year of joining.
  const born = `${year - 28}-0${1 + (number % 9)}-1${number % 10}`
  const [school, major, academicName] = schools[number % schools.length]
  // A senior of 2021 has a first contract to mid-2024, then the current one from 2024 to 2029. For
  // the others both are the same three years. Spreading false at the end adds no fields.
  return {
    ...rowOf(colleague),
    jobTypeName: '正式',
    employeeName: '全职',
    nickname: ['青禾', '知秋', '远山', '白露'][number % 4],
    birthday: born,
    card: `350102${born.replaceAll('-', '')}****`,
    joinDate: `${year}-07-01`,
    addr: '福州市仓山区金山大道128号',
    hometown: '福建省南平市建阳区',
    maritalName: isSenior ? '已婚' : '未婚',
    emergency: '陈秀兰',
    emergencyTel: '13905910022',
    bankCode: `6200 **** **** ${number}`,
    bank: '榕城银行金山支行',
    probationStart: `${year}-07-01`,
    probationEnd: `${year}-09-30`,
    planTime: `${year}-10-01`,
    fullTime: `${year}-10-01`,
    rankName: isSenior ? 'P6' : 'P4',
    academicName,
    school,
    major,
    graduationDate: `${year - 4}-06-30`,
    firstContractStart: `${year}-07-01`,
    firstContractEnd: `${year + 3}-06-30`,
    contractStart: `${year + (isSenior ? 3 : 0)}-07-01`,
    contractEnd: `${year + (isSenior ? 8 : 3)}-06-30`,
    contractTerm: isSenior ? '5 年' : '3 年',
    renew: flag(isSenior),
    ...(isSenior && career(colleague, number)),
  }
}

export const employeeHandlers = {
  getEmployeeList: ({ page, limit, name, deptId }, { user }) => {
    if (user.employeeAuth !== '1') return refuse('没有查看员工档案的权限~')
    // An empty name is part of every name and so filters nothing.
    const found = world.colleagues.filter(worksIn(deptId)).filter(({ userName }) => userName.includes(name))
    return pageOf(found.map(rowOf), page, limit)
  },

  getEmployeeById: ({ id }, { user }) => {
    // Without the right, users can still open their own file. This comes before the search, so
    // others get the same refusal whether the id exists or not.
    if (user.employeeAuth !== '1' && user.employeeId !== id) return refuse('没有查看员工档案的权限~')
    const colleague = world.colleagues.find((one) => fileIdOf(one) === id)
    return colleague ? { success: true, obj: fileOf(colleague) } : { msg: '档案不存在~' }
  },
} satisfies Handlers<typeof employeeCalls.user>
