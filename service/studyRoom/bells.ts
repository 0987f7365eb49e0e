/*
 * Lists the background sounds, which have a picture, and the ring tones, which have none.
 */
import type { Bell } from '@/common/api/studyRoom'
import { picture, sound } from '../pictures/addresses'

export const focusSounds: Bell[] = [
  { id: '11', name: '细雨', url: sound('rain'), img: picture('cloud-with-rain') },
  { id: '12', name: '海浪', url: sound('waves'), img: picture('water-wave') },
  { id: '13', name: '篝火', url: sound('fire'), img: picture('fire') },
  { id: '14', name: '风铃', url: sound('chimes'), img: picture('wind-chime') },
]

/**
 * Alarms refer to these by `id` in `bellsId`; one that matches none rings without a sound.
 */
export const ringTones: Bell[] = [
  { id: '21', name: '晨光', url: sound('music') },
  { id: '22', name: '上课铃', url: sound('bell') },
  { id: '23', name: '风铃', url: sound('chimes') },
]
