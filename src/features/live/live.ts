import { shareLink, sharePage } from '@/common/common'

export const shareLiveLesson = (liveRoomSubsectionId: string, title: string): Promise<void> =>
  sharePage({ title, href: shareLink('pages/home/liveRoom/shareLiveRoom/shareLiveRoom', { liveRoomSubsectionId }) })

/** Minutes in their largest whole unit: 1500 are 1 day. */
export function formatMinutes(minutes: string | number | undefined): [count: number, unit: string] {
  const whole = Math.floor(Number(minutes)) || 0
  if (whole >= 1440) return [Math.floor(whole / 1440), '天']
  return whole >= 60 ? [Math.floor(whole / 60), '小时'] : [whole, '分钟']
}

/** "19:30-21:00" */
export const hoursOf = ({ startTime, endTime }: { startTime?: string; endTime?: string }): string =>
  [startTime, endTime].map((time) => time?.slice(11, 16)).join('-')
