import type { institutionApi } from '@/common/api/institution'
import type { userApi } from '@/common/api/user'
import type { Handlers } from '../handlers'
import { banner } from '../pictures/addresses'
import { pageOf } from '../reply'
import { world } from '../world'

const slides = {
  1: [
    banner('graduation-cap', 217, { title: '2026 全程班开课', note: '小班面授与直播同步', button: '立即了解' }),
    banner('trophy', 28, { title: '去年录取率 86%', note: '听听学长学姐怎么说' }),
  ],
  2: [
    banner('bullseye', 245, { title: '名师精选题库', note: '按考点刷，按错题补' }),
    banner('alarm-clock', 160, { title: '每晚八点小测', note: '二十分钟，查漏补缺' }),
  ],
}

export const institutionHandlers = {
  getUserInstitution: ({ userId }) => {
    const institution = world.institutions.find((one) => one.userId === userId)
    return { obj: { isInstitution: institution ? '1' : '0', id: institution?.id ?? '' } }
  },

  getInstitutionList: ({ areaId, businessId, keyWord = '', page, limit }) => {
    const found = world.institutions.filter(
      ({ areaIds, businessIds, name, introduce }) =>
        (!areaId || areaIds.includes(areaId)) &&
        (!businessId || businessIds.includes(businessId)) &&
        (name + introduce).includes(keyWord),
    )
    return pageOf(found, page, limit)
  },

  getMyInstitution: ({ type, id }, { user }) => ({
    obj: world.institutions.find((one) => (type ? one.userId === user.id && one.type === type : one.id === id)),
  }),

  getInstitutionCarouselList: ({ type }) => ({
    data: (type === '2' ? slides[2] : slides[1]).map((url) => ({ url, content: '' })),
  }),
} satisfies Partial<Handlers<typeof userApi> & Handlers<typeof institutionApi>>
