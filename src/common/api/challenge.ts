import { get, post, type PageOf } from './call'
import type { DictItem, TargetArgs } from './target'
import type { WordQuestions } from './words'

/** How a level has ended: "1" passed, "2" failed. */
export type Outcome = '1' | '2'

/** Where the user stands in a challenge: the level played last and the highest one, each with its outcome. */
export interface ChallengeProgress {
  id: string
  num?: number | string
  status?: string
  maxNum?: number | string
  maxStatus?: string
}

/** A level as it was played. */
export interface LevelRun {
  barrierId: string
  num: string
  status: Outcome
  right: number
  error: number
  /** Whole seconds. */
  time: number
  /** The questions with their answers, as JSON. */
  answerStatus: string
}

export interface LevelResult {
  /** The share of all players who did worse, in per cent. */
  score?: number
  accuracy?: number
  right?: number
  error?: number
  time?: string
  /** The group of pocket words that holds the level's words. */
  groupId?: string
}

export interface ChallengeRankRow {
  userId: string
  userName: string
  head: string
  memberImg: string
  accuracy?: number
  /** Levels passed. */
  num: number
}

/** Levels from `start` to `end`: `status` "0" locked, else open. */
export interface RecordRange {
  start: number
  end: number
  status: string
}

/** The last run of a level; `status` "0" where there is none. */
export interface LevelRecord {
  id: string
  num: number
  status: string
  createTime?: string
  answerStatus?: string
}

/** The English challenges. */
export const challengeCalls = {
  general: {
    getBarrierList: get<PageOf & TargetArgs, unknown, DictItem>('/home/getBarrierList'),
    /** Without an id the service names a challenge. */
    getBarrierDetail: get<{ id: string }, ChallengeProgress>('/home/getBarrierById'),
    getBarrier: get('/home/getBarrier'),
    getBarrierQuest: get<{ id: string; num: string }, WordQuestions>('/home/getBarrierQuest'),
    getBarrierRecordPage: get<{ id: string }, unknown, RecordRange>('/home/getBarrierRecordPage'),
    getBarrierRecord: get<{ id: string; page: number; start: number; end: number }, unknown, LevelRecord>(
      '/home/getBarrierRecord',
    ),
    /** `obj` is the user's own row. */
    getBarrierRank: get<PageOf & { id: string }, ChallengeRankRow & { rank: number }, ChallengeRankRow>(
      '/home/getBarrierRank',
    ),
    removeBarrierRecord: get<{ barrierId: string }>('/home/removeBarrierRecord', { acts: true }),
    // A refusal must not close the panel: the run would go with it.
    addBarrierRecord: post<LevelRun, LevelResult>('/home/addBarrierRecord', { accompanies: true }),
  },
}
