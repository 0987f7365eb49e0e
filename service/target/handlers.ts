import type { generalApi } from '@/common/api/general'
import type { DictItem } from '@/common/api/target'
import type { Handlers } from '../handlers'
import { world } from '../world'
import { provinces } from './places'
import { categoriesOf, placeOfTrack, rows, schoolsOf, subjectsOf, textbooks, tracksOf } from './target'

/** Dictionaries that don't depend on the learning target, by type. */
export const dictionaries: Record<string, DictItem[]> = {
  6: rows('综合类 理工类 师范类 财经类 医药类 农林类 政法类 语言类 艺术类 体育类 民族类'),
  8: rows('专升本 考研 高考 中小学同步 职业资格 公务员 教师资格 语言培训 艺术体育'),
  9: rows('系统班 基础班 强化班 冲刺班 刷题班 专题课 公开课'),
  22: textbooks,
}

function examYears(): DictItem[] {
  const year = new Date().getFullYear()
  return [0, 1, 2, 3].map((later) => ({ id: `${year + later}`, name: `${year + later}` }))
}

export const targetHandlers = {
  getAreaList: ({ institutionId }) => {
    const institution = world.institutions.find(({ id }) => id === institutionId)
    const areaIds = institution?.businessIds.map((id) => placeOfTrack(id)?.areaId)
    const served = provinces.filter(({ id }) => areaIds?.includes(id) ?? true)
    return { data: served.map(({ id, name }) => ({ id, name })) }
  },

  getBusiness: ({ areaId, institutionId }) => {
    const institution = world.institutions.find(({ id }) => id === institutionId)
    const offered = tracksOf(areaId).filter(({ id }) => !institution || institution.businessIds.includes(id))
    return { data: offered.map(({ id, name, compulsory }) => ({ id, name, compulsory: Number(compulsory) })) }
  },

  getDict: ({ type, isShow, areaId = '', businessId = '' }) => {
    if (type === '3') {
      const categories = categoriesOf(areaId, businessId)
      return {
        data: categories.map(({ id, name, score, scoreEnd }) =>
          isShow ? { id, name, score, scoreEnd } : { id, name },
        ),
      }
    }
    if (type === '4') return { data: schoolsOf(areaId, businessId) }
    if (type === '5') return { data: examYears() }
    return { data: dictionaries[type] ?? [] }
  },

  getSubjectByType: ({ id }) => ({ data: subjectsOf(id) }),
} satisfies Partial<Handlers<typeof generalApi>>
