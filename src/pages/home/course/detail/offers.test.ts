import { expect, test, vi } from 'vitest'
import type { OpenClass } from '@/common/api/course'
import { groupSizesOf, offersOf } from './offers'

vi.mock('@/common/common', () => ({}))
vi.mock('@/framework', () => ({}))

const course = (fields: Partial<OpenClass>) => ({ isSign: '0', money: '9.90', ...fields }) as OpenClass

test.each<[Partial<OpenClass>, string]>([
  [{}, '立即购买'],
  [{ isSign: '1' }, '已购买'],
  [{ money: '0.00' }, '立即报名'],
  [{ money: '', isSign: '1' }, '已报名'],
  [{ isShowGroup: '1' }, '立即购买 发起拼团'],
  [{ isShowGroup: '1', groupId: '7' }, '拼团中'],
  [{ isShowGroup: '1', groupId: '7', isSign: '1' }, '已购买'],
  [{ bargainingId: '3', isBargaining: '0', money: '' }, '发起砍价'],
  [{ bargainingId: '3', isBargaining: '1', isShowGroup: '1' }, '砍价中 发起拼团'],
  [{ bargainingId: '3', isBargaining: '2', isSign: '1' }, '砍价成功'],
])('a course with %j offers %s', (fields, buttons) => {
  expect(offersOf(course(fields)).join(' ')).toBe(buttons)
})

test('groups come in the sizes that have a price, the smallest first', () => {
  const sizes = groupSizesOf(course({ tenPrice: '5', twoPrice: '9', threePrice: '' }))
  expect(sizes.map(({ label, price }) => `${label} ${price}`)).toEqual(['2人团 9', '10人团 5'])
})
