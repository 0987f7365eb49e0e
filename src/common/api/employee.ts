import { get, type PageOf } from './call'

export interface FamilyMember {
  name?: string
  relationshipName?: string
  birthday?: string
  tel?: string
}

/** The picture of a performance record. */
export interface PerformanceImage {
  url?: string
  time?: string
}

/** The file of a member of staff. Its texts, dates among them, come ready to be shown. */
export interface EmployeeFile {
  id: string
  img?: string
  /** "1" man, "2" woman. */
  sex?: string
  name?: string
  /** The staff number. */
  code?: string
  deptName?: string
  postName?: string
  tel?: string
  /** The state of the employment, and its kind. */
  jobTypeName?: string
  employeeName?: string
  nickname?: string
  birthday?: string
  /** The number of the identity card. */
  card?: string
  joinDate?: string
  addr?: string
  hometown?: string
  maritalName?: string
  emergency?: string
  emergencyTel?: string
  bankCode?: string
  bank?: string
  probationStart?: string
  probationEnd?: string
  /** The confirmation after probation, as planned and as it came. */
  planTime?: string
  fullTime?: string
  rankName?: string
  academicName?: string
  school?: string
  major?: string
  graduationDate?: string
  firstContractStart?: string
  firstContractEnd?: string
  contractStart?: string
  contractEnd?: string
  contractTerm?: string
  /** How often the contract was renewed. */
  renew?: string
  familyList?: FamilyMember[]
  performanceImg?: PerformanceImage[]
  /** A promotion: from the first rank to the second. */
  rankList?: { name: string }[]
  rankContentList?: { name: string; content: string }[]
}

/** Staff files. */
export const employeeCalls = {
  user: {
    getEmployeeList: get<PageOf & { name: string; deptId: string }, unknown, EmployeeFile>('/home/getEmployeeList'),
    /** Found only where `success` is the boolean true. */
    getEmployeeById: get<{ id: string }, EmployeeFile>('/home/getEmployeeById'),
  },
}
