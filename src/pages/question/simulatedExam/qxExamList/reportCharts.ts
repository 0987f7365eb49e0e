import type { ExamLevel, WeakPoint } from '@/common/api/question'
import { whole } from '@/common/numbers'
import type { ChartOption } from '@/components/charts'

/** The levels of an exam from the lowest on as columns, with a curve that climbs up to the user's own. */
export function gradeChart(levels: ExamLevel[], ownLevel: string): ChartOption {
  const columns = [...levels].reverse()
  const own = columns.findIndex(({ name }) => name === ownLevel)
  const heights = columns.map(({ scoreEnd }) => whole(scoreEnd))
  return {
    grid: { top: 0, right: 0, bottom: 0, left: 0, containLabel: true },
    xAxis: {
      type: 'category',
      data: columns.map(({ name }) => name),
      axisTick: { show: false },
      axisLine: { lineStyle: { color: '#E3EAF5' } },
      axisLabel: { color: '#63708A', interval: 0 },
    },
    yAxis: {
      min: 0,
      max: 140,
      interval: 28,
      axisLabel: { show: false },
      splitLine: { lineStyle: { type: 'dashed', color: '#E3EAF5' } },
    },
    series: [
      {
        name: '柱状',
        type: 'bar',
        barMaxWidth: 28,
        itemStyle: { color: '#EDF1F7', borderRadius: [6, 6, 0, 0] },
        data: heights.map((value, index) =>
          index === own
            ? {
                value,
                itemStyle: { color: '#5CC771' },
                label: { show: true, position: 'top', formatter: '当前', color: '#097654' },
              }
            : value,
        ),
      },
      {
        name: '折线',
        type: 'line',
        smooth: true,
        symbol: 'circle',
        symbolSize: 6,
        color: '#FFAC40',
        lineStyle: { width: 3 },
        data: own < 0 ? heights : heights.slice(0, own + 1),
      },
    ],
  }
}

/** How much of each weak point was answered right. */
export function radarChart(points: WeakPoint[]): ChartOption {
  return {
    radar: {
      shape: 'circle',
      radius: '56%',
      splitNumber: 3,
      // Nothing right is a small ring, not the middle: weak points would shrink to a dot.
      indicator: points.map(({ name }) => ({ name, min: -20, max: 100 })),
      axisNameGap: 10,
      axisName: { color: '#293F66', lineHeight: 16, formatter: points.length < 9 ? inLines : inShort },
      axisLine: { lineStyle: { color: '#E3EAF5' } },
      splitLine: { lineStyle: { color: '#E3EAF5' } },
      splitArea: { show: false },
    },
    series: {
      name: '正确率(%)',
      type: 'radar',
      symbolSize: 8,
      itemStyle: { color: '#478BFF' },
      areaStyle: { opacity: 0.2 },
      data: [points.map(({ score }) => whole(score))],
    },
  }
}

/** A name in lines of about the same length, five signs at most. */
function inLines(name = ''): string {
  const length = Math.ceil(name.length / Math.ceil(name.length / 5))
  return name.match(new RegExp(`.{1,${length}}`, 'g'))?.join('\n') ?? ''
}

/** Many names have room for one line each. */
const inShort = (name = '') => (name.length > 5 ? `${name.slice(0, 4)}…` : name)

/** Which of a radar's points lies in the direction of a touch, given from the middle in px. They start at the top and go round to the left. */
export function touchedPoint(count: number, x: number, y: number): number {
  const turn = Math.atan2(-x, -y) / (2 * Math.PI)
  return Math.round((turn + 1) * count) % count
}
