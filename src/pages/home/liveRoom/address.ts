import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import type { LiveAccess } from '@/common/api/live'

/** How a user gets into a live lesson. */
export function entryOf({ isMember, watchTime, isWatch }: LiveAccess): 'full' | 'trial' | 'none' {
  if (isMember === '1') return 'full'
  return isMember === '0' && (watchTime === '0' || isWatch === '1') ? 'none' : 'trial'
}

export interface Visit {
  channelId: string
  userId: string
  /** The service's signing key. */
  key: string
  /** The service's time, in ms. */
  ts: number
  access: LiveAccess
  hasCourses: boolean
  navTitle: string
  /** In px. */
  bars: { CustomBar?: number; StatusBar?: number }
}

/** The live page takes the title as it stands; only what would end it or change its meaning is encoded. */
const inAddress = (title: string) => title.replace(/[&#+]|%(?![\da-f]{2})/gi, encodeURIComponent)

/** The signed address of the operator's live page, behind the root of its web site. */
export function livePath({ channelId, userId, key, ts, access, hasCourses, navTitle, bars }: Visit): string {
  const showViewCourseBtn = hasCourses ? '1' : '0'
  const parameters = {
    channelId: encodeURIComponent(channelId),
    userid: userId,
    ts,
    sign: bytesToHex(md5(utf8ToBytes(`${key}${userId}${key}${ts}`))),
    ...(entryOf(access) === 'full'
      ? { showViewCourseBtn, isCourse: access.isCourse }
      : { watchTime: access.watchTime, showViewCourseBtn }),
    navTitle: inAddress(navTitle),
    custombar: bars.CustomBar,
    statusbar: bars.StatusBar,
  }
  const pairs = Object.entries(parameters).map(([name, value]) => `${name}=${value ?? ''}`)
  return `/liveStreaming?${pairs.join('&')}`
}
