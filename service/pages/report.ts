/*
 * Builds a study report as one HTML page for a user and a span of days. The figures are not read
 * from study records: they are derived from numbers that `numberOf` makes out of the user's id
 * joined with a date or a subject. The days are made once and feed both the totals and the bars,
 * so these agree. Membership decides whether the subjects are blurred and whether the button
 * appears.
 */
import type { UserRecord } from '@/common/api/account'
import { numberOf } from '../random'
import { subjectsOf } from '../target/target'
import { dateIn, datesBetween } from '../time'
import { world } from '../world'
import { escapeText, htmlPage } from './html'

const style = `
  .user { display: flex; align-items: center; gap: 12px }
  .user img { width: 52px; height: 52px; border-radius: 50% }
  .figures { display: flex; text-align: center }
  .figures div { flex: 1 }
  .figures b { display: block; color: #478BFF; font-size: 24px }
  .days { display: flex; align-items: flex-end; gap: 10px; height: 150px; text-align: center }
  .days div { flex: 1 }
  .days i { display: block; border-radius: 8px 8px 4px 4px; background: linear-gradient(#6AA8FF, #478BFF) }
  .subject { display: flex; align-items: center; gap: 12px; margin-top: 10px }
  .subject span { width: 96px }
  .subject i { flex: 1; border-radius: 4px; background: #E8F0FF }
  .subject u { display: block; height: 8px; border-radius: 4px; background: #29CB95 }
  .locked { filter: blur(5px) }
  .button { margin-top: 16px }
`

interface Day {
  name: string
  minutes: number
  questions: number
}

/**
 * The remainders set the ranges: a number of 100 gives 15 + 10 = 25 minutes and 10 + 6 = 16
 * questions. A date without a time is parsed as UTC, so the weekday has to be read with
 * `getUTCDay`; the local day could be the one before.
 */
const daysOf = (userId: string, start: string, end: string): Day[] =>
  datesBetween(start, end, 7).map((date) => {
    const number = numberOf(userId + date)
    return {
      name: '日一二三四五六'[new Date(date).getUTCDay()],
      minutes: 15 + (number % 90),
      questions: 10 + (number % 47),
    }
  })

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)

/**
 * Bars are scaled to the longest day, which gets 96px: with 90 minutes as the longest, 45 minutes
 * get 48px. Without days nothing is divided and the result is an empty text.
 */
function dayBars(days: Day[]): string {
  const longest = Math.max(...days.map((day) => day.minutes))
  return days
    .map(({ name, minutes }) => {
      const height = Math.round((minutes / longest) * 96)
      return `<div><small>${minutes}</small><i style="height: ${height}px"></i><small>${name}</small></div>`
    })
    .join('')
}

const subjectRows = (user: UserRecord) =>
  subjectsOf(user.typeId ?? '')
    .map(({ name }) => {
      // A number of 123 gives 45 + 23 = 68%. The subject's name is part of the key, so a renamed
      // subject gets another share.
      const share = `${45 + (numberOf(user.id + name) % 50)}%`
      return `<div class="subject"><span>${name}</span><i><u style="width: ${share}"></u></i><small>${share}</small></div>`
    })
    .join('')

/**
 * Checks the form only, not whether the day exists. What passes holds just digits and hyphens,
 * which is why the dates can go into the HTML without `escapeText`.
 */
const dateOr = (value: unknown, usual: string) => (/^\d{4}-\d\d-\d\d$/.test(`${value}`) ? `${value}` : usual)

/**
 * The study report of a user and a week. Its button tells the app that the user wants to be a member, with the message
 * `{ type: 'vip' }` to the window around it.
 */
export function reportPage({ id, startTime, endTime }: Record<string, unknown>): string {
  const user = world.users.find((one) => one.id === id)
  if (!user) return htmlPage('学情分析', '<section><h2>暂无学习数据</h2><small>登录后开始学习吧</small></section>')

  // Each end falls back by itself. Without both, the report covers seven days, today included.
  const start = dateOr(startTime, dateIn(-6))
  const end = dateOr(endTime, dateIn(0))
  const days = daysOf(user.id, start, end)
  // Hangs on the user and the first day, so moving the end of the span leaves it as it is.
  const accuracy = 68 + (numberOf(user.id + start) % 25)
  // For a member no button is drawn, so the script's `querySelector` finds none and `?.` skips the
  // listener.
  const isMember = user.isMember === '1'

  return htmlPage(
    '学情分析',
    `<section class="user">
      <img src="${escapeText(user.head)}" alt="">
      <div><h1>${escapeText(user.name)}</h1><small>${start} 至 ${end}</small></div>
    </section>
    <section class="figures">
      <div><b>${sum(days.map((day) => day.minutes))}</b><small>学习分钟</small></div>
      <div><b>${sum(days.map((day) => day.questions))}</b><small>答题数</small></div>
      <div><b>${accuracy}%</b><small>正确率</small></div>
    </section>
    <section><h2>每天学习了多久</h2><div class="days">${dayBars(days)}</div></section>
    <section>
      <h2>各科掌握程度</h2>
      <div class="${isMember ? '' : 'locked'}">${subjectRows(user)}</div>
      ${isMember ? '' : '<button class="button">开通会员，查看完整报告</button>'}
    </section>
    <script>
      document.querySelector('button')?.addEventListener('click', () => {
        parent.postMessage({ type: 'vip' }, '*')
      })
    </script>`,
    style,
  )
}
