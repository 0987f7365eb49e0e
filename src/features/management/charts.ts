import type { ChartPoint, Figure, StudentFigures } from '@/common/api/management'
import { whole } from '@/common/numbers'
import type { ChartOption } from '@/components/charts'

/** Of the first series and the second. */
export const seriesColors = ['#29CB95', '#8B6BFF']

/** How many places of a line show at once; a finger moves on to the others. */
const placesInView = 6

const numberOf = (figure?: Figure): number => parseFloat(String(figure)) || 0

/** The least top, or the first multiple of it that holds every value. */
export const axisTop = (values: number[], least: number): number =>
  Math.ceil(Math.max(least, ...values) / least) * least

const faint = { color: '#63708A', fontSize: 11 }

function valueAxis(unit: string, values: number[], least: number) {
  const max = axisTop(values, least)
  return {
    name: `单位：${unit}`,
    nameTextStyle: faint,
    min: 0,
    max,
    interval: max / 5,
    axisLabel: faint,
    splitLine: { lineStyle: { type: 'dashed' as const, color: '#E3EAF5' } },
  }
}

const frameOf = (categories: string[]): ChartOption => ({
  color: seriesColors,
  animationDuration: 400,
  grid: { top: 32, right: 12, bottom: 24, left: 12 },
  xAxis: {
    type: 'category',
    data: categories,
    axisTick: { show: false },
    axisLine: { lineStyle: { color: '#E3EAF5' } },
    axisLabel: { ...faint, interval: 0, hideOverlap: true },
  },
})

/** Lines of the same unit share an axis. */
interface Line<Field> {
  name: string
  field: Field
  unit: '元' | '笔' | '人'
}

const leastTops = { 元: 500, 笔: 100, 人: 500 }

export function lineChart<Field extends string>(
  points: ChartPoint<Field>[],
  lines: Line<Field>[],
  firstInView = 0,
): ChartOption {
  const valuesOf = ({ field }: Line<Field>) => points.map((point) => numberOf(point[field]))
  const units = [...new Set(lines.map(({ unit }) => unit))]
  return {
    ...frameOf(points.map(({ name }) => name)),
    yAxis: units.map((unit) =>
      valueAxis(unit, lines.filter((line) => line.unit === unit).flatMap(valuesOf), leastTops[unit]),
    ),
    tooltip: { trigger: 'axis', confine: true },
    dataZoom: {
      type: 'inside',
      startValue: firstInView,
      endValue: firstInView + placesInView - 1,
      zoomLock: true,
      filterMode: 'none',
      // The page still scrolls up and down under a finger on the chart.
      preventDefaultMouseMove: false,
    },
    series: lines.map((line) => ({
      type: 'line',
      name: line.name,
      data: valuesOf(line),
      yAxisIndex: units.indexOf(line.unit),
      smooth: true,
      smoothMonotone: 'x',
      // A single place has no line to show it.
      showSymbol: points.length === 1,
      lineStyle: { width: 2 },
    })),
  }
}

/** Its places are days, of which the newest show first. */
export const tradeChart = (points: ChartPoint<'money' | 'count'>[]): ChartOption =>
  lineChart(
    points,
    [
      { name: '成交金额', field: 'money', unit: '元' },
      { name: '成交量', field: 'count', unit: '笔' },
    ],
    Math.max(0, points.length - placesInView),
  )

export const studentRing = ({ payStudyNum, freeNum }: StudentFigures): ChartOption => ({
  color: seriesColors,
  series: {
    type: 'pie',
    radius: [48, 68],
    silent: true,
    stillShowZeroSum: false,
    label: { show: false },
    data: [
      { name: '付费学员', value: whole(payStudyNum) },
      { name: '潜在客户', value: whole(freeNum) },
    ],
  },
})

export function yesterdayColumns({ lastStudyNum, lastPayStudyNum }: StudentFigures): ChartOption {
  const names = ['昨日新增', '昨日付费']
  const values = [lastStudyNum, lastPayStudyNum].map(whole)
  return {
    ...frameOf(names),
    yAxis: valueAxis('位', values, 500),
    series: names.map((name, own) => ({
      type: 'bar',
      name,
      data: values.map((value, place) => (place === own ? value : '-')),
      barWidth: 30,
      barGap: '-100%',
      barMinHeight: 2,
      label: { show: true, position: 'top' },
      itemStyle: { borderRadius: [6, 6, 0, 0] },
    })),
  }
}
