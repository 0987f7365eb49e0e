import { minutesAgo } from '../time'
import { programmesOf } from './programmes'

const voices = [
  ['friend', '每天去食堂的路上听一集，不知不觉就背下来了。'],
  ['member', '语速刚好，开 1.5 倍复习也听得清。'],
  ['student', '定时关闭很贴心，睡前听正合适。'],
]

export const audioSeeds = () => ({
  /** The newest first. */
  audioReviews: programmesOf('101').flatMap(({ id: audioId }) =>
    voices.map(([userId, content], place) => ({
      id: `${audioId}-r${place}`,
      audioId,
      userId,
      content,
      createTime: minutesAgo(130 + place * 1900),
    })),
  ),
  /** How often each episode was played since the start. */
  audioPlays: new Map<string, number>(),
})
