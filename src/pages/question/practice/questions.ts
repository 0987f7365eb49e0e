import { nextTick, onScopeDispose, ref, shallowRef } from 'vue'
import type { ApiReply } from '@/common/api/call'
import { generalApi } from '@/common/api/general'
import { questionApi, type LastPractice, type QuestionRecord } from '@/common/api/question'
import { latest, showModal, withLoading } from '@/common/common'
import { effectiveTarget, toChoices, useSubjects } from '@/common/mixins/util'
import { store, type Choice } from '@/common/store'
import { applySavedAnswer, toExamItem, type ExamItem } from '@/features/exam/examItem'
import { examStore } from '@/features/exam/examStore'
import { isMemberHere } from '@/features/exam/membership'
import { resumeIndex } from '@/features/exam/papers'
import { back, type QueryOf } from '@/framework'
import type { useSavedAnswers } from './savedAnswers'

export type PracticeQuery = QueryOf<'pages/question/practice/index'>
export type PracticeType = NonNullable<PracticeQuery['type']>

export const wrongTypeList: Choice[] = [
  { value: '', label: '全部类型' },
  { value: '1', label: '易错' },
  { value: '2', label: '易混淆' },
]

const findChoice = (choices: Choice[], value?: string) => choices.find((choice) => choice.value === value)

/** The questions of the page: which there are to choose from, and those chosen. */
export function useQuestions(
  type: PracticeType,
  query: PracticeQuery,
  saved: ReturnType<typeof useSavedAnswers>,
  getUser: () => Promise<unknown>,
) {
  const exam = examStore()
  const { subjectOptions, subject, subjectName, getSubjectByType } = useSubjects()
  const bookList = ref<Choice[]>([])
  const selectedBook = ref<Choice>()
  const chapterList = ref<Choice[]>([])
  const selectedChapter = ref<Choice>()
  const selectedWrongType = ref(wrongTypeList[0])
  /** On a track of compulsory education questions are filtered by textbook as well. */
  const isK9K12 = ref(false)

  /** As the exam is to begin with; absent while it loads. */
  const examData = shallowRef<ExamItem[]>()
  const hasFailed = ref(false)

  let isOpen = true
  const newest = latest()
  /**
   * The reply to the newest question. What waits for an older one goes no further, nor does a page
   * that was left.
   */
  async function ask<Reply>(question: Promise<Reply>): Promise<Reply> {
    const reply = await newest(question)
    return reply && isOpen ? reply : new Promise(() => {})
  }

  const textbook = () =>
    isK9K12.value ? { bookId: selectedBook.value?.value ?? '', typeId: effectiveTarget().subjectType } : undefined

  onScopeDispose(() => {
    isOpen = false
    const pointId = selectedChapter.value?.value
    if (type !== 'practice' || !subject.value || !pointId) return
    const { subjectType: typeId } = effectiveTarget()
    void questionApi.addUserLastQuest({ typeId, subjectId: subject.value, pointId, bookId: textbook()?.bookId })
  })

  function toItems(records: QuestionRecord[]): ExamItem[] {
    const isMember = isMemberHere()
    const from = selectedChapter.value?.value || query.joinId || query.errorId
    return records.map((record) => {
      const item = toExamItem(record, { from, isMember })
      if (type === 'viewExam') return { ...applySavedAnswer(item, record.answerStatus), submit: true }
      return type === 'practice' || type === 'wrongBook' ? applySavedAnswer(item, record.answerStatus) : item
    })
  }

  async function show(records: QuestionRecord[], position?: number): Promise<void> {
    examData.value = toItems(records)
    if (!records.length) return
    await nextTick()
    exam.bus.emit('sv-exam-start', resumeIndex(position, records.length))
    void saved.loadSingle(exam.current!)
  }

  async function loadChapterQuestions(): Promise<void> {
    if (!subject.value || !selectedChapter.value) return show([])
    const args = { subjectId: subject.value, pointId: selectedChapter.value.value, ...textbook() }
    const { data = [], obj } = await ask(withLoading(() => questionApi.getQuestList(args)))
    await show(data, obj)
    void saved.loadSheet(questionApi.getQuestSheetList(args))
  }

  async function loadBooks(): Promise<void> {
    const { data } = await ask(generalApi.getDict({ type: '22', isShow: '1' }))
    bookList.value = toChoices(data)
    selectedBook.value =
      findChoice(bookList.value, selectedBook.value?.value) ?? selectedBook.value ?? bookList.value[0]
  }

  async function loadChapters(chosen?: string): Promise<void> {
    if (!subject.value) return show([])
    const { data } = await ask(questionApi.getPointBySubject({ id: subject.value, ...textbook() }))
    chapterList.value = toChoices(data)
    selectedChapter.value ??= findChoice(chapterList.value, chosen) ?? chapterList.value[0]
    await loadChapterQuestions()
  }

  async function loadLastPractice(): Promise<LastPractice | undefined> {
    const { subjectType } = effectiveTarget()
    const lastPractice = questionApi.getUserLastQuest({ typeId: subjectType }).catch(() => undefined)
    const [reply] = await ask(Promise.all([lastPractice, getSubjectByType(subjectType)]))
    const last = reply?.obj
    if (!last?.subjectId) return undefined
    const found = findChoice(subjectOptions.value, last.subjectId)
    if (found) {
      subject.value = found.value
      subjectName.value = found.label
    }
    if (isK9K12.value && last.bookId) selectedBook.value = { value: last.bookId, label: last.bookName ?? '' }
    return last
  }

  function takeChapter(given: NonNullable<PracticeQuery['subjectObj']>): void {
    subjectOptions.value = given.subjectOptions
    subject.value = given.subject
    subjectName.value = given.subjectName
    selectedChapter.value = { value: given.selectedChapter, label: given.selectedChapterName }
    if (given.selectedBook) selectedBook.value = { value: given.selectedBook, label: given.selectedBookName ?? '' }
  }

  async function loadPractice(): Promise<void> {
    if (query.subjectObj) takeChapter(query.subjectObj)
    const last = query.subjectObj ? undefined : await loadLastPractice()
    if (isK9K12.value) await loadBooks()
    await loadChapters(last?.pointId)
  }

  async function loadDirectoryQuestions(book: ReturnType<typeof textbook>): Promise<void> {
    const { errorId: id, lastQuestId = '' } = query
    if (!id) return show([])
    const { bookId = '', typeId = '' } = book ?? {}
    const args = { id, type: selectedWrongType.value.value, pointId: selectedChapter.value?.value ?? '', lastQuestId }
    const { data = [], obj } = await ask(withLoading(() => questionApi.getErrorQuestList({ ...args, bookId, typeId })))
    await show(data, obj)
  }

  async function loadDirectoryChapters(): Promise<void> {
    const { data } = await ask(questionApi.getPointBySubjectByError({ id: query.errorId ?? '', ...textbook() }))
    chapterList.value = toChoices(data)
    selectedChapter.value = chapterList.value[0]
    await loadDirectoryQuestions(textbook())
  }

  async function loadDirectory(): Promise<void> {
    selectedBook.value = undefined
    if (isK9K12.value) await loadBooks()
    await loadDirectoryChapters()
  }

  async function loadPaper<Args extends Parameters<typeof questionApi.getAiQuestSheetList>[0]>(
    call: (args: Args) => Promise<ApiReply<unknown, QuestionRecord>>,
    args: Args,
  ): Promise<void> {
    const { data = [] } = await ask(withLoading(() => call(args)))
    await show(data)
    if (data.length) return void saved.loadSheet(questionApi.getAiQuestSheetList(args))
    await showModal('当前条件未抽取到题目，无法进行考试~')
    if (isOpen) back()
  }

  async function loadExam(): Promise<void> {
    const { jumpType, examType, joinId, recordId, subjectIds, source = '' } = query
    if (jumpType === 'recode') {
      if (recordId) return loadPaper(questionApi.getAiQuestRecordList, { examId: recordId })
    } else if (examType === 'ai') {
      if (subjectIds) return loadPaper(questionApi.getAiQuestList, { subjectId: subjectIds, source })
    } else if (joinId) {
      return loadPaper(questionApi.getJoinExamQuestList, { joinId, recordId })
    }
    return show([])
  }

  async function loadQuestion(): Promise<void> {
    const { obj } = await ask(withLoading(() => questionApi.getQuestById({ id: query.questionId ?? '' })))
    await show(obj ? [obj] : [])
  }

  const loads: Record<PracticeType, () => Promise<void>> = {
    practice: loadPractice,
    recite: loadPractice,
    wrongBook: loadDirectory,
    singleQuestion: loadQuestion,
    exam: loadExam,
    viewExam: loadExam,
  }

  async function loadFirst(): Promise<void> {
    // Whoever comes by a link may be known to the app by the sign-in alone.
    if (!store.get('userInfo') || !effectiveTarget().subjectType) await ask(getUser())
    isK9K12.value = effectiveTarget().compulsory === '1'
    await loads[type]()
  }

  let lastLoad = loadFirst

  async function run(load: () => Promise<void>): Promise<void> {
    lastLoad = load
    examData.value = undefined
    hasFailed.value = false
    saved.forget()
    try {
      await load()
    } catch (error) {
      hasFailed.value = true
      throw error
    }
  }

  function chooseSubject({ value, label }: Choice): void {
    subject.value = value
    subjectName.value = label
    selectedChapter.value = undefined
    void run(loadChapters)
  }

  function chooseBook(book: Choice): void {
    selectedBook.value = book
    selectedChapter.value = undefined
    void run(type === 'wrongBook' ? loadDirectoryChapters : loadChapters)
  }

  function chooseChapter(chapter: Choice): void {
    selectedChapter.value = chapter
    // A chapter is of one textbook anyway.
    void run(type === 'wrongBook' ? () => loadDirectoryQuestions(undefined) : loadChapterQuestions)
  }

  function chooseWrongType(wrongType: Choice): void {
    selectedWrongType.value = wrongType
    void run(loadDirectory)
  }

  return {
    subjectOptions,
    subject,
    subjectName,
    bookList,
    selectedBook,
    chapterList,
    selectedChapter,
    selectedWrongType,
    isK9K12,
    examData,
    hasFailed,
    start: () => run(loadFirst),
    retry: () => run(lastLoad),
    chooseSubject,
    chooseBook,
    chooseChapter,
    chooseWrongType,
  }
}
