export const voices = [
  { voice: 'qingyu', name: '清雨学姐' },
  { voice: 'mingyuan', name: '明远老师' },
  { voice: 'doudou', name: '豆豆' },
]

/** Questions a day for those who are no members. */
export const dailyAllowance = 10

/** How the next streamed answer goes, where not as usual. */
export interface StreamScript {
  fail?: 'before' | 'midway'
  /** In place of a prepared answer. */
  text?: string
  /** ms between two pieces. */
  pause?: number
}

export const aiSeeds = () => ({
  /** The questions that a user has left today, from the first one on. */
  aiAllowances: new Map<string, number>(),
  aiScripts: [] as StreamScript[],
})
