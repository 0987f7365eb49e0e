import { getRandomInt } from '@/common/numbers'

/** Each mode knows which episode follows the one at `num`, if any does. */
export const modeOptions: { label: string; after(num: number, length: number): number | undefined }[] = [
  { label: '顺序播放', after: (num, length) => (num + 1 < length ? num + 1 : undefined) },
  { label: '随机播放', after: (num, length) => (length > 1 ? (num + getRandomInt(1, length - 1)) % length : num) },
  { label: '循环播放', after: (num) => num },
]

export const skipSeconds = 15

/** Where a skip back lands: less than a second from the beginning is the beginning. */
export const skippedBack = (seconds: number): number => (seconds - skipSeconds < 1 ? 0 : seconds - skipSeconds)
