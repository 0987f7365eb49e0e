import { store } from '@/common/store'
import type { ExamType } from './examConfig'

/** Practising and reciting a list each have a place in it; exams begin at their first question. */
const fields = { recite: 'reciteIndex', practice: 'practiceIndex', exam: undefined, viewExam: undefined } as const

const read = () => store.get('sv-exam') ?? {}

export const rememberType = (examType: ExamType) => store.set('sv-exam', { ...read(), examType })

export function keepPosition(lib: string, type: ExamType, index: number): void {
  const field = fields[type]
  if (!lib || !field) return
  const { [lib]: before, ...others } = read()
  store.set('sv-exam', { ...others, [lib]: { ...(before as object), [field]: index } })
}

export function rememberedPosition(lib: string, type: ExamType): number {
  const field = fields[type]
  const kept = read()[lib]
  return lib && field && typeof kept === 'object' ? (kept[field] ?? 0) : 0
}
