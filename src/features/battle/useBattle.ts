import { computed, onScopeDispose, reactive, ref, shallowRef, watch } from 'vue'
import type { BattleStart, Figure, PkRecord, Team } from '@/common/api/battle'
import { showModal2 } from '@/common/common'
import { useTimer } from '@/common/timers'
import { agreesTo, type BookHabit } from '@/features/exam/bookHabit'
import { fileQuestion } from '@/features/exam/filingOutbox'
import { back, onBackPress, toast, usePage } from '@/framework'
import { answered, toCard, type Card } from './cards'
import { glance, useHandIn } from './handIn'
import type { BattleSettings } from './settings'
import { battleAt, timeToPlay, useStopwatch } from './stopwatch'

/** What two players and two teams do apart. */
interface Host {
  settings: BattleSettings
  playsAs(): Pick<PkRecord, 'type' | 'team'>
  /** Tells the service of an answer; `num` have been given, and `right` of them are right. */
  report(answer: { pkId: string; isRight: boolean; right: number; num: number }): unknown
  /** The finished record is stored. */
  showResult(record: PkRecord): void
  /** Answers a back before the battle has begun. */
  mayLeave(): boolean | Promise<boolean>
}

const collecting: BookHabit = {
  flag: 'isJoinErrorDirPk',
  asked: 'firstJoinErrorPk',
  question: '是否需要自动加入错题集~',
}

export type Battle = ReturnType<typeof useBattle>

/** A battle from its start message to its stored record: countdown, clock, answers and the ways out. */
export function useBattle({ settings, ...host }: Host) {
  const page = usePage()
  const stopwatch = useStopwatch()
  const { status, handIn } = useHandIn()

  const start = shallowRef<BattleStart>()
  const scores = reactive<Record<Team, Figure>>({ 1: 0, 2: 0 })
  const totalTime = ref(0)
  const index = ref(0)
  const answers = shallowRef<Card[]>([])
  /** The clock at the last answer, or at the end of the time. */
  const stamp = shallowRef<Pick<PkRecord, 'time' | 'remainTime'>>({ time: 0 })
  const isFinished = ref(false)
  const isAsking = ref(false)
  const pause = useTimer()

  const questions = computed(() => start.value?.questList ?? [])
  const isFighting = computed(() => stopwatch.seconds.value >= battleAt)
  const currentTime = computed(() => Math.min(totalTime.value, Math.max(0, stopwatch.seconds.value - battleAt)))
  const remainTime = computed(() => totalTime.value - currentTime.value)
  const right = computed(() => answers.value.filter(({ correct }) => correct).length)
  const card = computed<Card | undefined>(() => {
    const question = questions.value[index.value]
    return answers.value[index.value] ?? (question && toCard(question))
  })

  const record = (): PkRecord => ({
    ...host.playsAs(),
    ...stamp.value,
    pkId: start.value!.id,
    sum: questions.value.length,
    right: right.value,
    answerJson: JSON.stringify(questions.value.map((question, place) => ({ ...question, ...answers.value[place] }))),
  })

  const sendRecord = () => handIn(record(), !remainTime.value)

  function begin(message: BattleStart): void {
    start.value = message
    page.swipeBack = false
    totalTime.value = timeToPlay(message)
    stopwatch.start()
  }

  const afterGlance = (run: () => unknown) => pause.after(glance, run)

  function answer(selected: string[]): void {
    stopwatch.read()
    if (!card.value || card.value.submit || isFinished.value || !remainTime.value) return
    const given = answered(card.value, selected)
    answers.value = [...answers.value, given]
    stamp.value = { time: currentTime.value, remainTime: remainTime.value }
    isFinished.value = answers.value.length === questions.value.length
    afterGlance(() => (isFinished.value ? sendRecord() : index.value++))
    // A slow phone draws the marks first.
    requestAnimationFrame(() => setTimeout(makeKnown, 0, given))
  }

  function makeKnown({ id, selected, correct }: Card): void {
    settings.soundAnswer(correct)
    host.report({ pkId: start.value!.id, isRight: correct, right: right.value, num: answers.value.length })
    // One that came without options can't be answered in the book, either.
    if (!correct && selected.length) void collect(id)
  }

  async function collect(questId: string): Promise<void> {
    if (await agreesTo(collecting, settings.userInfo)) fileQuestion({ questId, type: '1' })
  }

  /** A finished record keeps its time, which decides between equal scores. */
  function stampTime(): void {
    if (!isFinished.value) stamp.value = { ...stamp.value, time: currentTime.value }
  }

  watch(
    () => isFighting.value && !remainTime.value,
    () => {
      stopwatch.stop()
      if (!isFinished.value) toast('答题时间到', { icon: 'success' })
      stampTime()
      isFinished.value = true
      pause.stop()
      void sendRecord()
    },
  )

  // The result takes this page's place, and a battle that was given up is left. Both wait for whatever covers the page.
  watch(
    () => status.value === 'stored' && page.shown && !isAsking.value,
    (isDue) => isDue && (isFinished.value ? host.showResult(record()) : back()),
  )

  onBackPress(async () => {
    // The battle may begin while the host asks.
    if (!start.value) return (await host.mayLeave()) && !start.value
    isAsking.value = true
    const isSure = await showModal2('确认退出答题吗，若退出将提交您当前所答题目信息！')
    isAsking.value = false
    if (!isSure) return false
    const isLastTry = status.value === 'failed'
    stampTime()
    await sendRecord()
    return isLastTry && status.value !== 'stored'
  })

  // A page above may switch to a tab, which closes this one without asking.
  onScopeDispose(() => {
    if (!start.value) return
    stampTime()
    void sendRecord()
  })

  return reactive({
    start,
    seconds: stopwatch.seconds,
    isFighting,
    isFinished,
    /** It is finished, or the user has given up. */
    isOver: computed(() => isFinished.value || status.value !== 'none'),
    /** It is finished, and the service has not taken the record. */
    isUnsent: computed(() => isFinished.value && status.value === 'failed'),
    remainTime,
    scores,
    card,
    index,
    total: computed(() => questions.value.length),
    begin,
    answer,
    sendRecord,
  })
}
