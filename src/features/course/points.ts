import type { CoursePoint } from '@/common/api/course'
import { generalApi } from '@/common/api/general'
import { showToast } from '@/common/common'
import { toLoginAgain } from '@/common/signIn'
import { store } from '@/common/store'
import { modal } from '@/framework'
import { openByKind } from './course'

/* What a tap on a lesson of a course's tree does. */

/** For a guest who wants to watch: the sign-in leads back to this page. */
export async function askToSignIn(showCancel = true): Promise<void> {
  const { confirm } = await modal({ content: '登录状态已过期，请重新登录~', cancelText: '再看看', showCancel })
  if (confirm) toLoginAgain()
}

/** False when the user has been told why not. */
export function isSignedIn(): boolean {
  if (!store.get('userId')) void askToSignIn()
  return !!store.get('userId')
}

/** As `isSignedIn`. */
export function mayWatch({ isMember }: CoursePoint, isSign: string): boolean {
  if (!isSignedIn()) return false
  const isLocked = isSign === '0' && isMember === '0'
  if (isLocked) showToast('请先点击【立即购买】即可观看~')
  return !isLocked
}

/**
 * Starts a lesson at once and counts its play; where a video plays is the caller's affair. Gives whether
 * the service has counted it.
 */
export async function startPoint(point: CoursePoint, playVideo: () => void): Promise<boolean> {
  const { id, subType = '' } = point
  if (!['1', '2', '3'].includes(subType)) return false
  const counting = id && generalApi.addOpenClassPlayCount({ id })
  if (subType === '1') playVideo()
  else openByKind({ ...point, type: subType })
  return !!(await counting)
}
