import type { Study } from './study'

/** An error that a user has found in a question. */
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

export const questionSeeds = () => ({
  /** By user. They are made when somebody first asks, since a start should not wait for them. */
  studies: new Map<string, Study>(),
  corrections: [] as Correction[],
})
