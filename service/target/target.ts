import type { UserRecord } from '@/common/api/account'
import type { DictItem } from '@/common/api/target'
import { provinces } from './places'
import { allCategories, grades, tracks, type Category } from './tracks'

const allSubjects = [...new Set(allCategories.flatMap((category) => category.subjects))]

export const rows = (names: string): DictItem[] => names.split(' ').map((name, index) => ({ id: `${index + 1}`, name }))

export const textbooks = rows('人教版 北师大版 苏教版 外研版 浙教版 沪教版')

const nameOf = (rows: { id: string; name: string }[], id = '') => rows.find((row) => row.id === id)?.name ?? ''

export const textbookName = (id?: string) => nameOf(textbooks, id)

/*
 * Each province has tracks of its own. The last digit of a track's id is its kind, and those before it are the
 * province's id, which the first province leaves out.
 */
export const kindOfTrack = (businessId = '') => businessId.slice(-1)

export const tracksOf = (areaId: string) =>
  tracks
    .filter(({ notIn }) => areaId && !notIn.includes(areaId))
    .map((track) => ({ ...track, id: areaId === provinces[0].id ? track.id : areaId + track.id }))

/** A track with its province; nothing for an id that names none. */
export function placeOfTrack(businessId: string) {
  const province = provinces.find(({ id }) => id === (businessId.slice(0, -1) || provinces[0].id))
  const track = province && tracksOf(province.id).find(({ id }) => id === businessId)
  return track && { areaId: province.id, areaName: province.name, businessId, businessName: track.name }
}

const trackOf = (businessId: string) => tracks.find(({ id }) => id === kindOfTrack(businessId))

/** The exam categories of a track. They depend on the province, but for the grades of compulsory education. */
export function categoriesOf(areaId: string, businessId: string): Category[] {
  const track = trackOf(businessId)
  return track && (areaId || track.compulsory === '1') ? track.categoriesOf(areaId) : []
}

export function subjectsOf(categoryId: string): DictItem[] {
  const category = allCategories.find(({ id }) => id === categoryId)
  return (category?.subjects ?? []).map((name, index) => ({
    // Categories share their subjects, but each grade has its own.
    id: grades.includes(category!) ? `${categoryId}${index + 1}` : `${allSubjects.indexOf(name) + 1}`,
    name,
  }))
}

export function schoolsOf(areaId: string, businessId: string): DictItem[] {
  const track = trackOf(businessId)
  const cities = provinces.find(({ id }) => id === areaId)?.cities ?? []
  return track
    ? cities.flatMap(track.schoolsOf).map((name, index) => ({ id: `${areaId}${track.id}${index}`, name }))
    : []
}

/** Puts the names beside the codes that the user has chosen. */
export function nameChoices(user: UserRecord): UserRecord {
  const { province = '', business = '' } = user
  user.sexName = { 1: '男', 2: '女' }[user.sex ?? ''] ?? ''
  user.areaName = nameOf(provinces, province)
  user.businessName = trackOf(business)?.name ?? ''
  user.typeName = nameOf(allCategories, user.typeId)
  user.compulsory = String(trackOf(business)?.compulsory ?? 0)
  if (user.schoolId !== '-1') user.schoolName = nameOf(schoolsOf(province, business), user.schoolId)
  return user
}
