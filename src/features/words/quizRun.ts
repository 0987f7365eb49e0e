import { ref } from 'vue'
import { useTimer } from '@/common/timers'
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

  const step = useTimer()

  /** After a wrong answer the user moves on, having read the right one. */
  function moveOnIfRight(item: QuizItem): void {
    step.stop()
    if (item.doingStatus === '1') step.after(rightAnswerStay, () => nextTo(item))
  }

  void getQuest()
  return { examData, examIndex, state, getQuest, nextTo, moveOnIfRight }
}
