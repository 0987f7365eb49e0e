import { expect, test } from 'vitest'
import { gradeChart, radarChart, touchedPoint } from './reportCharts'

const levels = ['优秀 100', '良好 85', '及格 70', '加油 60'].map((level) => {
  const [name, scoreEnd] = level.split(' ')
  return { name, scoreEnd }
})

test.each([
  ['及格', [60, 70], '及格'],
  ['优秀', [60, 70, 85, 100], '优秀'],
  ['无此等级', [60, 70, 85, 100], undefined],
])('the curve of a user at level %s climbs over %j', (own, heights, marked) => {
  const { xAxis, series } = gradeChart(levels, own) as {
    xAxis: { data: string[] }
    series: { data: (number | { value: number })[] }[]
  }
  const [columns, curve] = series
  expect(xAxis.data).toEqual(['加油', '及格', '良好', '优秀'])
  expect(curve.data).toEqual(heights)
  expect(xAxis.data[columns.data.findIndex((column) => typeof column === 'object')]).toBe(marked)
})

test.each([
  [8, '函数的极限\n与连续性'],
  [9, '函数的极…'],
])('around a radar of %i points a long name reads %j', (count, shown) => {
  const points = Array.from({ length: count }, () => ({ name: '函数的极限与连续性', score: '', content: '' }))
  const { axisName } = radarChart(points).radar as { axisName: { formatter(name: string): string } }
  expect(axisName.formatter(points[0].name)).toBe(shown)
})

test.each([
  [5, 0, -80, 0],
  [5, -70, -30, 1],
  [5, 70, -30, 4],
  [5, 3, -80, 0],
  [4, 0, 50, 2],
  [1, 20, 20, 0],
])('of %i points, a touch at %i, %i means point %i', (count, x, y, index) => {
  expect(touchedPoint(count, x, y)).toBe(index)
})
