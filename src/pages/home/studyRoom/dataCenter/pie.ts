import type { SubjectMinutes } from '@/common/api/studyRoom'
import { whole } from '@/common/numbers'
import type { ChartOption } from '@/components/charts'

const colors = ['#8fb8ff', '#7fe0bf', '#ffc78f', '#c3b1ff', '#ffa9b0', '#8fdcf0', '#e6dc7d']

/** A slice a subject, with its name inside and its minutes outside. A pie has one label, so there are two on each other. */
export function pieOf(rows: SubjectMinutes[]): ChartOption {
  const data = rows.map(({ subjectName, time }, index) => ({
    name: subjectName,
    value: whole(time),
    itemStyle: { color: colors[index % colors.length], borderColor: '#fff', borderWidth: 2, borderRadius: 6 },
  }))
  const pie = { type: 'pie', data, radius: '72%', silent: true, animationDuration: 500 } as const
  return {
    series: [
      { ...pie, label: { formatter: '{c}分钟', color: '#63708a' }, labelLine: { length: 8, length2: 8 } },
      { ...pie, label: { position: 'inside', color: '#293f66', fontSize: 11, width: 56, overflow: 'truncate' } },
    ],
  }
}
