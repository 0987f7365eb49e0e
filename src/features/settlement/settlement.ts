import type { PartyType, ServedTracks, Settlement, SettlementFields } from '@/common/api/settlement'
import { isEmail, isMobileNumber } from '@/common/formats'

/** With `detail` the form edits that approved settlement, if `role` is "1"; without, it applies. */
export type SettlementQuery = { detail?: Settlement; role?: string }

/** One track of one region. */
export type Pair = ServedTracks

/** Who a person is. The files are the local paths of newly chosen photos, else empty. */
export interface Identity {
  authName: string
  code: string
  frontIDFile: string
  backIDFile: string
}

/** What the real-name page begins with. */
export interface IdentityDetail extends Pick<SettlementFields, 'authName' | 'code' | 'frontImg' | 'bakeImg'> {
  settledStatus?: string
  /** The application has been filed and lacks only pictures. */
  isFiled?: boolean
}

export interface Draft extends Required<SettlementFields>, Identity {
  headFile: string
  pairs: Pair[]
}

/** Who has never applied, or was rejected. */
export const mayApply = (status?: string): boolean => status === '0' || status === '3'

export function pairsOf(record: Settlement): Pair[] {
  const [areaIds, areaNames, businessIds, businessNames] = [
    record.areaId,
    record.areaName,
    record.businessId,
    record.businessName,
  ].map((list) => (list ? list.split(',') : []))
  return areaIds.map((areaId, place) => ({
    areaId,
    areaName: areaNames[place] ?? '',
    businessId: businessIds[place] ?? '',
    businessName: businessNames[place] ?? '',
  }))
}

export const draftOf = (record: Settlement = {}): Draft => ({
  name: record.name ?? '',
  introduce: record.introduce ?? '',
  contacts: record.contacts ?? '',
  tel: record.tel ?? '',
  email: record.email ?? '',
  authName: record.authName ?? '',
  code: record.code ?? '',
  img: record.img ?? '',
  frontImg: record.frontImg ?? '',
  bakeImg: record.bakeImg ?? '',
  headFile: '',
  frontIDFile: '',
  backIDFile: '',
  pairs: pairsOf(record),
})

/** What must hold, and what the user is told if it doesn't. */
type Check = [holds: unknown, fault: string]

const firstFault = (checks: Check[]): string | undefined => checks.find(([holds]) => !holds)?.[1]

/** In what a person and an institution differ. `state` is the field of the user record that tells how far it has come. */
export const kinds = {
  1: {
    title: '个人入驻',
    state: 'settledStatus',
    labels: { img: '头像', name: '名称', introduce: '个人介绍' },
    introduceHint: '一句话介绍下自己~',
    againText: '重新提交入驻申请',
    proofChecks: ({ frontIDFile, frontImg }: Draft): Check[] => [[frontIDFile || frontImg, '请完成实名认证']],
  },
  2: {
    title: '机构入驻',
    state: 'settledType',
    labels: { img: '机构图标', name: '机构名称', introduce: '机构介绍' },
    introduceHint: '一句话介绍下机构~',
    againText: '提交入驻申请',
    proofChecks: ({ authName, code, frontIDFile, frontImg }: Draft): Check[] => [
      [authName, '请输入公司名称'],
      [code, '请输入营业执照代码'],
      [/^[A-Z\d]{18}$/.test(code), '请输入正确的营业执照代码'],
      [frontIDFile || frontImg, '请上传营业执照'],
    ],
  },
} as const

/** What to tell the user about the first field that won't do; nothing when all do. */
export function settlementFault(type: PartyType, draft: Draft): string | undefined {
  const { labels, proofChecks } = kinds[type]
  return firstFault([
    [draft.headFile || draft.img, `请上传${labels.img}`],
    [draft.name, `请输入${labels.name}`],
    [draft.introduce, `请输入${labels.introduce}`],
    [draft.pairs.length, '请选择地区业务'],
    ...proofChecks(draft),
    [draft.contacts, '请输入联系人姓名'],
    [draft.tel, '请输入手机号'],
    [isMobileNumber(draft.tel), '请输入正确的手机号'],
    [draft.email, '请输入邮箱'],
    [isEmail(draft.email), '请输入正确格式的邮箱'],
  ])
}

export const identityFault = ({ authName, code }: Identity, front?: string, back?: string): string | undefined =>
  firstFault([
    [authName.trim(), '请输入真实姓名'],
    [code.trim(), '请输入身份证号码'],
    [/^(\d{15}|\d{17}[\dXx])$/.test(code), '请输入正确的身份证号码'],
    [front, '请上传身份证正面照片'],
    [back, '请上传身份证反面照片'],
  ])
