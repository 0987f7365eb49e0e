/*
 * Answers the requests of the home tab: slides, menu, activities, course and lesson search, shared
 * experiences and search words. Lists that can grow long are filtered in full first and then cut
 * by `pageOf`. Two things are kept per user in `world`: the recent searches, which the lesson
 * search writes and `getHotSearch` reads back, and whether the sign-in picture was dismissed.
 */
import type { generalApi } from '@/common/api/general'
import { lessonById, mayWatch } from '../course/access'
import { isListedBy } from '../course/catalogue'
import type { Handlers } from '../handlers'
import { flag, pageOf } from '../reply'
import { world } from '../world'
import { coursesOf, lessonsOf } from './courses'
import { experiences } from './experiences'
import { activitiesFor, hotWordsFor, loginImg, menu, slides } from './front'

/** From nothing to nothing is free; an upper bound below the lower one is none. */
function isPriceWithin(money: string, start = '', end = ''): boolean {
  if (!start && !end) return true
  const price = Number(money)
  // An empty end counts as 0, so 50 to nothing gives 0 < 50 and leaves the top open, as 100 to 50
  // does. From 0 to 0 keeps just the price 0.
  return price >= Number(start) && (price <= Number(end) || Number(end) < Number(start))
}

function remember(userId: string, word: string): void {
  const before = world.searches.get(userId) ?? []
  // A repeated word moves to the front instead of standing twice, and the eleventh word falls off
  // the end.
  world.searches.set(userId, [word, ...before.filter((other) => other !== word)].slice(0, 10))
}

export const homeHandlers = {
  getCarousel: ({ type }) => ({ data: type === '2' ? slides.bank : slides.home }),

  getAppMenuList: () => ({ data: menu }),

  getLoginImg: (_, { user }) => ({
    obj: { img: user.isMember === '1' && !world.withoutLoginImg.has(user.id) ? loginImg : '' },
  }),

  // `void` makes the handler return undefined instead of the set that `add` gives back.
  removeLoginImg: (_, { user }) => void world.withoutLoginImg.add(user.id),

  getActiveList: (_, { user }) => ({ data: activitiesFor(user.typeId || '101') }),

  // Filters left empty let all courses pass. `classType` may name several types: "1,4" keeps
  // courses of either.
  getOpenClass: ({ typeId = '', keyWord = '', classType, priceStart, priceEnd, institutionId, page, limit }) => {
    const found = coursesOf(typeId).filter(
      (course) =>
        course.title.includes(keyWord) &&
        isListedBy(institutionId, course.subject) &&
        (!classType || classType.split(',').includes(course.classType)) &&
        isPriceWithin(course.money, priceStart, priceEnd),
    )
    return pageOf(found, page, limit)
  },

  getSubsectionList: ({ typeId, keyWord = '', institutionId, page, limit }, { user }) => {
    // Further pages of the same search don't count as a new one, and without a user id there is
    // nobody to remember the word for.
    if (keyWord && user.id && page === '1') remember(user.id, keyWord)
    const found = lessonsOf(typeId).filter(
      ({ name, remark }) => (name + remark).includes(keyWord) && isListedBy(institutionId, name.split('：')[0]),
    )
    // `isMember` tells whether this user may watch this lesson, not whether the user is a member.
    return pageOf(
      found.map((lesson) => ({ ...lesson, isMember: flag(mayWatch(user, lessonById(lesson.id)!)) })),
      page,
      limit,
    )
  },

  // `reader` is the beginning of a category id: "1" fits category "101". An experience without a
  // reader, or a request without a category, fits everything.
  getShare: ({ typeId, keyWord = '', page, limit }) =>
    pageOf(
      experiences.filter(
        ({ reader, title }) => (!typeId || !reader || typeId.startsWith(reader)) && title.includes(keyWord),
      ),
      page,
      limit,
    ),

  getShareByld: ({ id }) => ({ obj: experiences.find((experience) => experience.id === id) }),

  getHotSearch: ({ areaId, businessId }, { user }) => ({
    obj: { mySearch: world.searches.get(user.id) ?? [], hot: hotWordsFor(areaId, businessId) },
  }),

  removeSearch: (_, { user }) => void world.searches.delete(user.id),
} satisfies Partial<Handlers<typeof generalApi>>
