import { expect, test } from 'vitest'
import { provinces } from './places'
import { categoriesOf, schoolsOf, subjectsOf, tracksOf } from './target'

const names = (rows: { name: string }[]) => rows.map(({ name }) => name).join(' ')

test.each([
  ['41', '1', '会计学 计算机科学与技术 英语 护理学 学前教育 机械设计制造'],
  ['33', '1', '经管类 理工类 文史类 医学类 艺术类'],
  ['41', '2', '物理类 历史类'],
  ['33', '2', '综合类'],
  ['', '2', ''],
  ['', '4', '一年级 二年级 三年级 四年级 五年级 六年级 七年级 八年级 九年级'],
  ['41', '', ''],
])('province "%s" and track "%s" offer: %s', (areaId, businessId, expected) => {
  expect(names(categoriesOf(areaId, businessId))).toBe(expected)
})

test('every province leads to categories with subjects and to schools', () => {
  for (const { id } of provinces) {
    expect(tracksOf(id).length).toBeGreaterThan(0)
    for (const track of tracksOf(id)) {
      expect(schoolsOf(id, track.id).length).toBeGreaterThan(0)
      for (const category of categoriesOf(id, track.id)) expect(subjectsOf(category.id).length).toBeGreaterThan(0)
    }
  }
  expect(schoolsOf('41', '2').length).toBeGreaterThanOrEqual(3000)
})
