import { onScopeDispose, ref } from 'vue'
import type { QuizItem } from './quiz'

/** How long a right answer stays before the next question comes, in ms. */
const rightAnswerStay = 500

/** Word questions that are asked one after the other. They are loaded at once. */
export function useQuizRun(load: () => Promise<QuizItem[]>) {
  const examData = ref<QuizItem[]>([])
  const examIndex = ref(0)
  const state = ref<'loading' | 'failed' | 'ready'>('loading')

  async function getQuest(): Promise<void> {
    state.value = 'loading'
    try {
      examData.value = await load()
      state.value = 'ready'
    } catch (error) {
      state.value = 'failed'
      throw error
    }
  }

  function nextTo({ id }: QuizItem): void {
    examIndex.value = Math.min(id + 1, examData.value.length - 1)
  }

  let step: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(step))

  /** After a wrong answer the user moves on, having read the right one. */
  function moveOnIfRight(item: QuizItem): void {
    clearTimeout(step)
    if (item.doingStatus === '1') step = setTimeout(() => nextTo(item), rightAnswerStay)
  }

  void getQuest()
  return { examData, examIndex, state, getQuest, nextTo, moveOnIfRight }
}
