import clip from './clip.mp4?inline'

/** The one video there is: it counts thirty seconds. */
export const clipBytes = Buffer.from(clip.split(',')[1], 'base64')
