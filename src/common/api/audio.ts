import { get, post, type PageOf } from './call'
import type { OpenClassApply } from './course'

export interface AudioProgramme {
  id: string
  name: string
  img: string
  playCount?: number | string
  /** The introduction, as HTML. */
  content?: string
  teacherId: string
}

export interface AudioEpisode {
  id: string
  name: string
  url: string
  playCount?: number | string
  /** Its length, ready to show. */
  time: string
}

export interface AudioSection {
  name: string
  subsectionList?: AudioEpisode[]
}

export type AudioReview = Omit<OpenClassApply, 'score'>

/** Audio programmes and their reviews. */
export const audioCalls = {
  general: {
    /** `isRecommend` "1" for the recommended ones alone. */
    getAudioList: get<
      PageOf & { typeId: string; compulsory: string; subjectId: string; isRecommend: string },
      unknown,
      AudioProgramme
    >('/home/getAudioList'),
    getAudioApplyList: get<PageOf & { audioId: string }, unknown, AudioReview>('/home/getAudioApplyList'),
    getAudioPoint: get<{ id: string }, unknown, AudioSection>('/home/getAudioPoint'),
    /** Of an episode. */
    addAudioPlayCount: post<{ id: string }>('/home/addAudioPlayCount', { accompanies: true }),
    /** The user has listened to the episode `auditId` from one moment to another, "2025-03-01 09:00:00". */
    addAuditTime: post<{ auditId: string; startTime: string; endTime: string }>('/home/addAuditTime', {
      accompanies: true,
    }),
    addAudioApply: post<{ audioId: string; content: string; score: string }>('/home/addAudioApply'),
    deleteAudioApply: post<{ id: string }>('/home/deleteAudioApply'),
  },
}
