/*
 * Joins the handlers of all institution matters into one object and adds those for finding an
 * institution and showing its pages. Visitors get the public part of an institution, while its
 * owner, asking by type, also gets papers, figures and permissions. The visits recorded here feed
 * those figures: `peopleOf` turns them into leads, and `hubFiguresOf` counts them.
 */
import type { institutionApi } from '@/common/api/institution'
import type { userApi } from '@/common/api/user'
import { coursesSoldBy } from '../course/catalogue'
import type { Handlers } from '../handlers'
import { flag, pageOf } from '../reply'
import { placeOfTrack } from '../target/target'
import { timeText } from '../time'
import { world } from '../world'
import { hubFiguresOf } from './books'
import { couponHandlers } from './coupons'
import { menuOf, newsOf, slides } from './front'
import { moneyControls, moneyHandlers } from './money'
import { partyById, publicOf } from './parties'
import { servedTracksOf, settlingControls, settlingHandlers } from './settling'
import { holderOf, statisticsHandlers } from './statistics'
import { studentHandlers } from './students'

/**
 * Later keys win, so a handler written below would silently replace one of the same name from
 * these spreads.
 */
export const institutionHandlers = {
  ...settlingHandlers,
  ...moneyHandlers,
  ...studentHandlers,
  ...statisticsHandlers,
  ...couponHandlers,

  getUserInstitution: ({ userId }) => {
    // Takes the user's first institution, whatever its type.
    const institution = world.institutions.find((one) => one.userId === userId)
    return { obj: { isInstitution: flag(institution), id: institution?.id ?? '' } }
  },

  getInstitutionList: ({ areaId, businessId, keyWord = '', page, limit }) => {
    // A track in the request decides alone, and the area counts only without one. With neither,
    // any track fits, but an institution that serves no tracks is still left out by `some`.
    const isAskedFor = (id: string) => (businessId ? id === businessId : !areaId || placeOfTrack(id)?.areaId === areaId)
    const found = world.institutions.filter(
      ({ businessIds, name, introduce }) => businessIds.some(isAskedFor) && (name + introduce).includes(keyWord),
    )
    return pageOf(found.map(publicOf), page, limit)
  },

  getMyInstitution: ({ type, id }, { user }) => {
    // With a `type` users ask for their own institution of that type; without one, for any
    // institution by its id.
    const party = type ? world.institutions.find((one) => one.userId === user.id && one.type === type) : partyById(id)
    // Beyond this line the answer is for the owner. A request by id ends here with the public
    // part, or with an undefined `obj` if nothing was found.
    if (!party || !type) return { obj: party && publicOf(party) }
    // Takes three fields out of `papers`: the permissions travel separately in `data`, and the raw
    // banks and track ids aren't sent.
    const { permissions, banks, businessIds, ...papers } = party
    return {
      obj: { ...papers, ...servedTracksOf(party), ...hubFiguresOf(party.id) },
      data: permissions.map((name) => ({ name })),
    }
  },

  getInstitutionCarouselList: ({ type }) => ({ data: type === '2' ? slides.bank : slides.home }),

  getInstitutionMenuList: ({ id, compulsory }) => ({ data: menuOf(id, compulsory) }),

  addinstitutionBrowse: ({ institutionId }, { user }) => {
    const party = partyById(institutionId)
    // Owners and visitors without an id are skipped, or they would turn up among the leads.
    // Repeated visits are all stored; `peopleOf` merges them by user.
    if (party && user.id && party.userId !== user.id)
      world.visits.push({ institutionId, userId: user.id, time: timeText() })
  },

  getInstitutionClassList: ({ institutionId, name, type, page, limit }) => {
    // The row's `type` is not the lesson's own: a scheduled lesson of type "3" is sent as "2", a
    // course as "1". Lessons come before courses.
    const rows = [
      ...world.scheduled
        .filter((lesson) => lesson.type === '3' && holderOf(lesson) === institutionId)
        .map(({ id, channelId, name, img, remark }) => ({ id, type: '2', channelId, name, img, subtitle: remark })),
      ...coursesSoldBy(institutionId).map(({ id, title, img, subtitle }) => ({
        id,
        type: '1',
        name: title,
        img,
        subtitle,
      })),
    ]
    return pageOf(
      rows.filter((row) => (!type || row.type === type) && row.name.includes(name)),
      page,
      limit,
    )
  },

  getInstitutionNewsList: ({ institutionId, title, page, limit }) => {
    const party = partyById(institutionId)
    // An unknown institution gives an empty page, not a refusal.
    return pageOf(party ? newsOf(party).filter((item) => item.title.includes(title)) : [], page, limit)
  },
} satisfies Partial<Handlers<typeof userApi> & Handlers<typeof institutionApi>>

/**
 * Merged like the handlers, so on a shared name the one from `moneyControls` would win.
 */
export const institutionControls = { ...settlingControls, ...moneyControls }
