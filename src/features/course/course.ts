import type { Lesson, LessonEntry } from '@/common/api/course'
import { generalApi } from '@/common/api/general'
import { showToast } from '@/common/common'
import { openPage } from '@/framework'

export const isFree = (money: string | undefined): boolean => !Number(money)

export const priceText = (money: string | undefined): string => (isFree(money) ? '免费' : `￥${money}`)

/** Opens a lesson in the way of its kind. Whether the user may watch it is the caller's to ask. */
export function openByKind({ id, type, name, link, channelId }: LessonEntry): void {
  if (type === '1') openPage('pages/home/course/singlePoint/singlePoint', { subsectionId: id })
  else if (type === '2' && link) openPage('pages/common/webView/index', { detail: { src: link } })
  else if (type === '3') openPage('pages/home/liveRoom/liveRoom', { channel: channelId ?? '', navTitle: name })
}

/** Opens a lesson of a list and counts that, unless the user has yet to buy its course. */
export function openLesson(lesson: Lesson): void {
  if (lesson.isMember === '0') return showToast('此课时需要购买相应课程后观看~')
  if (lesson.id) void generalApi.addOpenClassPlayCount({ id: lesson.id })
  openByKind(lesson)
}
