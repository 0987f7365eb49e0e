import type { Source } from '../draft'
import { advancedMaths } from './advancedMaths'

/** Points of knowledge: each with its questions, or with the points below it. */
export interface Points {
  [name: string]: Points | Source[]
}

export interface Chapter {
  name: string
  points: Points
  /** How many questions its families fill it up to. */
  size?: number
}

const subjects: Record<string, Chapter[]> = {
  高等数学: advancedMaths,
}

/** A subject's chapters. Each grade, from "1" to "9", has its own. */
export function chaptersFor(subject: string, grade: string): Chapter[] {
  return subjects[grade + subject] ?? (subject ? advancedMaths : [])
}
