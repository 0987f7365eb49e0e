import type { Source } from '../draft'

/** Points of knowledge: each with its questions, or with the points below it. */
export interface Points {
  [name: string]: Points | Source[]
}

export interface Chapter {
  name: string
  points: Points
  /** How many questions its families fill it up to. Without it each family gives one. */
  size?: number
}
