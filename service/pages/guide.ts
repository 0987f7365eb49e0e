/*
 * Builds two kinds of reading page, a study guide chosen by topic and the handout of a lesson,
 * both laid out by pageOf as a title, a note and numbered steps.
 */
import { offeredLesson } from '../course/catalogue'
import { escapeText, htmlPage } from './html'

const guides: Record<string, [title: string, ...steps: string[]]> = {
  sprint: [
    '冲刺 30 天计划',
    '第 1～10 天：每天 40 题，把薄弱章节过一遍',
    '第 11～20 天：错题回炉，重做答对才算过关',
    '第 21～30 天：一天一套真题，按考试时间坐满',
  ],
  season: [
    '新学期开课季',
    '选好科目，先听一节免费公开课',
    '把直播加进日历，错过可以看回放',
    '课后二十题，当天学当天练',
  ],
  mistakes: [
    '错题怎么越练越少',
    '答错的题自动进入错题库',
    '每天先做十道旧错题，再做新题',
    '开启自动移除后，答对的题目自动移出',
  ],
}

const style = `
  ol { padding-left: 20px }
  li { margin: 12px 0 }
`

/**
 * Escapes each text itself, because htmlPage escapes the title it is given but inserts the body as
 * it stands.
 */
const pageOf = (title: string, steps: string[], note: string) =>
  htmlPage(
    title,
    `<section><h1>${escapeText(title)}</h1><small>${escapeText(note)}</small></section>
    <section><ol>${steps.map((step) => `<li>${escapeText(step)}</li>`).join('')}</ol></section>`,
    style,
  )

/** What a carousel's picture leads to. */
export function guidePage({ topic }: Record<string, unknown>): string {
  // A missing topic becomes the text "undefined", which matches no guide, so the sprint plan is
  // shown.
  const [title, ...steps] = guides[`${topic}`] ?? guides.sprint
  return pageOf(title, steps, 'Zembrit 学习指南')
}

/** The handout of a lesson that is a web page. */
export function handoutPage({ lesson }: Record<string, unknown>): string {
  const found = offeredLesson(`${lesson}`)
  const steps = [
    '课前：浏览本讲要点，标出不熟的概念',
    '课上：跟着例题写一遍，先写思路再写答案',
    '课后：完成配套练习，错题记下卡住的那一步',
  ]
  // An unknown lesson still gets a page, with a general title and no note.
  return pageOf(found?.name ?? '课程讲义', steps, found?.remark ?? '')
}
