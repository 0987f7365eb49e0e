import { nextTick, shallowRef, type Ref } from 'vue'
import type { Choice } from '@/common/store'
import { wrongTypeList, type useQuestions } from './questions'

interface Picking {
  title: string
  options: Choice[]
  selected?: string
  horizontal?: boolean
  choose(choice: Choice): void
}

/** The ways to other questions, which share one popup. */
export function useChoosers(questions: ReturnType<typeof useQuestions>, popup: Ref<{ open(): void } | null>) {
  const picking = shallowRef<Picking>()

  async function pick(next: Picking): Promise<void> {
    picking.value = next
    await nextTick()
    popup.value?.open()
  }

  return {
    picking,
    pickSubject: () =>
      pick({
        title: '选择科目',
        options: questions.subjectOptions.value,
        selected: questions.subject.value,
        horizontal: true,
        choose: questions.chooseSubject,
      }),
    pickBook: () =>
      pick({
        title: '选择教材',
        options: questions.bookList.value,
        selected: questions.selectedBook.value?.value,
        choose: questions.chooseBook,
      }),
    pickChapter: () =>
      pick({
        title: '选择章节',
        options: questions.chapterList.value,
        selected: questions.selectedChapter.value?.value,
        choose: questions.chooseChapter,
      }),
    pickWrongType: () =>
      pick({
        title: '选择错题类型',
        options: wrongTypeList,
        selected: questions.selectedWrongType.value.value,
        choose: questions.chooseWrongType,
      }),
  }
}
