/*
 * Lays out the diagnostic report of an exam as three drawings of one size, without writing a file.
 * Small helpers make filled boxes, parts of a ring and broken lines of text, and a common frame
 * adds the title and page number. Shapes are listed from back to front, so a coloured bar or ring
 * covers the pale one before it.
 */
import type { ExamReport } from '@/common/api/question'
import { circle, label, through, type Drawing, type Point, type Shape } from './drawings/shapes'

const [width, height] = [750, 1060]
const blue = '#478BFF'
const faint = '#8592A8'

const coloured = (shape: Shape, color: string): Shape => ({ ...shape, color })

const box = (left: number, top: number, wide: number, high: number, fill: string): Shape => ({
  path: through(
    [
      [left, top],
      [left + wide, top],
      [left + wide, top + high],
      [left, top + high],
    ],
    true,
  ),
  fill,
  color: fill,
})

/** A part of a ring, clockwise from the top. */
function arc(x: number, y: number, radius: number, share: number): Shape {
  // 61 points make 60 short strokes. As y runs down, minus the cosine starts at the top: a share
  // of 0.75 ends at the left, after 270 degrees.
  const points = Array.from({ length: 61 }, (_, index): Point => {
    const turn = (index / 60) * share * 2 * Math.PI
    return [x + radius * Math.sin(turn), y - radius * Math.cos(turn)]
  })
  return { path: through(points), color: blue, width: 22 }
}

/** Writes a long text from a line on, with a fixed number of signs a line. */
const paragraph = (text: string, x: number, y: number, perLine: number): Shape[] =>
  (text.match(new RegExp(`.{1,${perLine}}[，、。；！？]?`, 'gu')) ?? []).map((line, index) =>
    label(line, x, y + index * 42, 25, 'start'),
  )

/**
 * The 3 in the foot is fixed, so it has to change together with the number of pages.
 */
const page = (title: string, number: number, shapes: Shape[]): Drawing => ({
  width,
  height,
  shapes: [
    box(0, 0, width, 112, blue),
    coloured(label(title, 48, 70, 36, 'start'), '#fff'),
    ...shapes,
    coloured(label(`${number} / 3`, width / 2, height - 36, 20), faint),
  ],
})

interface Mastery {
  name: string
  count: number
  /**
   * In percent, from 0 to 100; it sets the length of the bar and whether the point counts as weak.
   */
  rate: number
}

/** The diagnostic report of an exam: the result, the points of knowledge, and what to do next. */
export function reportPages(report: ExamReport, mastery: Mastery[]): Drawing[] {
  const score = Number(report.score)
  const figures = [
    ['答对题数', `${report.questRight}/${report.questSum}`],
    ['正确率', `${report.accuracy}%`],
    ['用时', report.time],
    ['超越考生', `${report.surpass}%`],
  ]
  // Sorted in a copy, because sort would reorder the caller's list.
  const weakestFirst = [...mastery].sort((a, b) => a.rate - b.rate)
  // Stays weakest first, so the names in the advice are those of the three lowest rates. A rate of
  // exactly 60 is not weak.
  const weak = weakestFirst.filter(({ rate }) => rate < 60)
  const steps = [
    weak.length
      ? `先补薄弱点：${weak
          .slice(0, 3)
          .map(({ name }) => name)
          .join('、')}。每天一个，先看笔记和例题，再做十道同类题。`
      : '各知识点掌握均衡，可以把重点转到综合题和限时训练。',
    '把本次错题加入错题库，三天后、一周后各重做一次，直到连续两次答对。',
    '每周做一套限时模拟卷，先做有把握的题，留出十分钟检查审题和计算。',
  ]
  return [
    page('诊断报告', 1, [
      label(report.joinName || 'AI模拟考', width / 2, 190, 32),
      coloured(label(`${report.userName}　${report.examTime}`, width / 2, 238, 24), faint),
      { path: circle(width / 2, 450, 140), color: '#E6EEFC', width: 22 },
      arc(width / 2, 450, 140, score / 100),
      label(report.score, width / 2, 470, 84),
      coloured(label(report.name, width / 2, 520, 28), blue),
      ...figures.flatMap(([name, value], index) => {
        // Gives columns at 120, 290, 460 and 630, evenly about the middle of the page, 375.
        const x = 120 + index * 170
        return [label(value, x, 690, 32), coloured(label(name, x, 732, 22), faint)]
      }),
      label('教师评语', 60, 830, 28, 'start'),
      ...paragraph(report.content, 60, 880, 24),
    ]),
    page('知识点掌握情况', 2, [
      ...weakestFirst.slice(0, 13).flatMap(({ name, count, rate }, index) => {
        // The 13th row lies at 182 + 12 · 64 = 950, clear of the page number at 1024; a 14th would
        // come too close.
        const y = 182 + index * 64
        // The pale track is 180 wide, so a rate of 50 fills 90, and a rate of 0 still shows a
        // strip of 2.
        return [
          label(name, 48, y, 24, 'start'),
          coloured(label(`${count} 题`, 420, y, 20, 'end'), faint),
          box(440, y - 18, 180, 18, '#E6EEFC'),
          box(440, y - 18, Math.max(rate * 1.8, 2), 18, rate < 60 ? '#F7A35C' : blue),
          label(`${rate}%`, 702, y, 22, 'end'),
        ]
      }),
    ]),
    page('学习建议', 3, [
      ...steps.flatMap((step, index) => {
        // Steps stand 190 apart, which leaves room for four lines of 42 each.
        const y = 210 + index * 190
        return [
          { path: circle(76, y - 10, 26), fill: blue, color: blue },
          coloured(label(index + 1, 76, y, 28), '#fff'),
          ...paragraph(step, 124, y, 22),
        ]
      }),
    ]),
  ]
}
