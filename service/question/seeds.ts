import type { Study } from './study'

export const questionSeeds = () => ({
  studies: new Map<string, Study>(),
  corrections: [] as Correction[],
})

export interface Correction {
  id: string
  userId: string
  questId: string
  realName: string
  account: string
  content: string
  imgs: string[]
  /** "1" under review, "2" approved. */
  status: string
  createTime: string
}

export function seedStudy(_userId: string, _study: Study): void {}
