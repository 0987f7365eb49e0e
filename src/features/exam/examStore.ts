import { defineStore, getActivePinia } from 'pinia'
import { computed, onScopeDispose, ref } from 'vue'
import { createChannel, usePage } from '@/framework'
import type { ExamType } from './examConfig'
import type { Answer, ConfirmedAnswer, ExamItem } from './examItem'

/** The question that an action is about, with its place in the list. */
export interface Paper {
  data: ExamItem
  index: number
}

/** What the exam components and their page tell each other. */
interface ExamEvents {
  /** The page has a new list, to begin at this index. */
  'sv-exam-start': number
  'e-exam-paper-item-submit': { paper: ExamItem; index: number } & ConfirmedAnswer
  /** The whole paper is handed in. */
  'e-exam-paper-complete': ExamItem[]
  /** The service has it. */
  'e-exam-paper-accepted': void
  'e-exam-paper-exam-timeup': void
  'e-exam-paper-item-feedback': { paper: Paper }
  'e-exam-paper-item-openexam': { paper: Paper; isOpenExam: boolean }
  'e-exam-paper-item-joinwrongbook': { paper: Paper; isJoinWrongBook: boolean; type: '' | 'confused' | 'fallibility' }
  'e-exam-paper-item-joinresource': { paper: Paper; isResource: string }
}

function setup() {
  const examType = ref<ExamType>('practice')
  const examData = ref<ExamItem[]>([])
  const examIndex = ref(0)
  const current = computed<ExamItem | undefined>(() => examData.value[examIndex.value])
  /** Answers that are chosen or typed and not confirmed yet, by `exam_id`. */
  const drafts = ref(new Map<string, Answer['selected']>())

  /** The exam's time has run out: no answer is taken any more. */
  const isTimeUp = ref(false)

  return {
    isTimeUp,
    examType,
    examData,
    examIndex,
    current,
    drafts,
    bus: createChannel<ExamEvents>(),
    updateType: (type: ExamType) => void (examType.value = type),
    updateData: (items: ExamItem[]) => void (examData.value = items),
    updateIndex: (index: number) => void (examIndex.value = index),
  }
}

/**
 * The questions being answered, the current one and the mode. Each page has its own, shared by the
 * components on it: a push message can open an exam over a practice.
 */
export const examStore = () => defineStore(`exam ${usePage().id}`, setup)()

/** To be called by the page, whose store ends with it. */
export function openExamStore() {
  const exam = examStore()
  const pinia = getActivePinia()!
  onScopeDispose(() => {
    exam.$dispose()
    delete pinia.state.value[exam.$id]
  })
  return exam
}

/** Listens as long as the calling component lives. */
export function onExamEvent<Name extends keyof ExamEvents>(name: Name, run: (payload: ExamEvents[Name]) => void): void {
  onScopeDispose(examStore().bus.on(name, run))
}
